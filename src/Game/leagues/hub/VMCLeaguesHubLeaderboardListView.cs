using KRT.Animations;
using KRT.Common;
using KRT.Extensions.EngineUI;
using KRT.UI;

namespace VMC.Leagues;

/// <summary>Everybody in the player's league. Rows stand at heights of their own, so that they can pass each other.</summary>
public class VMCLeaguesHubLeaderboardListView : Component
{
    public const int PLAYER_INDEX_AUTO_SCROLL_CUTOFF = 5;

    private const int ROWS_BEHIND_FOOTER = 3;
    private const float SCROLL_DURATION = 1;

    public float SpaceBetweenListItemParticipants = 30;

    /// <summary>Made when they are needed.</summary>
    public Template botTemplate = null!;

    [Unbound("Rows are made from the template as needed.")]
    public List<VMCLeaguesHubLeaderboardLineItemView> bots = [];

    public VMCLeaguesHubLeaderboardLineItemView player = null!;
    public ScrollView scrollRect = null!;

    private static int TierSize => VMCLeaguesManager.instance.NUM_PARTICIPANTS_IN_LEAGUE_TIER;

    public VMCLeaguesHubLeaderboardLineItemView GetLeaderboardPlayer() => player;

    public IReadOnlyList<VMCLeaguesHubLeaderboardLineItemView> GetLeaderboardBots() => bots;

    /// <param name="argPlaceBeforeAnimation">Whether rows stand where they stood before the last game.</param>
    public void Populate(bool argPlaceBeforeAnimation)
    {
        VMCLeaguesManager leagues = VMCLeaguesManager.instance;
        VMCLeaguesTierDefinition tier = leagues.GetCurrentLeagueTier();
        SceneObject list = player.Object.Parent!;
        int used = 0;
        for (int position = 1; position <= TierSize; position++)
        {
            if (leagues.GetActiveParticipant(position) is not { } participant)
                continue;
            if (!participant.isHumanPlayer && used == bots.Count)
                bots.Add(botTemplate.Create<VMCLeaguesHubLeaderboardLineItemView>(list));
            VMCLeaguesHubLeaderboardLineItemView row = participant.isHumanPlayer ? player : bots[used++];
            row.Populate(tier, participant);
            row.Object.Index = position - 1;
        }
        ((RectTransform)list.Transform).SetHeight(GetLeaderboardPlayerParticipantHeight(1) + player.GetHeight() + SpaceBetweenListItemParticipants);
        if (argPlaceBeforeAnimation)
            PositionLeaderboardParticipantsBeforeAnimation();
        else
            PositionLeaderboardParticipants();
    }

    public void PositionLeaderboardParticipants()
    {
        player.SetItemViewPosition(GetLeaderboardPlayerParticipantHeight(player.tierRank));
        foreach (VMCLeaguesHubLeaderboardLineItemView bot in bots)
            bot.SetItemViewPosition(GetLeaderboardParticipantHeight(bot.tierRank, player.tierRank, argIsHumanBelow: false));
    }

    public void PositionLeaderboardParticipantsBeforeAnimation()
    {
        player.SetItemViewPosition(GetLeaderboardPlayerParticipantHeight(player.previousTierRank));
        foreach (VMCLeaguesHubLeaderboardLineItemView bot in bots)
        {
            bool wasPassed = bot.ParticipantOutRanked(player);
            bot.SetItemViewPosition(GetLeaderboardParticipantHeight(wasPassed ? bot.tierRank - 1 : bot.tierRank, player.tierRank, wasPassed));
        }
    }

    public float GetLeaderboardPlayerParticipantHeight(int argRank) =>
        SpaceBetweenListItemParticipants + (BotHeight + SpaceBetweenListItemParticipants) * (TierSize - argRank);

    /// <param name="argBotRank">The place whose height is wanted.</param>
    /// <param name="argHumanRank">The player's row may be higher than the others.</param>
    /// <param name="argIsHumanBelow">The player is below, whatever his place says.</param>
    public float GetLeaderboardParticipantHeight(int argBotRank, int argHumanRank, bool argIsHumanBelow) =>
        GetLeaderboardPlayerParticipantHeight(argBotRank) +
        (argBotRank < argHumanRank || argIsHumanBelow ? player.GetHeight() - BotHeight : 0);

    public void ScrollToPlayer(bool argForceBottom)
    {
        Layout.Update();
        var halfRow = new Vector2(0, player.GetHeight() / 2 * KRTCoordinatesUtil.CanvasScale);
        if (argForceBottom || player.tierRank > TierSize - PLAYER_INDEX_AUTO_SCROLL_CUTOFF || player.previousTierRank == TierSize)
            scrollRect.ResetToBottom();
        else if (player.tierRank <= PLAYER_INDEX_AUTO_SCROLL_CUTOFF)
            scrollRect.ResetToTop();
        else
            scrollRect.AutoPositionToItem(player.Rect, useViewportSize: false, halfRow);
    }

    /// <summary>The footer that opens lies over the last places, except beside a phone's list.</summary>
    public bool isPlayerCoveredByFooterPopUp =>
        (KRTUIManager.instance.isTablet || KRTUIManager.isPortrait) && player.tierRank >= TierSize - ROWS_BEHIND_FOOTER;

    /// <summary>Shows the last places. Start it yourself.</summary>
    public KRTGenericTweener ScrollLeaderboardToTopOfFooter()
    {
        float from = scrollRect.Position.Y;
        return new KRTGenericTweener(factor => scrollRect.Position = scrollRect.Position with { Y = from * (1 - factor) }, SCROLL_DURATION);
    }

    public void SetAllButtonsInteractable(bool argInteractable) => player.SetAllButtonsInteractable(argInteractable);

    private float BotHeight => bots.Count > 0 ? bots[0].GetHeight() : player.GetHeight();
}
