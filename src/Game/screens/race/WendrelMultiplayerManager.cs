using KRT.Common;
using KRT.Localization;

namespace Wendrel;

/// <summary>
/// The multiplayer manager for Klondike. The ghost matches are in "content/multiplayer", with a folder for each draw option.
/// </summary>
public sealed class WendrelMultiplayerManager : KRTMultiplayerManager
{
    private const int MAX_NAME_PICKS = 100;

    // The tableau, the foundations, the stock and the waste.
    private const int NUM_STACKS = GameLogic.NUM_TABLEAUSTACKS + GameLogic.NUM_FOUNDATIONSTACKS + 2;

    private string? activeAssetBundle;
    private string[] possibleMatchNames = [];
    private string[]? possibleOpponentNames;

    /// <summary>The path of a text file with one name per line.</summary>
    public string opponentNamesAsset { get; set; } = "multiplayer/names";

    public string draw1MultiplayerMatchesAssetBundleName { get; set; } = "multiplayer/draw1";

    public string draw3MultiplayerMatchesAssetBundleName { get; set; } = "multiplayer/draw3";

    /// <summary>The winning animation for a won or tied match. It is in no pack, so matches reveal nothing of the collection.</summary>
    public KRTWinningAnimationObject? playerWonAnimation { get; set; } = new()
    {
        name = "Race",
        animType = KRTWinningAnimationObject.AnimType.PATH_SHAPE,
        sideCount = 12,
    };

    public static WendrelMultiplayerManager gameInstance => (WendrelMultiplayerManager)instance;

    public override bool AreMultiplayerPrerequisitesMet() =>
        base.AreMultiplayerPrerequisitesMet() && GameManager.AsGM.IsMultiplayerAvatarSet;

    /// <summary>Before the first match the player chooses an avatar.</summary>
    public override void OnMultiplayerNicknameSet()
    {
        GameManager game = GameManager.AsGM;
        if (game.IsMultiplayerAvatarSet)
        {
            OnMultiplayerPrerequisitesMet();
            return;
        }
        WendrelUIManager.gameInstance.ShowAvatarSelectorView(
            id =>
            {
                game.SetMultiplayerAvatar(id);
                OnMultiplayerPrerequisitesMet();
            },
            OnMultiplayerPrerequisitesFailed);
    }

    /// <summary>Restores the special event's button, which was hidden for the match.</summary>
    public override void OnMultiplayerPrerequisitesFailed()
    {
        base.OnMultiplayerPrerequisitesFailed();
        GameLogic.gameInstance.UpdateSpecialEventToolbar();
    }

    protected override string? GetMultiplayerMatchesAssetBundle()
    {
        string bundle = GameManager.AsGM.gameSettings.drawOption == DrawOption.DrawThree
            ? draw3MultiplayerMatchesAssetBundleName
            : draw1MultiplayerMatchesAssetBundleName;
        if (bundle == activeAssetBundle)
            return bundle;
        possibleMatchNames = [.. Content.List(bundle)];
        activeAssetBundle = possibleMatchNames.Length > 0 ? bundle : null;
        if (activeAssetBundle is null)
            Log.Error($"Unable to find AssetBundle at path: {bundle}");
        return activeAssetBundle;
    }

    protected override KRTMultiplayerGhostMatches? LoadMultiplayerMatch(string? bundle)
    {
        if (bundle is null)
        {
            Log.Error("Failed to load multiplayer match, null AssetBundle.");
            return null;
        }
        if (Content.Load<string>(possibleMatchNames[Engine.Random.Next(possibleMatchNames.Length)]) is not { } text)
        {
            Log.Error("Failed to load multiplayer match, invalid match selected.");
            return null;
        }
        if (ParsePlayableMatches(text) is not { } set)
        {
            Log.Error("Failed to load multiplayer match, failed to parse match JSON.");
            return null;
        }
        string name = PickOpponentName();
        foreach (KRTMultiplayerGhostMatch match in set.matches)
            match.opponentDisplayName = name;
        return set;
    }

    /// <summary>Parses the matches and drops the unplayable ones. Returns null when none is left.</summary>
    internal static KRTMultiplayerGhostMatches? ParsePlayableMatches(string? text)
    {
        if (KRTMultiplayerGhostMatches.Parse(text) is not { } set)
            return null;
        set.matches.RemoveAll(static match => !IsPlayable(match));
        return set.HasMatchesLeft ? set : null;
    }

    private static bool IsPlayable(KRTMultiplayerGhostMatch? match) =>
        match is { deckString: { } deck, opponentMiniMoves: { Count: > 0 } moves } && IsWholeDeck(deck) &&
        moves.TrueForAll(static move =>
            move is { f: >= 0 and < NUM_STACKS, o: >= 0 and < NUM_STACKS, c: >= 0 and <= KRTDeck.NUM_CARDS_IN_STANDARD_DECK });

    // Every deal has the same cards, so any deal serves as the reference.
    private static bool IsWholeDeck(string deck)
    {
        return SortedCards(deck).SequenceEqual(SortedCards(WendrelDeal.CreateNumberedDeal(1, 1).GetEncodedDealOrder()));

        static IEnumerable<string> SortedCards(string text) =>
            text.Where(static c => c != ' ').Chunk(2).Select(static card => new string(card)).Order(StringComparer.Ordinal);
    }

    private string PickOpponentName()
    {
        possibleOpponentNames ??= (Content.Load<string>(opponentNamesAsset) ?? "").Split('\n');
        for (int pick = 0; pick <= MAX_NAME_PICKS; pick++)
        {
            string name = possibleOpponentNames[Engine.Random.Next(possibleOpponentNames.Length)].Trim();
            if (name.Length > 0)
                return name;
        }
        return KRTLocalization.Get(LocKey.KRT.OPPONENT);
    }
}
