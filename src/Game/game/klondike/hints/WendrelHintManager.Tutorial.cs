/*
 * Decides when a new player gets hints in words and builds their text. The three flags record
 * which worded hint is up: two are raised here, the standard one by PerformAutoHint, and
 * ClearHints lowers them together. Each Show method therefore clears first and raises its own flag
 * last. The undo and no-more-moves flags also keep automatic hints away while they are up.
 */
using KRT.Common;
using KRT.Localization;

namespace Wendrel;

// Tutorial hints tell new players in words what to do, until their first win.
public partial class WendrelHintManager
{
    private const float AUTO_HINT_DELAY_TUTORIAL_NEWBIE = 5, AUTO_HINT_DELAY_TUTORIAL_EXPERIENCED = 8, AUTO_HINT_TUTORIAL_CARD_GLOW = 5;

    private bool tutorialStandardHintShowing, tutorialUndoHintShowing, tutorialNoMoreMovesHintShowing;

    public bool ShouldShowTutorialAutoHints() => gameLogic.IsTutorialDeal() && gameLogic.stats.GetNumGamesEverWon() <= 0;

    /// <summary>
    /// A started count of 0 or 1 gives 5; from 2 on it gives 8.
    /// </summary>
    public float GetTutorialAutoHintDelay() =>
        gameLogic.stats.GetNumGamesEverStarted() < 2 ? AUTO_HINT_DELAY_TUTORIAL_NEWBIE : AUTO_HINT_DELAY_TUTORIAL_EXPERIENCED;

    public bool IsTutorialHintShowing() => tutorialStandardHintShowing || IsSpecialTutorialHintShowing();

    public bool IsSpecialTutorialHintShowing() => tutorialUndoHintShowing || tutorialNoMoreMovesHintShowing;

    public void ShowTutorialNoMoreMovesHint()
    {
        // A missed-card hint wins over this one. The test must come before ClearHints, which would
        // lower the flag it reads.
        if (!AreAutoHintsEnabled() || tutorialUndoHintShowing)
            return;
        ClearHints();
        ShowHintText(KRTLocalization.Get(LocKey.Game.TUTORIAL_NO_MOVES), HINT_FADE_IN_TIME);
        tutorialNoMoreMovesHintShowing = true;
    }

    /// <summary>
    /// Unlike the no-moves hint, this one replaces whatever hint is showing.
    /// </summary>
    public void ShowTutorialMissedCardHint(KRTCard card)
    {
        if (!AreAutoHintsEnabled())
            return;
        ClearHints();
        ShowHintText(KRTLocalization.Get(LocKey.Game.TUTORIAL_MISSED_MOVE, KRTCard.GetCardRankName(card.rank)), HINT_FADE_IN_TIME);
        tutorialUndoHintShowing = true;
    }

    /// <summary>The text that describes the first useful move.</summary>
    public string GetTutorialHintTextForCurrentDraw()
    {
        // Only the first move is described. An empty list, or a first move without both stacks,
        // gives the no-moves text.
        if (GetUsefulMovesList() is not [{ fromStack: { } from, toStack: { } to } move, ..])
            return KRTLocalization.GetTranslatedValue(LocKey.KRT.NO_USEFUL_MOVES_DETECTED);
        // A draw must be caught before GetMoveLocation, which would call the waste a foundation
        // because it names every non-tableau target so.
        if (from.type == KRTCardStack.StackType.STOCK)
            return KRTLocalization.Get(LocKey.Game.TUTORIAL_DRAW);
        if (IsRecycle(to))
            return KRTLocalization.Get(LocKey.Game.RECYCLE_HINT);
        string place = GetMoveLocation(move);
        // The card named is the deepest one that moves: with 7 cards and a move of 3, index 4.
        return place.Length == 0 || from[from.cards.Count - move.numCards] is not { } card
            ? "" : KRTLocalization.Get(LocKey.Game.TUTORIAL_VALID_MOVE, KRTCard.GetCardRankName(card.rank), place);
    }

    /// <summary>The localized name of a move's target.</summary>
    public static string GetMoveLocation(KRTMoveData move) => move.toStack switch
    {
        null => "",
        { type: not KRTCardStack.StackType.TABLEAU } => KRTLocalization.GetTranslatedValue(LocKey.KRT.FOUNDATION),
        { IsEmpty: true } => KRTLocalization.GetTranslatedValue(LocKey.KRT.TABLEAU),
        { } tableau => KRTCard.GetCardRankName(tableau.GetTopCard()!.rank),
    };
}
