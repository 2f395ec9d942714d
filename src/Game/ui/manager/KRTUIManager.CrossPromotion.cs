using KRT.CrossPromotion;

namespace KRT.UI;

// Room for the maker's other games. Without a manager for them there is none.
public abstract partial class KRTUIManager
{
    public KRTCrossPromoResultScreenTray? resultsScreenCrossPromoTray { get; set; }

    /// <summary>How large the pictures of the toolbar's tray are, in pixels.</summary>
    public Vector2 GetCrossPromoTrayImagePixelSize() => UIToScreenSpace(toolBar!.GetCrossPromoTrayImageSize(supportedLayouts.device));

    /// <summary>The same for the results screen.</summary>
    public Vector2 GetCrossPromoResultsImagePixelSize()
    {
        // Without Init the screen makes none of its variants.
        KRTResultsController results = Content.Load<Template>("screens/results")!.Create<KRTResultsController>(uiRoot.Object);
        Vector2 size = results.GetResultsPromoImageSize(supportedLayouts.device);
        results.Object.Destroy();
        return UIToScreenSpace(size);
    }

    private void CreateResultsScreenCrossPromoTray()
    {
        if (KRTCrossPromoManager.instance is null)
            return;
        resultsScreenCrossPromoTray =
            templateDefs.resultsScreenCrossPromoTrayPath.LoadFromResources()!.Create<KRTCrossPromoResultScreenTray>(uiRoot.Object);
        resultsScreenCrossPromoTray.SetupCrossPromoTray(keepToolbarTags: false, null);
    }
}
