using KRT.UI;

namespace KRT.Common;

/// <summary>The table: its piles, its cards and its measures. One unit is one pixel, the origin lies in the middle.</summary>
public abstract class KRTPlayfield : Component
{
    private const float CARD_WIDTH_HEIGHT_RATIO = 2f / 3;

    public KRTDeck? deck { get; set; }

    /// <summary>Every pile by its index; none before the layout is made.</summary>
    public KRTCardStack[]? allStacks { get; protected set; }

    public abstract void DoFirstUpdate();

    public virtual void DoUpdate(KRTTimeVals timeVals) => deck?.DoUpdate(timeVals);

    public virtual void RebuildDeckVisuals(KRTCardFaceDefinition face, KRTCardBackDefinition back, KRTCardShadowDefinition shadow) { }

    public virtual void ChangeBackground(KRTBackgroundDefinition background) { }

    public virtual void ChangeCardSpotBackground(KRTCardStackBackgroundDefinition design) { }

    public virtual void InitializeDeck(KRTCardLoader? loader, IReadOnlyList<KRTCard.Suit> suits, IReadOnlyList<KRTCard.Rank> ranks)
    {
        deck?.Init(loader);
        deck?.RebuildDeck(suits, ranks);
    }

    public virtual float GetCardWidthHeightRatio() => CARD_WIDTH_HEIGHT_RATIO;

    public virtual IReadOnlyList<KRTCardStack>? GetWinningAnimationFoundationCardStacks() => null;

    public virtual Rect GetPlayfieldRect() => GetCameraRect();

    public virtual Rect GetWinningRect() => GetPlayfieldRect();

    public Rect GetCameraRect() => new(-Window.Width / 2f, -Window.Height / 2f, Window.Width, Window.Height);

    public virtual Rect GetCurrentCardRect() => default;

    public virtual Vector2 GetCardSizePixelsForOrientation(KRTLayout.LayoutOrientations orientation) => GetCurrentCardRect().Size;

    public void UpdateCameraOrthographicSize(Camera? camera) { }

    public float GetWorldYToolbarTogglePosition() => GetPlayfieldRect().Center.Y;

    public virtual bool UpdatePlayfield() => true;

    /// <summary>Every card goes face down below the window, from where it is dealt.</summary>
    public virtual void PrepareCardsForDeal()
    {
        if (deck is null)
            return;
        Rect window = GetCameraRect();
        var place = new Vector3(window.Center.X, window.Y - 0.75f * GetCurrentCardRect().Height, 0);
        foreach (KRTCard card in deck.myCards)
        {
            card.CancelAllAnimations(false, false);
            card.SetVisibility(true, true);
            card.Transform.LocalPosition = place;
            card.FlipToSide(KRTCard.Side.Back, false);
        }
    }

    public virtual void ClearAllStacks()
    {
        foreach (KRTCardStack pile in allStacks ?? [])
            pile.RemoveAllCards();
        SetCardVisibility(false);
    }

    public virtual void DestroyAllStacks()
    {
        ClearAllStacks();
        foreach (KRTCardStack pile in allStacks ?? [])
            pile.Object.Destroy();
        allStacks = null;
    }

    public virtual void SetCardVisibility(bool show) => deck?.SetCardsVisiblity(show);

    public KRTCardStack? GetCardStackAtIndex(int index) => allStacks is not null && index >= 0 && index < allStacks.Length ? allStacks[index] : null;

    public KRTCard? GetTopCardOnStack(int index) => GetCardStackAtIndex(index)?.GetTopCard();

    /// <summary>Puts every card where its pile says, without a flight.</summary>
    public abstract void PositionAllCards();

    public abstract void AddDealCardsToStacks(KRTDealBase deal);
}
