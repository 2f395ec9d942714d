using KRT.Extensions;
using KRT.Timer;
using KRT.UI;

namespace KRT.Common;

/// <summary>
/// A show that the cards give after a win. Its owner initialises it with the table as it is, then the queue plays it.
/// Everything is measured in the world of the table; a card's place is relative to the deck. A show is played once.
/// </summary>
public abstract class KRTWinningAnimationBase : KRTIWinningSequence
{
    private const float FIRST_CARD_Z = 50, CARD_Z_STEP = 0.1f;

    private Action? delOnAnimationDone;
    private KRTCountdownTimer? animTimer, animTimeLimitTimer;

    protected KRTWinningAnimationBase(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect) =>
        TakeTable(deck, playfieldRect, screenRect, cardRect);

    public bool canBeSkipped { get; set; } = true;

    public bool canBeAutoSkipped => true;

    public bool isRunning { get; set; }

    /// <summary>Of the whole show, in seconds; 0 for none.</summary>
    public float timeLimit { get; set; }

    /// <summary>Played from the collection, not after a win.</summary>
    public virtual bool isDisplayingPreview { get; set; }

    /// <summary>Asks the shows that can to play around the middle of the playfield.</summary>
    public virtual bool centerOnRectParameters { get; set; }

    protected KRTDeck deck { get; private set; } = null!;

    protected List<KRTCard> cards { get; set; } = [];

    /// <summary>The area to fill.</summary>
    protected Rect playfieldRect { get; private set; }

    /// <summary>Everything that can be seen.</summary>
    protected Rect screenRect { get; private set; }

    /// <summary>The size of a card.</summary>
    protected Rect cardRect { get; private set; }

    protected bool isPortrait => screenRect.Width < screenRect.Height;

    /// <summary>Small distances and speeds are counted on a screen 640 wide, and grow with the real one.</summary>
    protected float unit => screenRect.SmallerDimension() / 640;

    public virtual void Initialize(IReadOnlyList<KRTCardStack>? foundations, KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect) =>
        TakeTable(deck, playfieldRect, screenRect, cardRect);

    public virtual void StartSequence(Action? onCompleted)
    {
        KRTGameManagerBase.instance?.AddFrameRateLimiterBlocker(WinningAnimationFrameRateBlocker);
        delOnAnimationDone = onCompleted;
        SetAllCardsVisibility(visible: true, shadowVisible: false);
        ResetAllCardsRotation();
        ShowHUD(false);
        if (HasTimeLimit())
        {
            animTimeLimitTimer = KRTTimerManager.instance?.StartCountdownTimer(
                timeLimit - GetCancelDuration(), _ => CancelSequence(performCallback: true, immediate: false));
        }
    }

    public virtual void SkipSequence()
    {
        SetAllCardsVisibility(visible: false, shadowVisible: false);
        ShowHUD(true);
    }

    /// <summary>Ends the show: at once, or by an exit that lasts for <see cref="GetCancelDuration"/>.</summary>
    public abstract void CancelSequence(bool performCallback, bool immediate);

    public abstract float GetDuration();

    public virtual float GetCancelDuration() => 0;

    public virtual bool HasTimeLimit() => timeLimit > 0;

    public virtual void DoUpdate(KRTTimeVals timeVals) { }

    /// <summary>For the reports.</summary>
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
        KRTGameManagerBase.instance?.RemoveFrameRateLimiterBlocker(WinningAnimationFrameRateBlocker);
    }

    /// <summary>The safety net of a show that does not end by itself.</summary>
    protected void StartAnimationTimer(float duration) =>
        animTimer = KRTTimerManager.instance?.StartCountdownTimer(duration, _ => Cleanup(true));

    // The next game may already lie on the table.
    protected void SetAllCardsVisibility(bool visible, bool shadowVisible)
    {
        if (!isDisplayingPreview && KRTGameLogic.instance is { IsGameInProgress: true })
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

    /// <summary>Lays the cards over each other, each nearer than the one before.</summary>
    protected void ReorderZValues(bool ascending)
    {
        for (int i = 0; i < cards.Count; i++)
        {
            Transform card = cards[ascending ? i : cards.Count - 1 - i].Transform;
            card.LocalPosition = card.LocalPosition with { Z = FIRST_CARD_Z - CARD_Z_STEP * i };
        }
    }

    /// <summary>Kings first.</summary>
    protected void SortCardsByRank() => cards = [.. cards.OrderByDescending(static card => card.rank).ThenBy(static card => card.suit)];

    protected void SortCardsBySuit() => cards = [.. cards.OrderByDescending(static card => card.suit).ThenBy(static card => card.rank)];

    /// <summary>
    /// Where one of four piles stands when the game's own are not to be had: in a column near the right edge, in a tall window in a
    /// row near the upper one.
    /// </summary>
    protected Vector2 GetPile(int number) => isPortrait
        ? new Vector2(screenRect.Center.X + (number - 1) * cardRect.Width, playfieldRect.Top - cardRect.Height)
        : new Vector2(screenRect.Right - 1.5f * cardRect.Width, (number - 1) * cardRect.Height);

    protected static float RandomBetween(float min, float max) => min + Engine.Random.NextSingle() * (max - min);

    private void TakeTable(KRTDeck deck, Rect playfieldRect, Rect screenRect, Rect cardRect)
    {
        this.deck = deck;
        cards = [.. deck.myCards];
        (this.playfieldRect, this.screenRect, this.cardRect) = (playfieldRect, screenRect, cardRect);
    }

    private void ShowHUD(bool show)
    {
        if (!isDisplayingPreview)
            KRTUIManager.instance?.ShowHUD(show);
    }

    private static bool WinningAnimationFrameRateBlocker() => true;
}
