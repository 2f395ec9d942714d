using KRT.CrossPromotion;

namespace KRT.UI;

// Room for the maker's other games. Without a manager for them there is none.
public abstract partial class KRTUIManager
{
    public KRTCrossPromoResultScreenTray? resultsScreenCrossPromoTray { get; set; }

    /// <summary>How large the pictures of the toolbar's tray are, in pixels.</summary>
    public Vector2 GetCrossPromoTrayImagePixelSize() => UIToScreenSpace(toolBar!.GetCrossPromoTrayImageSize(supportedLayouts.device));

    /// <summary>The same for the results screen.</summary>
    public Vector2 GetCrossPromoResultsImagePixelSize() => UIToScreenSpace(KRTResultsController.GetResultsPromoImageSize());

    private void CreateResultsScreenCrossPromoTray()
    {
        if (KRTCrossPromoManager.instance is null)
            return;
        resultsScreenCrossPromoTray =
            templateDefs.resultsScreenCrossPromoTrayPath.LoadFromResources()!.Create<KRTCrossPromoResultScreenTray>(uiRoot.Object);
        resultsScreenCrossPromoTray.SetupCrossPromoTray(false, null);
    }
}
