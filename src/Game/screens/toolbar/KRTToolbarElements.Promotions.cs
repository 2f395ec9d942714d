/*
 * Creates and queries this layout's tray of promoted games. Until SetupCrossPromoTray has run
 * there is no tray, and both queries return false.
 */
using KRT.Assets;
using KRT.CrossPromotion;

namespace KRT.UI;

// This layout's cross-promotion tray behind "more games".
public partial class KRTToolbarElements
{
    public KRTStringBackedSceneObjectAsset crossPromoTrayTemplate = null!;
    public KRTStringBackedSceneObjectAsset crossPromoTrayScrollingTemplate = null!;

    /// <summary>Null when no games are promoted.</summary>
    public KRTCrossPromoTray? crossPromoTray { get; private set; }

    public void SetupCrossPromoTray(bool argScrolling, Action argCloseAll)
    {
        // Later calls keep the first tray, even if they ask for the other kind of scrolling or
        // pass another callback.
        if (crossPromoTray is not null)
            return;
        Template template = (argScrolling ? crossPromoTrayScrollingTemplate : crossPromoTrayTemplate).LoadFromResources()!;
        crossPromoTray = template.Create<KRTCrossPromoTray>(Object);
        crossPromoTray.Object.Index = 0;
        crossPromoTray.Init(argCloseAll);
    }

    public bool IsCrossPromoTrayOpen() => crossPromoTray?.IsTrayOpen() == true;

    public bool IsCrossPromoTrayReady() => crossPromoTray?.IsCrossPromoTrayReady() == true;
}
