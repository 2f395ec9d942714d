using KRT.CrossPromotion;

namespace KRT.UI;

// The tray of promoted games that this screen borrows. Where nothing is promoted there is none.
public partial class KRTResultsController
{
    private static KRTCrossPromoResultScreenTray? Tray => KRTUIManager.instance.resultsScreenCrossPromoTray.Live();

    /// <summary>Chooses how the tray opens.</summary>
    public virtual void SetTrayOpenAnimTypeSelector(Func<ResultsTrayOpenAnimType> argSelector) =>
        Tray?.SetTrayOpenAnimTypeSelector(_ => argSelector());

    private static void AttachPromotions()
    {
        if (Tray is { } tray && tray.IsResultScreenTrayReady())
            tray.AttachCrossPromoTray();
    }

    private static void OpenPromotions()
    {
        Tray?.UpdateTrayOpenedPosition(isAboveToolbar: false);
        Tray?.OpenCrossPromoTray(false);
    }
}
