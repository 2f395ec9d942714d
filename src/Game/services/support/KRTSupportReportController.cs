/*
 * Shows a view with a button that copies a finished report to the clipboard. Show creates the view
 * from its template, wires the buttons of each layout and hands it to the UI manager. Closing, by
 * button or back key, goes through the manager, and the object is destroyed in ViewWasDismissed.
 */
using KRT.Localization;
using KRT.UI;

namespace KRT.CustomerService;

/// <summary>Offers the support report for the player to copy when there is no support address. It is destroyed when dismissed.</summary>
public class KRTSupportReportController : KRTMultiLayoutUI<KRTSupportReportElements>, KRTIDimmableView
{
    public KRTBackgroundDimmer _dimmer = null!;

    public virtual KRTBackgroundDimmer? dimmer => _dimmer;

    public static void Show(string report)
    {
        KRTUIManager ui = KRTUIManager.instance;
        KRTSupportReportController view =
            ui.InstantiateMultiLayoutUI<KRTSupportReportController>(Content.Load<Template>("screens/support-report")!);
        // Each layout has its own buttons, so they are wired one by one, before the view is shown.
        view.ForEachLayout(element =>
        {
            element.closeButton.Clicked.Set(view.Dismiss);
            element.copyButton.label.Text = KRTLocalization.Get(LocKey.KRT.SUPPORT_REPORT_COPY);
            element.copyButton.Clicked.Set(() => view.Copy(report));
        });
        ui.ShowView(view);
    }

    public virtual bool HandleBackButtonPressed()
    {
        Dismiss();
        return true;
    }

    public virtual void ViewWasDismissed() => Object.Destroy();

    private void Dismiss() => KRTUIManager.instance.DismissView(this);

    private void Copy(string report)
    {
        Engine.Host.Platform.CopyText(report);
        // Relabels the button in each layout, so the confirmation remains if another layout is
        // displayed.
        ForEachLayout(static element => element.copyButton.label.Text = KRTLocalization.Get(LocKey.KRT.SUPPORT_REPORT_COPIED));
    }
}
