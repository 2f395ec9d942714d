using KRT.Animations;
using KRT.Common;
using KRT.Extensions.EngineUI;
using KRT.UI;

namespace VMC.Leagues;

/// <summary>The leaderboard of the player's tier. Rows are positioned individually, so that they can be animated past each other.</summary>
public class VMCLeaguesHubLeaderboardListView : Component
{
    public const int PLAYER_INDEX_AUTO_SCROLL_CUTOFF = 5;

    private const int ROWS_BEHIND_FOOTER = 3;
    private const float SCROLL_DURATION = 1;

    public float SpaceBetweenListItemParticipants = 30;

    /// <summary>The template of bot rows, which are created on demand.</summary>
    public Template botTemplate = null!;

    [Unbound("Rows are made from the template as needed.")]
    public List<VMCLeaguesHubLeaderboardLineItemView> bots = [];

    public VMCLeaguesHubLeaderboardLineItemView player = null!;
    public ScrollView scrollRect = null!;

    private static int TierSize => VMCLeaguesManager.instance.NUM_PARTICIPANTS_IN_LEAGUE_TIER;

    public VMCLeaguesHubLeaderboardLineItemView GetLeaderboardPlayer() => player;

    public IReadOnlyList<VMCLeaguesHubLeaderboardLineItemView> GetLeaderboardBots() => bots;

    /// <param name="argPlaceBeforeAnimation">Whether to position the rows as before the last game.</param>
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
        float listHeight = GetLeaderboardPlayerParticipantHeight(1) + player.GetHeight() + SpaceBetweenListItemParticipants;
        ((RectTransform)list.Transform).SetHeight(listHeight);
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
            int rank = wasPassed ? bot.tierRank - 1 : bot.tierRank;
            bot.SetItemViewPosition(GetLeaderboardParticipantHeight(rank, player.tierRank, wasPassed));
        }
    }

    public float GetLeaderboardPlayerParticipantHeight(int argRank) =>
        SpaceBetweenListItemParticipants + (BotHeight + SpaceBetweenListItemParticipants) * (TierSize - argRank);

    /// <param name="argBotRank">The rank whose height is returned.</param>
    /// <param name="argHumanRank">The player's rank. It matters because the player's row may be taller than the others.</param>
    /// <param name="argIsHumanBelow">Treats the player's row as below this one, whatever the ranks.</param>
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

    /// <summary>The open footer covers the last rows, except on a phone in landscape, where it is beside the list.</summary>
    public bool isPlayerCoveredByFooterPopUp =>
        (KRTUIManager.instance.isTablet || KRTUIManager.isPortrait) && player.tierRank >= TierSize - ROWS_BEHIND_FOOTER;

    /// <summary>Creates the tween that scrolls to the last rows. The caller starts it.</summary>
    public KRTGenericTweener ScrollLeaderboardToTopOfFooter()
    {
        float from = scrollRect.Position.Y;
        return new KRTGenericTweener(factor => scrollRect.Position = scrollRect.Position with { Y = from * (1 - factor) }, SCROLL_DURATION);
    }

    public void SetAllButtonsInteractable(bool argInteractable) => player.SetAllButtonsInteractable(argInteractable);

    private float BotHeight => bots.Count > 0 ? bots[0].GetHeight() : player.GetHeight();
}
