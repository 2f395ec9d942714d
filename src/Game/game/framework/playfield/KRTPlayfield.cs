using KRT.UI;

namespace KRT.Common;

/// <summary>The table: its piles, its cards and its measures. One unit is one pixel, the origin lies in the middle.</summary>
public abstract class KRTPlayfield : Component
{
    private const float CARD_WIDTH_HEIGHT_RATIO = 2f / 3;

    private const float SHADOW_RATIO = 0.6806033f, SHADOW_HEIGHT = 1.109375f;

    public KRTDeck? deck { get; set; }

    public KRTBackground? background { get; set; }

    /// <summary>Knows all places, for the way the window lies now. None before the first update.</summary>
    public abstract KRTPlayfieldPositioner? positioner { get; }

    /// <summary>Every pile by its index; none before the layout is made.</summary>
    public KRTCardStack[]? allStacks { get; protected set; }

    public abstract void DoFirstUpdate();

    public virtual void DoUpdate(KRTTimeVals timeVals) => deck?.DoUpdate(timeVals);

    public virtual void RebuildDeckVisuals(KRTCardFaceDefinition face, KRTCardBackDefinition back, KRTCardShadowDefinition shadow)
    {
        deck?.ChangeCardFace(face, GetCardWidthHeightRatio(), 1);
        deck?.ChangeCardBack(back, GetCardWidthHeightRatio(), 1);
        deck?.ChangeCardShadow(shadow, SHADOW_RATIO, SHADOW_HEIGHT);
    }

    public virtual void ChangeBackground(KRTBackgroundDefinition background)
    {
        Rect camera = GetCameraRect();
        this.background?.ChangeBackground(background, camera.Width, camera.Height);
    }

    public virtual void ChangeCardSpotBackground(KRTCardStackBackgroundDefinition design) { }

    public virtual void InitializeDeck(KRTCardLoader? loader, IReadOnlyList<KRTCard.Suit> suits, IReadOnlyList<KRTCard.Rank> ranks)
    {
        deck?.Init(loader);
        deck?.RebuildDeck(suits, ranks);
    }

    public virtual float GetCardWidthHeightRatio() => CARD_WIDTH_HEIGHT_RATIO;

    public virtual IReadOnlyList<KRTCardStack>? GetWinningAnimationFoundationCardStacks() => null;

    public virtual Rect GetPlayfieldRect() => positioner?.GetPlayfieldRect() ?? GetCameraRect();

    public virtual Rect GetWinningRect() => GetPlayfieldRect();

    public Rect GetCameraRect() => KRTPlayfieldPositioner.CalcCameraRect();

    public virtual Rect GetCurrentCardRect() => positioner?.cardRect ?? default;

    /// <summary>The cards' size in a window of this one's sides that lies this way.</summary>
    public virtual Vector2 GetCardSizePixelsForOrientation(KRTLayout.LayoutOrientations orientation)
    {
        Rect camera = GetCameraRect();
        float longer = Math.Max(camera.Width, camera.Height), shorter = Math.Min(camera.Width, camera.Height);
        Rect turned = orientation == KRTLayout.LayoutOrientations.Landscape
            ? new Rect(-longer / 2, -shorter / 2, longer, shorter)
            : new Rect(-shorter / 2, -longer / 2, shorter, longer);
        float width = GetPositionerForOrientation(orientation)?.CalculateCardWidth(turned) ?? 0;
        return new Vector2(width, MathF.Round(width / GetCardWidthHeightRatio()));
    }

    public virtual KRTPlayfieldPositioner? GetPositionerForOrientation(KRTLayout.LayoutOrientations orientation) => positioner;

    public void UpdateCameraOrthographicSize(Camera? camera) { }

    public float GetWorldYToolbarTogglePosition() => positioner?.GetToolbarToggleWorldYPosition() ?? 0;

    /// <summary>Lays the table out for the window's present size; the cards follow with <see cref="PositionAllCards"/>.</summary>
    public virtual bool UpdatePlayfield()
    {
        if (positioner is not { } places)
            return true;
        places.cameraRect = GetCameraRect();
        places.LayoutCardStacks();
        background?.SetBackgroundDimensions(places.cameraRect.Width, places.cameraRect.Height);
        return true;
    }

    /// <summary>Every card goes face down below the window, from where it is dealt.</summary>
    public virtual void PrepareCardsForDeal()
    {
        if (deck is null)
            return;
        Vector3 place = positioner?.GetDealStartingPosition() ?? default;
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
