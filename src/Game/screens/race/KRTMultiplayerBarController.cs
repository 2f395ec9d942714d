/*
 * Passes names, scores, avatars and particles on to the layouts, and owns what they display: the
 * name atlas and the two avatar assets. These are released when new ones replace them, in
 * CleanupBar and in OnDestroy. The position has two parts: StandOnToolbar moves the controller's
 * own rectangle, while a slide or PlaceLayout moves that of the displayed layout. toggleAnimation
 * is set only during a slide and keeps a second one from starting.
 */
using KRT.Animations;
using KRT.Assets;
using KRT.Common;

namespace KRT.UI;

/// <summary>
/// The multiplayer bar, which shows both players' scores during a match. It sits on top of the toolbar and slides with it.
/// </summary>
public class KRTMultiplayerBarController : KRTMultiLayoutUI<KRTMultiplayerBarElements>, KRTIBarOnToolbar
{
    public const float TOGGLE_ANIMATION_DURATION = 0.25f, TOGGLE_ANIMATION_DELAY = 0;

    private const float TABLET_FONT_SIZE = 40, TABLET_MAX_WIDTH = 450, PHONE_FONT_SIZE = 75, PHONE_MAX_WIDTH = 400;

    private KRTNativeTextAtlas? nameAtlas;
    private KRTTweenerBase? toggleAnimation;
    private KRTAsset<Sprite>? playerAvatarAsset, opponentAvatarAsset;

    public bool isToolbarShowing { get; private set; } = true;

    /// <summary>
    /// How far down the bar moves when the toolbar hides. At 0 it stays in place.
    /// </summary>
    public float toggleTravelDistance { get; set; }

    /// <summary>While true, the opponent's points fire no particles.</summary>
    public bool isForfeitMessageBoxShowing { get; set; }

    public override void HandleScreenSizeChanged(KRTLayout argNewLayout)
    {
        // A slide moves only the layout that was displayed when it began, so the layout displayed
        // now has to be placed to match isToolbarShowing.
        base.HandleScreenSizeChanged(argNewLayout);
        PlaceLayout();
    }

    public void UpdatePlayerNames(string argFirst, string argSecond) => UpdatePlayerNameImages(argFirst, argSecond);

    /// <summary>Renders the names to an atlas, which supports any script. If that fails, the labels show them instead.</summary>
    public virtual void UpdatePlayerNameImages(string argFirst, string argSecond)
    {
        // An atlas that already holds both names is reused without rendering again.
        if (nameAtlas is not null && nameAtlas.ContainsSprite(argFirst) && nameAtlas.ContainsSprite(argSecond))
        {
            ShowNames(nameAtlas);
            return;
        }
        // Until the callback below runs, the names are empty and there is no atlas.
        CleanUpNames();
        (float fontSize, float maxWidth) =
            KRTUtil.IsDeviceTablet() ? (TABLET_FONT_SIZE, TABLET_MAX_WIDTH) : (PHONE_FONT_SIZE, PHONE_MAX_WIDTH);
        KRTNativeTextHandler.RenderTextToAtlas([argFirst, argSecond], fontSize, maxWidth, atlas =>
        {
            // A failed render stores null, so the next call with the same names tries again.
            nameAtlas = atlas;
            if (atlas is null)
                UpdatePlayerNameLabels(argFirst, argSecond);
            else
                ShowNames(atlas);
        });

        // Both lookups should succeed, since the atlas was either checked for the two names or
        // rendered from them.
        void ShowNames(KRTNativeTextAtlas atlas) => ForEachLayout(e => e.UpdatePlayerNameImages(atlas[argFirst]!, atlas[argSecond]!));
    }

    public virtual void UpdatePlayerNameLabels(string argFirst, string argSecond) =>
        ForEachLayout(e => e.UpdatePlayerNameLabels(argFirst, argSecond));

    public void UpdatePlayerScores(
        int argFirst, int argSecond, float argFirstFill, Color argFirstColor, float argSecondFill, Color argSecondColor) =>
        ForEachLayout(e => e.UpdateScores(argFirst, argSecond, argFirstFill, argFirstColor, argSecondFill, argSecondColor));

