using KRT.Audio;
using KRT.Common;
using KRT.CrossPromotion;

namespace KRT.UI;

// The cross-promotion tray behind "more games". It is created only when games are promoted; without it these methods do nothing.
public partial class KRTToolbarController
{
    /// <summary>Triggered when the tray is toggled. The argument says whether it was open before.</summary>
    public KRTEvent<bool> onCrossPromoTrayToggled { get; set; } = new();

    /// <summary>Returns the size of the tray's images; zero for a device that has no toolbar layout.</summary>
    public Vector2 GetCrossPromoTrayImageSize(KRTLayout.LayoutDevices argDevice) =>
        layoutTemplates.Exists(t => KRTLayout.For(t.Case).IsDeviceMatch(argDevice))
            ? KRTCrossPromoButton.GetCrossPromoImageSize()
            : default;

    /// <param name="argScrolling">True for a tray that scrolls through many games, false for a plain tray with a few.</param>
    public void SetupCrossPromoTray(bool argScrolling)
    {
        if (KRTCrossPromoManager.instance is not { } promotions)
            return;
        ForEachLayout(e => e.SetupCrossPromoTray(argScrolling, ForceAllCrossPromoTraysClosed));
        promotions.CrossPromoAdReady -= BadgeMoreGamesButtonIfNeeded;
        promotions.CrossPromoAdReady += BadgeMoreGamesButtonIfNeeded;
    }

    public void ToggleCrossPromoTray()
    {
        if (currentlyDisplayedElement.crossPromoTray is not { } shown)
            return;
        bool wasOpen = shown.IsTrayOpen();
        PlayWindowSound(isOpening: !wasOpen);
        ForEachLayout(static e => e.crossPromoTray!.ToggleCrossPromoTray(TOGGLE_ANIMATION_DURATION));
        onCrossPromoTrayToggled.Trigger(wasOpen);
    }

    public void ForceAllCrossPromoTraysClosed()
    {
        if (!IsCrossPromoTrayOpen())
            return;
        PlayWindowSound(isOpening: false);
        ForEachLayout(static e => e.crossPromoTray!.ForceCrossPromoTrayClosed());
    }

    public bool IsCrossPromoTrayOpen() => AnyLayout(static e => e.IsCrossPromoTrayOpen());

    public bool IsCrossPromoTrayReady() => AnyLayout(static e => e.IsCrossPromoTrayReady());

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        base.DoUpdate(argTimeVals);
        currentlyDisplayedElement.crossPromoTray?.DoUpdate(argTimeVals);
    }

    // Loops by index: an enumerator would allocate in every frame that calls this.
    private bool AnyLayout(Predicate<KRTToolbarElements> test)
    {
        for (int i = 0; i < GetInstancedLayouts.Count; i++)
        {
            if (test(GetInstancedLayouts[i]))
                return true;
        }
        return false;
    }

    private void BadgeMoreGamesButtonIfNeeded(string tag)
    {
        if (KRTCrossPromoManager.instance?.ShouldBadgeCrossPromoTray() != true)
            return;
        ForEachLayout(static e =>
        {
            if (e.IsCrossPromoTrayReady())
                e.AttachBadge(KRTToolbarButtons.MoreGames);
        });
    }

    private static void PlayWindowSound(bool isOpening)
    {
        KRTCoreAudioHooks sounds = KRTCoreAudioHooks.instance;
        (isOpening ? sounds.windowInSound : sounds.windowOutSound).PlayNullCheck();
    }
}
