using KRT.Audio;
using KRT.Common;
using KRT.CrossPromotion;

namespace KRT.UI;

// The tray behind "more games". It is only made where games are promoted; without it all of this does nothing.
public partial class KRTToolbarController
{
    private KRTCrossPromoTray? _promotions;

    /// <summary>The tray is toggled; the value says whether it was open.</summary>
    public KRTEvent<bool> onCrossPromoTrayToggled { get; set; } = new();

    /// <summary>How large the tray's pictures are; nothing on a device that the toolbar has no variant for.</summary>
    public Vector2 GetCrossPromoTrayImageSize(KRTLayout.LayoutDevices argDevice) =>
        layoutTemplates.Exists(t => KRTLayout.For(t.Case).IsDeviceMatch(argDevice))
            ? KRTCrossPromoButton.GetCrossPromoImageSize()
            : default;

    /// <param name="argScrolling">A tray that scrolls through many games, or a plain one for a few.</param>
    public void SetupCrossPromoTray(bool argScrolling)
    {
        if (KRTCrossPromoManager.instance is not { } promotions)
            return;
        if (_promotions is null)
        {
            string path = argScrolling ? "screens/toolbar-promotions" : "screens/toolbar-promotions-plain";
            _promotions = Content.Load<Template>(path)!.Create<KRTCrossPromoTray>(Object);
            _promotions.Object.Index = 0;
            _promotions.Init(ForceAllCrossPromoTraysClosed);
        }
        promotions.CrossPromoAdReady -= BadgeMoreGamesButtonIfNeeded;
        promotions.CrossPromoAdReady += BadgeMoreGamesButtonIfNeeded;
    }

    public void ToggleCrossPromoTray()
    {
        if (_promotions is not { } tray)
            return;
        bool wasOpen = tray.IsTrayOpen();
        PlayWindowSound(isOpening: !wasOpen);
        tray.ToggleCrossPromoTray(TOGGLE_ANIMATION_DURATION);
        onCrossPromoTrayToggled.Trigger(wasOpen);
    }

    public void ForceAllCrossPromoTraysClosed()
    {
        if (!IsCrossPromoTrayOpen())
            return;
        PlayWindowSound(isOpening: false);
        _promotions!.ForceCrossPromoTrayClosed();
    }

    public bool IsCrossPromoTrayOpen() => _promotions?.IsTrayOpen() == true;

    public bool IsCrossPromoTrayReady() => _promotions?.IsCrossPromoTrayReady() == true;

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        base.DoUpdate(argTimeVals);
        _promotions?.DoUpdate(argTimeVals);
    }

    private void BadgeMoreGamesButtonIfNeeded(string tag)
    {
        if (IsCrossPromoTrayReady() && KRTCrossPromoManager.instance?.ShouldBadgeCrossPromoTray() == true)
            AttachBadgeToMoreGames();
    }

    private static void PlayWindowSound(bool isOpening)
    {
        if (KRTCoreAudioHooks.instance is { } sounds)
            (isOpening ? sounds.windowInSound : sounds.windowOutSound).PlayNullCheck();
    }
}