    public void UpdatePlayerAvatars(KRTAvatarDefinition? argFirst, KRTAvatarDefinition? argSecond)
    {
        // Unload first: the assignments below overwrite the only references kept here to the old
        // assets.
        CleanUpAvatarAssetBundles();
        playerAvatarAsset = argFirst?.LoadDefaultAsset<Sprite>();
        opponentAvatarAsset = argSecond?.LoadDefaultAsset<Sprite>();
        ForEachLayout(e => e.UpdatePlayerAvatars(playerAvatarAsset?.asset, opponentAvatarAsset?.asset));
    }

    public void FireParticles(bool argLeft, bool argRight)
    {
        if (KRTMultiplayerManager.instance.ShowAllAnimations())
            ForEachLayout(e => e.FireParticles(argLeft, argRight));
    }

    public void FireCenterParticles()
    {
        if (KRTMultiplayerManager.instance.ShowAllAnimations())
            ForEachLayout(static e => e.FireCenterParticles());
    }

    /// <summary>
    /// This does not depend on ShowAllAnimations, so running particles can be stopped even when new
    /// ones may not start.
    /// </summary>
    public void StopParticles() => ForEachLayout(static e => e.StopParticles());

    public float GetHeight() => currentlyDisplayedElement.GetHeight();

    public float GetToolbarOffset() => currentlyDisplayedElement.offsetFromTopOfToolbar;

    public float GetReservedHeight() => GetHeight() + GetToolbarOffset();

    /// <summary>
    /// With a toolbar height of 100 and an offset of 20, the bar stands at 120.
    /// </summary>
    public void StandOnToolbar(float argToolbarHeight) => Rect.AnchoredPosition = new Vector2(0, argToolbarHeight + GetToolbarOffset());

    public void FollowToolbar(bool argToolbarShowing) => ToggleMultiplayerBar(argToolbarShowing, argOnCompleted: null);

    public virtual bool CanToggleMultiplayerBar() => toggleAnimation is null;

    /// <summary>Slides the bar along with the toolbar. A call during a slide does nothing, and its callback never runs.</summary>
    public virtual void ToggleMultiplayerBar(bool argToolbarShowing, Action? argOnCompleted)
    {
        if (!CanToggleMultiplayerBar())
            return;
        // Set before the tween is made, because GetLayoutHeight reads it for the target. With a
        // travel distance of 200, hiding slides to -200 and showing slides to 0.
        isToolbarShowing = argToolbarShowing;
        RectTransform bar = currentlyDisplayedElement.Rect;
        toggleAnimation = KRTAnchoredPositionTweener.GetPooledTween(
            bar.AnchoredPosition, bar.AnchoredPosition with { Y = GetLayoutHeight() }, bar,
            TOGGLE_ANIMATION_DURATION, TOGGLE_ANIMATION_DELAY,
            KRTTweenerBase.TweenEasing.IOSEaseInOut, () =>
            {
                // Cleared before the callback, so that the callback can start the next slide.
                toggleAnimation = null;
                argOnCompleted?.Invoke();
            });
        toggleAnimation.Start();
    }

    public void CleanupBar()
    {
        // The layouts let go of the avatar sprites before the assets behind them are unloaded.
        ForEachLayout(static e => e.UpdatePlayerAvatars(null, null));
        CleanUpNames();
        CleanUpAvatarAssetBundles();
    }

    public void CleanUpAvatarAssetBundles()
    {
        playerAvatarAsset?.Unload();
        opponentAvatarAsset?.Unload();
        playerAvatarAsset = opponentAvatarAsset = null;
    }

    protected override void OnDestroy()
    {
        // Releases the resources without updating the layouts. After CleanupBar the fields are
        // null and there is nothing left to release.
        nameAtlas?.Dispose();
        CleanUpAvatarAssetBundles();
        base.OnDestroy();
    }

    private void CleanUpNames()
    {
        // Emptying the labels comes before disposing of the atlas whose sprites the layouts may be
        // showing.
        UpdatePlayerNameLabels("", "");
        nameAtlas?.Dispose();
        nameAtlas = null;
    }

    private float GetLayoutHeight() => isToolbarShowing ? 0 : -toggleTravelDistance;

    private void PlaceLayout()
    {
        RectTransform bar = currentlyDisplayedElement.Rect;
        bar.AnchoredPosition = bar.AnchoredPosition with { Y = GetLayoutHeight() };
    }
}
