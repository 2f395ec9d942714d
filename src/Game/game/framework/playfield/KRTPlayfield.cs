using KRT.Extensions;
using KRT.UI;

namespace KRT.Common;

/// <summary>The playfield (the table): its stacks, deck and dimensions. One unit is one pixel, and the origin is at the center.</summary>
public abstract class KRTPlayfield : Component
{
    /// <summary>The table's access to UI, input, sound and the game manager. Set when the table is created.</summary>
    public TablePresenter presenter { get; set; } = null!;

    /// <summary>The player's settings. Set when the table is made.</summary>
    public KRTUserSettings settings { get; set; } = null!;

    public KRTDeck? deck { get; set; }

    public KRTBackground? background { get; set; }

    /// <summary>The positioner for the current orientation; null before the first update.</summary>
    public abstract KRTPlayfieldPositioner? positioner { get; }

    /// <summary>All stacks by their index; null until the layout is created.</summary>
    public KRTCardStack[]? allStacks { get; protected set; }

    public abstract void DoFirstUpdate();

    public virtual void DoUpdate(KRTTimeVals timeVals) => deck?.DoUpdate(timeVals);

    /// <summary>Reapplies the face, back and shadow sprites to all cards.</summary>
    public virtual void RebuildDeckVisuals(KRTCardFaceDefinition face, KRTCardBackDefinition back, KRTCardShadowDefinition shadow)
    {
        ChangeCardFace(face, GetCardWidthHeightRatio());
        ChangeCardBack(back, GetCardWidthHeightRatio());
        deck?.ChangeCardShadow(
            shadow, KRTPlayfieldPositioner.CARD_SHADOW_WIDTH_HEIGHT_RATIO, KRTPlayfieldPositioner.CARD_SHADOW_HEIGHT_PHONE);
    }

    public void ChangeCardFace(KRTCardFaceDefinition face, float widthHeightRatio) => deck?.ChangeCardFace(face, widthHeightRatio, 1);

    public void ChangeCardBack(KRTCardBackDefinition back, float widthHeightRatio) => deck?.ChangeCardBack(back, widthHeightRatio, 1);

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

    public virtual float GetCardWidthHeightRatio() => KRTPlayfieldPositioner.CARD_WIDTH_HEIGHT_RATIO;

    public virtual IReadOnlyList<KRTCardStack>? GetWinningAnimationFoundationCardStacks() => null;

    /// <summary>The stack of cards that the game does not use, if there is one.</summary>
    public virtual KRTCardStack? GetUnusedCards() => null;

    public virtual Rect GetPlayfieldRect() => positioner?.GetPlayfieldRect() ?? GetCameraRect();

    /// <summary>The area in which a winning animation plays.</summary>
    public virtual Rect GetWinningRect()
    {
        Rect area = GetPlayfieldRect();
        return positioner is { } places && presenter.usesQuickVictoryAnimation
            ? places.ModifyPlayfieldRectForQuickWinningAnimation(area) : area;
    }

    public Rect GetCameraRect()
    {
        if (positioner is not { } places)
            return KRTPlayfieldPositioner.CalcCameraRect();
        if (places.cameraRect is not { Width: > 0, Height: > 0 })
            places.cameraRect = KRTPlayfieldPositioner.CalcCameraRect();
        return places.cameraRect;
    }

    public virtual Rect GetCurrentCardRect() => positioner?.cardRect ?? default;

    /// <summary>The card size in pixels that the current window would give in this orientation.</summary>
    public virtual Vector2 GetCardSizePixelsForOrientation(KRTLayout.LayoutOrientations orientation)
    {
        if (GetPositionerForOrientation(orientation) is not { } places)
            return default;
        Rect camera = KRTPlayfieldPositioner.CalcCameraRect();
        float longer = camera.LargerDimension(), shorter = camera.SmallerDimension();
        places.cameraRect = orientation == KRTLayout.LayoutOrientations.Landscape
            ? KRTUtil.CreateRectWithSizeAndCenter(longer, shorter, 0, 0)
            : KRTUtil.CreateRectWithSizeAndCenter(shorter, longer, 0, 0);
        return places.GetCardPixelSizeForOrientation(places.cameraRect);
    }

    public virtual KRTPlayfieldPositioner? GetPositionerForOrientation(KRTLayout.LayoutOrientations orientation) => positioner;

    public bool IsPortrait() => positioner?.IsPortrait() ?? Window.IsPortrait;

    public void UpdateCameraOrthographicSize(Camera? camera)
    {
        if (camera is not null)
            KRTPlayfieldPositioner.UpdateCameraOrthographicSize(camera);
    }

    /// <summary>The position and the pivot of the header's floating buttons.</summary>
    public virtual Vector2 GetUIButtonPlayfieldPosition() => positioner?.GetFloatingButtonOffset() ?? default;

    public virtual PivotPreset GetUIButtonPlayfieldPivot() => positioner?.GetFloatingButtonPivot() ?? PivotPreset.TopRight;

    public float GetWorldYToolbarTogglePosition() => positioner?.GetToolbarToggleWorldYPosition() ?? 0;

    /// <summary>Lays the playfield out for the current window size. The cards follow only with <see cref="PositionAllCards"/>.</summary>
    public virtual bool UpdatePlayfield()
    {
        if (positioner is not { } places)
            return true;
        places.cameraRect = KRTPlayfieldPositioner.CalcCameraRect();
        places.InitializeLayout();
        places.LayoutCardStacks();
        background?.SetBackgroundDimensions(places.cameraRect.Width, places.cameraRect.Height);
        return true;
    }

    /// <summary>Places every card face down below the window, where the deal animation starts.</summary>
    public virtual void PrepareCardsForDeal()
    {
        if (deck is null)
            return;
        Vector3 place = positioner?.GetDealStartingPosition() ?? default;
        foreach (KRTCard card in deck.myCards)
        {
            card.CancelAllAnimations(tweenValueToEnd: false, callOnComplete: false);
            card.SetVisibility(visible: true, alsoSetShadowVisibility: true);
            card.Transform.LocalPosition = place;
            card.FlipToSide(KRTCard.Side.Back, animate: false);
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

    public KRTCardStack? GetCardStackAtIndex(int index) =>
        allStacks is not null && index >= 0 && index < allStacks.Length ? allStacks[index] : null;

    public KRTCard? GetTopCardOnStack(int index) => GetCardStackAtIndex(index)?.GetTopCard();

    /// <summary>Snaps every card to its position in its stack, without animation.</summary>
    public abstract void PositionAllCards();

    public abstract void AddDealCardsToStacks(KRTDealBase deal);
}
