/*
 * Shows useful moves as flying or glowing copies of cards, with a banner and, when emphasized, a
 * pulse and an arrow. A requested hint runs through PerformSingleHint, whose banner tween calls
 * DoSingleHint for the next index when it ends. An automatic hint runs through PerformAutoHint and
 * shows the first move alone. Both rest on ClearHints, which removes the hint objects and lowers
 * the flags but schedules nothing, so CancelHints adds the call that brings automatic hints back.
 */
using System.Globalization;
using KRT.Animations;
using KRT.Common;
using KRT.Localization;
using KRT.UI;

namespace Wendrel;

/// <summary>The Klondike hint manager finds the useful moves and shows them. When there are none, the game is out of moves.</summary>
public partial class WendrelHintManager(GameLogic gameLogic) : KRTHintManager(gameLogic)
{
    private const float HINT_GLOW_X_SCALE = 1.063f, HINT_GLOW_Y_SCALE = 1.185f, HINT_FADE_IN_TIME = 0.25f, HINT_MOVE_TIME = 0.5f,
        HINT_FADE_OUT_TIME = 0.25f, AUTO_HINT_FADE_IN_TIME = 0.5f, AUTO_HINT_RUN_TIME = 8, AUTO_HINT_DELAY_STANDARD = 15;

    private static readonly Color s_emphasis = new(0.95f, 0.95f, 0.5f, 0.5f);

    private static WendrelUIManager UI => WendrelUIManager.gameInstance;

    private TablePresenter presenter => gameLogic.presenter;

    /// <summary>
    /// Null without a window or a live banner, so callers must cope with null. The window is tested
    /// first, so the UI manager is not touched without one.
    /// </summary>
    private KRTHintsBannerController? Banner => presenter.hasWindow ? UI.hintBanner.Live() : null;

    public override void DoFirstUpdate() { }

    public override bool CanShowHints() => base.CanShowHints() && !gameLogic.gameWonPendingAnim;

    public override void ClearHints()
    {
        CleanupHintsObjects();
        cancelHintCountdown = 0;
        hintsActive = autoHintsActive = false;
        tutorialStandardHintShowing = tutorialUndoHintShowing = tutorialNoMoreMovesHintShowing = false;
    }

    /// <summary>Clears the hints, unless an auto hint or a tutorial hint is showing and its flag is false.</summary>
    public void ClearHints(bool forceClearAutomatic, bool forceClearTutorial)
    {
        // Each flag overrides only its own half, and both halves must pass. With true and false, a
        // plain automatic hint is cleared, but a tutorial one stays because IsTutorialHintShowing
        // still blocks the first half.
        if ((forceClearTutorial || !IsTutorialHintShowing()) && (forceClearAutomatic || !autoHintsActive))
            ClearHints();
    }

    public override void CancelHints()
    {
        ClearHints();
        ScheduleAutoHints();
    }

    public override void UpdateHintCardDimensions()
    {
        base.UpdateHintCardDimensions();
        // An automatic hint is dropped and scheduled anew for the new card size, unless it is a
        // tutorial hint, which this clear leaves up. For other hints the running tweens are
        // finished instead.
        if (autoHintsActive)
        {
            ClearHints(forceClearAutomatic: true, forceClearTutorial: false);
            ScheduleAutoHints();
        }
        else
        {
            FinishHintTweeners();
        }
    }

    protected override bool AreAutoHintsEnabled() => gameLogic.settings.isAutoHintsEnabled;

    protected override float GetAutoHintDelay() => ShouldShowTutorialAutoHints() ? GetTutorialAutoHintDelay() : AUTO_HINT_DELAY_STANDARD;

    /// <summary>
    /// The missed-card and no-more-moves hints are tested on their own here, so an automatic hint
    /// cannot replace their text.
    /// </summary>
    protected override bool CanShowAutoHints() =>
        AreAutoHintsEnabled() && CanShowHints() && !presenter.isTouchingCards && !ShowingHints() &&
        !IsSpecialTutorialHintShowing() && !presenter.isViewDisplayed;

    protected override Vector2 GetHintGlowScale() => new(HINT_GLOW_X_SCALE, HINT_GLOW_Y_SCALE);

    protected override Rect GetCardRect() => gameLogic.playfield.GetCurrentCardRect();

