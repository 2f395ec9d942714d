using KRT.Animations;
using KRT.UI;

namespace Wendrel;

// Hints: the text banner above the toolbar, and the arrow of emphasized hints.
public partial class WendrelUIManager
{
    private const float BANNER_OFFSET_PORTRAIT = 60, BANNER_OFFSET_LANDSCAPE = 40, BANNER_WIDTH = 0.9f,
        ARROW_BOUNCE = 100, ARROW_FADE_OUT = 0.5f;

    /// <summary>Shows a hint's text.</summary>
    public KRTHintsBannerController? hintBanner { get; private set; }

    /// <summary>The canvas group that fades the hint's text.</summary>
    public CanvasGroup? hintLabelParent => hintBanner?.hintFadeTarget;

    /// <summary>Hidden until a hint shows it.</summary>
    public Image? emphasizedHintsArrow { get; private set; }

    /// <summary>Positions the arrow at a card and creates its tweens. The caller starts them.</summary>
    public void ShowHintArrow(
        Transform argTarget, float argDuration, float argDelay, float argRuntime,
        out KRTTweenerBase argFadeTween, out KRTTweenerBase argBounceTween)
    {
        Image arrow = emphasizedHintsArrow!;
        Vector2 place = WorldToUISpace(argTarget.Position - new Vector3(0, argTarget.LocalScale.Y, 0));
        arrow.Rect.AnchoredPosition = place;
        arrow.Color = Color.Clear;
        arrow.Object.Active = true;
        argFadeTween = KRTUIGraphicColorTweener.GetPooledTween(Color.Clear, Color.White, arrow, argDuration, argDelay);
        argBounceTween = KRTAnchoredPositionTweener.GetPooledTween(
            place, place + new Vector2(0, ARROW_BOUNCE), arrow.Rect, argDuration, argDelay, KRTTweenerBase.TweenEasing.IOSEaseInOut,
            () => KRTUIGraphicColorTweener.GetPooledTween(Color.White, Color.Clear, arrow, ARROW_FADE_OUT).Start(),
            KRTTweenerBase.PlayStyle.PingPong);
        argBounceTween.runtimeLimit = argRuntime;
    }

    public void PositionHintBanner()
    {
        if (hintBanner is not { } banner || toolBar is not { } bar)
            return;
        banner.SetWidth(bar.GetWidth() * BANNER_WIDTH);
        float bottom = GetBottomBarHeight();
        if (multiplayerBar.Live() is { } matchBar && !bar.IsToolbarShowing())
        {
            // The multiplayer bar has dropped with the toolbar, in landscape by only half the distance.
            float place = matchBar.Rect.AnchoredPosition.Y;
            bottom = Math.Max(place, place - GetToolBarToggleTravelDistance() + matchBar.GetHeight());
        }
        banner.SetBottom(bottom + BannerOffset);
    }

    /// <summary>Returns how far the hint banner reaches into the playfield, in pixels.</summary>
    public float GetHintBannerReach() => UIToScreenSpace(new Vector2(0, BannerOffset + hintBanner!.GetHeight())).Y;

    private static float BannerOffset => isPortrait ? BANNER_OFFSET_PORTRAIT : BANNER_OFFSET_LANDSCAPE;

    private void CreateHintElements()
    {
        hintBanner = InstantiateMultiLayoutUI<KRTHintsBannerController>(Content.Load<Template>("screens/hint-banner")!);
        hintBanner.Object.Active = false;
        emphasizedHintsArrow = new SceneObject("emphasizedHintsArrow", uiRoot.Object).Add<Image>(static arrow =>
            arrow.Sprite = Content.Load<Sprite>("art/icons/arrow-up"));
        emphasizedHintsArrow.Rect.SetSize(new Vector2(160));
        emphasizedHintsArrow.Hit = false;
        emphasizedHintsArrow.Object.Active = false;
    }
}
