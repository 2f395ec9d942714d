/*
 * Drives every layout of the special event popup at once: most setters forward their value through
 * ForEachLayout, so that all layouts show the same content. The controller itself holds the two
 * loaded sprites, the countdown and the frame rate blocker. ViewWasShown registers the blocker and
 * starts the map animations, and DoUpdate then advances the countdown. ViewWasDismissed removes
 * the blocker and destroys the object, and OnDestroy unloads the sprites.
 */
using KRT.Assets;
using KRT.Common;
using KRT.SpecialEvents;

namespace KRT.UI;

/// <summary>
/// The popup for special events (journeys, to the player): coming soon, new event, progress, souvenir or next event. Only its buttons
/// dismiss it, and it is destroyed afterwards.
/// </summary>
public partial class KRTSpecialEventsController : KRTMultiLayoutUI<KRTSpecialEventsElements>, KRTIDimmableView
{
    public enum SpecialEventsPopUpType { ComingSoon, NewEvent, ActiveEvent, Souvenir, NextEvent, NextEventInfo }

    private KRTEventCountdown? countdown;
    private bool blockFrameRateLimiter;
    private KRTAsset<Sprite>? souvenirCardBackImageAsset, iconImageAsset;

    public KRTBackgroundDimmer bgDim = null!;
    public KRTMessageBoxButtonStyleData buttonStyleData = null!;

    public SpecialEventsPopUpType popUpType { get; private set; }

    public virtual KRTBackgroundDimmer? dimmer => bgDim;

    public virtual bool HandleBackButtonPressed() => false;

    public virtual void ViewWasShown()
    {
        KRTGameManagerBase.instance.AddFrameRateLimiterBlocker(SpecialEventsFrameRateBlocker);
        ForEachLayout(static e => e.PlaySpecialEventMapAnimations());
    }

    public virtual void ViewWasDismissed()
    {
        // The same method of the same instance gives a delegate equal to the one added in
        // ViewWasShown. A lambda written in each place would not compare equal.
        KRTGameManagerBase.instance.RemoveFrameRateLimiterBlocker(SpecialEventsFrameRateBlocker);
        Object.Destroy();
    }

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        base.DoUpdate(argTimeVals);
        countdown?.Advance(argTimeVals.deltaRealTime);
    }

    public void SetTitle(string text) => ForEachLayout(e => e.SetTitle(text));

    public void SetBodyText(string text) => ForEachLayout(e => e.SetBodyText(text));

    public void SetButton1(string text, Action? action) => ForEachLayout(e => e.SetButton1(text, action));

    public void SetButton2(string text, Action? action) => ForEachLayout(e => e.SetButton2(text, action));

    public void SetButton2Active(bool active) => ForEachLayout(e => e.SetButton2Active(active));

    /// <summary>
    /// The style is looked up per layout, because styleForColor also takes whether the layout is
    /// for a tablet.
    /// </summary>
    public void SetButton1Color(KRTMessageBoxController.ButtonColor color) => ForEachLayout(e =>
        e.SetButton1Style(buttonStyleData.styleForColor(color, e.layoutType.IsDeviceMatch(KRTLayout.LayoutDevices.Tablet))));

    public void SetTimeLeftActive(bool active) => ForEachLayout(e => e.SetTimeLeftActive(active));

    public void SetIconImage(string path)
    {
        // The field holds one handle at a time, so the old one is unloaded before it is
        // overwritten and can no longer be reached.
        iconImageAsset.UnloadSafely();
        iconImageAsset = LoadImageAsset(path);
        ForEachLayout(e => e.SetIconImage(iconImageAsset?.asset));
    }

    /// <summary>Shows the card back that the special event unlocks.</summary>
    public void SetSouvenirCardBackImages(KRTSpecialEventDefinition definition)
    {
        souvenirCardBackImageAsset.UnloadSafely();
        souvenirCardBackImageAsset = definition.souvenirRewardImage?.LoadDefaultAsset<Sprite>();
        // Fails both when the definition has no reward image and when the load gives no sprite.
        // The layouts are then left as they are.
        if (souvenirCardBackImageAsset?.asset is { } picture)
            ForEachLayout(e => e.SetSouvenirCardBackImages(picture));
        else
            KRTLogger.LogErrorFormat("Souvenir Card Back image could not be loaded: {0}", definition.souvenirReward);
    }

    protected override void OnDestroy()
    {
        iconImageAsset.UnloadSafely();
        souvenirCardBackImageAsset.UnloadSafely();
        base.OnDestroy();
    }

    /// <summary>
    /// Checks IsAlive first, so a delegate that is still registered after the popup is destroyed
    /// reports false.
    /// </summary>
    private bool SpecialEventsFrameRateBlocker() => IsAlive && blockFrameRateLimiter;

    private static KRTAsset<Sprite>? LoadImageAsset(string path) => KRTResourcesAssetLoader.LoadAsset<Sprite>(path);
}
