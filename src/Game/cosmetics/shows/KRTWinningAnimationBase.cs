using KRT.Extensions;
using KRT.Timer;
using KRT.UI;

namespace KRT.Common;

/// <summary>
/// The base class of winning animations (card shows, to the player). The owner initialises one with the current table, then the winning
/// sequence queue plays it. All measures are in the table's world space; card positions are relative to the deck. An instance is played
/// once.
/// </summary>
public abstract class KRTWinningAnimationBase : KRTIWinningSequence
{
    private const float FIRST_CARD_Z = 50, CARD_Z_STEP = 0.1f;

    private Action? delOnAnimationDone;
    private KRTCountdownTimer? animTimer, animTimeLimitTimer;

    protected KRTWinningAnimationBase(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect) =>
        SetTable(deck, playfieldRect, screenRect, cardRect);

    public bool canBeSkipped { get; set; } = true;

    public bool canBeAutoSkipped => true;

    public bool isRunning { get; set; }

    /// <summary>The time limit of the whole animation in seconds; 0 means no limit.</summary>
    public float timeLimit { get; set; }

    /// <summary>True when played as a preview from the collection, not after a win.</summary>
    public virtual bool isDisplayingPreview { get; set; }

    /// <summary>Centres the animation on the playfield, if it supports that.</summary>
    public virtual bool centerOnRectParameters { get; set; }

    protected KRTDeck deck { get; private set; } = null!;

    protected List<KRTCard> cards { get; set; } = [];

    /// <summary>The area that the animation should fill.</summary>
    protected Rect playfieldRect { get; private set; }

    /// <summary>The whole visible area.</summary>
    protected Rect screenRect { get; private set; }

    /// <summary>The size of a card.</summary>
    protected Rect cardRect { get; private set; }

    protected bool isPortrait => screenRect.Width < screenRect.Height;

    /// <summary>The scale factor for small distances and speeds, which are tuned for a screen whose shorter side is 640.</summary>
    protected float unit => screenRect.SmallerDimension() / 640;

    public virtual void Initialize(
        IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect) =>
        SetTable(deck, playfieldRect, screenRect, cardRect);

    public virtual void StartSequence(Action? onCompleted)
    {
        KRTGameManagerBase.instance.AddFrameRateLimiterBlocker(WinningAnimationFrameRateBlocker);
        delOnAnimationDone = onCompleted;
        SetAllCardsVisibility(visible: true, shadowVisible: false);
        ResetAllCardsRotation();
        ShowHUD(false);
        StartAnimationTimeLimitTimer();
    }

    public virtual void SkipSequence()
    {
        SetAllCardsVisibility(visible: false, shadowVisible: false);
        ShowHUD(true);
    }

    /// <summary>Ends the animation, either immediately or with an exit that lasts <see cref="GetCancelDuration"/>.</summary>
    public abstract void CancelSequence(bool performCallback, bool immediate);

    public abstract float GetDuration();

    public virtual float GetCancelDuration() => 0;

    public virtual bool HasTimeLimit() => timeLimit > 0;

    public virtual void DoUpdate(KRTTimeVals timeVals) { }

    /// <summary>Returns extra detail for analytics.</summary>
    public virtual string GetAdditionalDescription() => "";

    public virtual void Cleanup(bool performCallback)
    {
        isRunning = false;
        Action? done = delOnAnimationDone;
        delOnAnimationDone = null;
        if (performCallback)
            done?.Invoke();
        animTimer?.Stop();
        animTimeLimitTimer?.Stop();
        animTimer = animTimeLimitTimer = null;
        SetAllCardsVisibility(visible: false, shadowVisible: false);
        ShowHUD(true);
        KRTGameManagerBase.instance.RemoveFrameRateLimiterBlocker(WinningAnimationFrameRateBlocker);
    }

    /// <summary>Starts the timer that cleans up if the animation has not ended by itself.</summary>
    protected void StartAnimationTimer(float duration) =>
        animTimer = KRTTimerManager.instance.StartCountdownTimer(duration, _ => Cleanup(true));

    // The next game may already have been dealt; its cards must be left alone.
    protected void SetAllCardsVisibility(bool visible, bool shadowVisible)
    {
        if (!isDisplayingPreview && KRTGameLogic.instance.IsGameInProgress)
            return;
        foreach (KRTCard card in cards)
        {
            card.SetVisibility(visible, alsoSetShadowVisibility: false);
            card.SetShadowVisibility(shadowVisible);
        }
    }

    protected void ResetAllCardsRotation()
    {
        foreach (KRTCard card in cards)
        {
            card.SetNormalRotationZ(0);
            card.ResetRotation();
        }
    }

    protected void FlipAllCardsToFront()
    {
        foreach (KRTCard card in cards)
            card.FlipToSideRotationOnly(KRTCard.Side.Front);
    }

    protected void ResetAllCardsScaleToNormal()
    {
        foreach (KRTCard card in cards)
            card.ResetScaleToNormal();
    }

    /// <summary>Sets the cards' Z values so that each is nearer than the one before.</summary>
    protected void ReorderZValues(bool ascending)
    {
        for (int i = 0; i < cards.Count; i++)
        {
            Transform card = cards[ascending ? i : cards.Count - 1 - i].Transform;
            card.LocalPosition = card.LocalPosition with { Z = FIRST_CARD_Z - CARD_Z_STEP * i };
        }
    }

    /// <summary>Sorts kings first.</summary>
    protected void SortCardsByRank() => cards = [.. cards.OrderByDescending(static card => card.rank).ThenBy(static card => card.suit)];

    protected void SortCardsBySuit() => cards = [.. cards.OrderByDescending(static card => card.suit).ThenBy(static card => card.rank)];

    /// <summary>
    /// Returns the position of one of four stand-in stacks, used in place of the foundations: a column near the right edge, or in portrait
    /// a row near the top.
    /// </summary>
    protected Vector2 GetStandInStackPosition(int number) => isPortrait
        ? new Vector2(screenRect.Center.X + (number - 1) * cardRect.Width, playfieldRect.Top - cardRect.Height)
        : new Vector2(screenRect.Right - 1.5f * cardRect.Width, (number - 1) * cardRect.Height);

    protected static float RandomBetween(float min, float max) => min + Engine.Random.NextSingle() * (max - min);

    // Ends early by the length of the exit, so that the cards are gone at the limit.
    private void StartAnimationTimeLimitTimer()
    {
        if (!HasTimeLimit())
            return;
        animTimeLimitTimer = KRTTimerManager.instance.StartCountdownTimer(
            timeLimit - GetCancelDuration(), _ => CancelSequence(performCallback: true, immediate: false));
    }

    private void SetTable(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    {
        this.deck = deck;
        cards = [.. deck.myCards];
        (this.playfieldRect, this.screenRect, this.cardRect) = (playfieldRect, screenRect, cardRect);
    }

    private void ShowHUD(bool show)
    {
        if (!isDisplayingPreview)
            KRTUIManager.instance.ShowHUD(show);
    }

    private static bool WinningAnimationFrameRateBlocker() => true;
}
