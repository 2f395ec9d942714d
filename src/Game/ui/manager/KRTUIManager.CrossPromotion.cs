using KRT.CrossPromotion;

namespace KRT.UI;

// The cross-promotion trays. They exist only if there is a cross-promotion manager.
public abstract partial class KRTUIManager
{
    public KRTCrossPromoResultScreenTray? resultsScreenCrossPromoTray { get; set; }

    /// <summary>The size of the images in the toolbar's tray, in pixels.</summary>
    public Vector2 GetCrossPromoTrayImagePixelSize() => UIToScreenSpace(toolBar!.GetCrossPromoTrayImageSize(supportedLayouts.device));

    /// <summary>The size of the images in the results screen's tray, in pixels.</summary>
    public Vector2 GetCrossPromoResultsImagePixelSize()
    {
        // Init is skipped, so that the view creates none of its variants.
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