    /// <summary>Tweens hint cards to the move's target, while the banner shows the move's number.</summary>
    protected override void PerformSingleHint(IReadOnlyList<KRTMoveData> moves, int index)
    {
        // With an empty list no card is fetched, but the banner below still shows the no-moves
        // text and its tween still calls DoSingleHint.
        if (index < moves.Count)
        {
            KRTMoveData move = moves[index];
            // A move without both stacks, or from an empty pile, has no card to copy or no place
            // to send it. It ends the whole sequence, and later moves are not shown.
            if (move is not { fromStack: { IsEmpty: false } from, toStack: { } to })
            {
                HintsFinished();
                return;
            }
            (List<KRTHintCard> cards, List<Vector3> places) = IsRecycle(to) ? CreateRecycleHint(from, to) : CreateMoveHint(move, from, to);
            FadeCardIn(HINT_FADE_IN_TIME, cards);
            MoveCardsToDestinations(HINT_MOVE_TIME, HINT_FADE_IN_TIME, cards, places);
            // The fade-out waits 0.25 + 0.5 = 0.75, the end of the slide, and is over at 1. The
            // banner tween below uses the same delay and duration, so text and cards vanish
            // together.
            FadeCardOut(HINT_FADE_OUT_TIME, HINT_FADE_IN_TIME + HINT_MOVE_TIME, cards);
        }
        ShowHintText(GetBannerText(moves, index), HINT_FADE_IN_TIME);
        // This tween also times the next hint, so it runs even without a banner.
        StartHintTweener(KRTCanvasGroupAlphaTweener.GetPooledTween(
            1, 0, Banner?.hintFadeTarget, HINT_FADE_OUT_TIME, HINT_FADE_IN_TIME + HINT_MOVE_TIME, KRTTweenerBase.TweenEasing.IOSEaseInOut,
            () => DoSingleHint(moves, index + 1)));
    }

    /// <summary>Makes the cards of the first useful move glow in place.</summary>
    protected override void PerformAutoHint(IReadOnlyList<KRTMoveData> moves)
    {
        // Tested before clearing, so a list without a usable first move leaves the present hint
        // alone.
        if (moves is not [{ fromStack: { IsEmpty: false } from, toStack: { } to } move, ..])
            return;
        ClearHints(forceClearAutomatic: true, forceClearTutorial: false);
        // Must follow the clearing, which lowers this flag.
        autoHintsActive = true;
        // A recycle moves the whole waste, but only one card glows, on the stock's spot.
        int count = IsRecycle(to) ? 1 : move.numCards;
        List<KRTHintCard> cards = IsRecycle(to) ? CreateRecycleHint(from, to).Cards : FetchTopCards(from, count);
        // Records the real cards behind the copies: with 7 cards and a count of 2, indexes 5 and
        // 6. For a recycle that is the waste's top card.
        for (int i = from.cards.Count - count; i < from.cards.Count; i++)
            hintCardCounterparts.Add((from.cards[i], from.Transform));
        bool isTutorial = ShouldShowTutorialAutoHints();
        // In the tutorial the glow waits 5 while the text below fades in at once, so the player
        // can read first.
        FadeCardGlowInAndOut(AUTO_HINT_FADE_IN_TIME, isTutorial ? AUTO_HINT_TUTORIAL_CARD_GLOW : 0, cards, AUTO_HINT_RUN_TIME);
        if (!isTutorial)
            return;
        tutorialStandardHintShowing = true;
        ShowHintText(GetTutorialHintTextForCurrentDraw(), HINT_FADE_IN_TIME);
    }

    /// <summary>With emphasized hints, the card itself also pulses yellow under an arrow.</summary>
    protected override void FadeCardGlowInAndOut(
        float pingPongDuration, float delay, IReadOnlyList<KRTHintCard> cards, float runtimeLimit = float.MaxValue)
    {
        base.FadeCardGlowInAndOut(pingPongDuration, delay, cards, runtimeLimit);
        if (!gameLogic.settings.emphasizedHints)
            return;
        foreach (KRTHintCard card in cards)
        {
            StartPulse(card.cardComponents!.mesh!, s_emphasis, pingPongDuration, delay, runtimeLimit);
            // The pulse needs no window, but the arrow belongs to the UI manager, so it is skipped
            // without one.
            if (!presenter.hasWindow)
                continue;
            UI.ShowHintArrow(card.Transform, pingPongDuration, delay, runtimeLimit, out KRTTweenerBase fade, out KRTTweenerBase bounce);
            StartHintTweeners(fade, bounce);
        }
    }

    protected override void CleanupHintsObjects()
    {
        base.CleanupHintsObjects();
        if (Banner is { } banner)
            banner.Object.Active = false;
        if (presenter.hasWindow && UI.emphasizedHintsArrow.Live() is { } arrow)
            arrow.Color = Color.Clear;
        // Pooled cards are used again. A pulse stopped halfway would otherwise leave its yellow on
        // the next hint.
        foreach (KRTHintCard card in pooledHintCards)
            card.SetVertexColor(Color.White);
    }

    /// <summary>Fades the hint banner in with a text.</summary>
    public void ShowHintText(string text, float fadeInTime)
    {
        // Without a banner the text is dropped silently; the tutorial callers still raise their
        // flags.
        if (Banner is not { } banner)
            return;
        banner.SetHintText(text);
        UI.PositionHintBanner();
        // Set before the banner is activated, so that it does not flash up at the alpha left by an
        // earlier hint.
        banner.hintFadeTarget.Alpha = 0;
        StartHintTweener(KRTCanvasGroupAlphaTweener.GetPooledTween(
            0, 1, banner.hintFadeTarget, fadeInTime, 0, KRTTweenerBase.TweenEasing.IOSEaseInOut));
        banner.Object.Active = true;
    }

    /// <summary>
    /// The target alone decides. A draw has the stock as its source, so it does not match.
    /// </summary>
    private static bool IsRecycle(KRTCardStack to) => to.type == KRTCardStack.StackType.STOCK;

    // The stock is empty, so an invisible hint card on its spot shows only the glow.
    private (List<KRTHintCard> Cards, List<Vector3> Places) CreateRecycleHint(KRTCardStack waste, KRTCardStack stock)
    {
        // The waste's top card only lends its identity to the hidden copy. The waste must not be
        // empty; both callers match on that before they get here.
        KRTHintCard card = FetchHintCard(waste.GetTopCard()!);
        card.SetVisibility(visible: false, alsoSetShadowVisibility: false);
        card.Transform.LocalPosition = stock.Transform.LocalPosition;
        return ([card], [stock.GetPositionForCardIndex(stock.cards.Count)]);
    }

    private (List<KRTHintCard> Cards, List<Vector3> Places) CreateMoveHint(KRTMoveData move, KRTCardStack from, KRTCardStack to)
    {
        // A draw is shown with one card, even when the move turns over several.
        int count = to.type == KRTCardStack.StackType.WASTE ? 1 : move.numCards;
        var places = new List<Vector3>(count);
        for (int i = 0; i < count; i++)
        {
            Vector3 place = to.GetPositionForCardIndex(to.cards.Count + i);
            // On a filled tableau the height is counted down from the present top card by the
            // face-up offset. With the top card at -90 and an offset of 30, the first hint card
            // goes to -120 and the second to -150. X and Z stay as the stack gave them, and an
            // empty tableau keeps the whole position.
            if (to is WenTableauStack { IsEmpty: false } tableau)
                place.Y = tableau.GetPositionForCardIndex(tableau.cards.Count - 1).Y - (i + 1) * tableau.cardFaceUpYOffset;
            places.Add(place);
        }
        return (FetchTopCards(from, count), places);
    }

    /// <summary>
    /// TakeLast keeps the pile's order, deepest card first, which is also the order of the places
    /// in CreateMoveHint. A pile smaller than the count gives fewer cards.
    /// </summary>
    private List<KRTHintCard> FetchTopCards(KRTCardStack pile, int count) => [.. pile.cards.TakeLast(count).Select(FetchHintCard)];

    private static string GetBannerText(IReadOnlyList<KRTMoveData> moves, int index)
    {
        if (moves.Count == 0)
            return KRTLocalization.GetTranslatedValue(LocKey.KRT.NO_USEFUL_MOVES_DETECTED);
        // Draw and recycle are judged by the first move, whatever the index, and their texts carry
        // no number.
        if (moves[0].fromStack?.type == KRTCardStack.StackType.STOCK)
            return KRTLocalization.GetTranslatedValue(LocKey.KRT.DRAW_HINT);
        if (moves[0].toStack is { } to && IsRecycle(to))
            return KRTLocalization.Get(LocKey.Game.RECYCLE_HINT);
        // The index counts from zero, so index 1 of 3 moves is shown as number 2 of 3.
        return string.Create(
            CultureInfo.InvariantCulture,
            $"{KRTLocalization.GetTranslatedValue(LocKey.KRT.MOVE)} {index + 1} " +
            $"{KRTLocalization.GetTranslatedValue(LocKey.KRT.OF)} {moves.Count}");
    }
}
