/*
 * Puts a promo button at the top of a play menu and removes it again. Attaching picks a template
 * by layout, creates the button, records it in activeInstances and fills it from currentPromo.
 * Detaching destroys the recorded buttons, whatever their layout. The click and impression events
 * go through KRTCrossPromoManager with the links of the promo that is current at that moment.
 */
using KRT.Common;
using KRT.Core;
using KRT.UI;

namespace KRT.CrossPromotion;

/// <summary>
/// Adds a cross-promotion button at the top of the play menu. It is dormant: the menu checks <see cref="FeatureIsSupported"/>, which is
/// false.
/// </summary>
public class KRTCrossPromoPlayMenuManager : KRTSingletonManagerBehaviour<KRTCrossPromoPlayMenuManager>
{
    private readonly List<KRTCrossPromoPlayMenuButtonUI> activeInstances = [];

    /// <summary>The first template that matches the menu's layout is used.</summary>
    public List<Template> layoutTemplates = [];

    /// <summary>
    /// Guards both attaching and detaching, so it must still be true when the buttons are to be
    /// removed. It is independent of the static FeatureIsSupported.
    /// </summary>
    public bool featureSupported;

    /// <summary>
    /// Read when a button is attached. Setting it later does not refresh existing buttons; call
    /// UpdatePromotionUI for that.
    /// </summary>
    public KRTCrossPromoPlayMenuButtonPromo? currentPromo { get; set; }

    public static bool FeatureIsSupported => false;

    protected override void OnCreate()
    {
        base.OnCreate();
        // The stock template is loaded just when none was configured, so a configured list is kept
        // whole.
        if (layoutTemplates.Count == 0)
            layoutTemplates = [Content.Load<Template>("screens/play-menu-promotion")!];
    }

    public virtual bool ReadyToShowPromotion() => true;

    public void AttachCrossPromoButtonIfNeeded(KRTLayout layout, SceneObject buttonParent)
    {
        // A layout without a matching template gets no button.
        if (!featureSupported || !ReadyToShowPromotion() || GetTemplateForLayoutType(layout) is not { } template)
            return;
        KRTCrossPromoPlayMenuButtonUI button = template.Create<KRTCrossPromoPlayMenuButtonUI>(buttonParent);
        // Stores the template's layout, not the requested one, so IsCrossPromoButtonActive matches
        // by the same rule that chose the template.
        button.layout = KRTLayout.For(template.Case);
        // Index 0 places the button before its siblings.
        button.Object.Index = 0;
        activeInstances.Add(button);
        UpdatePromotionUI(button);
    }

    public void DetachCrossPromoButton()
    {
        if (!featureSupported)
            return;
        foreach (KRTCrossPromoPlayMenuButtonUI button in activeInstances)
            button.Object.Destroy();
        activeInstances.Clear();
    }

    public bool IsCrossPromoButtonActive(KRTLayout layout) => activeInstances.Exists(button => KRTLayout.IsMatch(button.layout, layout));

    public Template? GetTemplateForLayoutType(KRTLayout layout) =>
        layoutTemplates.Find(template => KRTLayout.IsMatch(KRTLayout.For(template.Case), layout));

    /// <summary>
    /// Copies just the values that the promo sets. A null value or empty text keeps what the button
    /// already shows, whether from its template or from an earlier promo.
    /// </summary>
    public virtual void UpdatePromotionUI(KRTCrossPromoPlayMenuButtonUI button)
    {
        if (currentPromo is not { } promo)
            return;
        if (promo.appIcon is { } icon)
            button.SetAppIcon(icon);
        if (promo.mainText.Length > 0)
            button.SetMainText(promo.mainText);
        if (promo.backgroundColor is { } background)
            button.SetBackgroundColor(background);
        if (promo.downloadButtonColor is { } download)
            button.SetDownloadButtonColor(download);
        if (promo.secondaryIcon is { } secondary)
            button.SetSecondaryIcon(secondary);
        if (promo.clickAction is { } action)
            button.SetClickAction(action);
    }

    public void TrySendBLXClickEvent() => Send(currentPromo?.blxClickLinkAndroid);

    public void TrySendBLXImpressionEvent() => Send(currentPromo?.blxImpressionLinkAndroid);

    public override void DoFirstUpdate() { }

    public override void DoUpdate(KRTTimeVals argTimeVals) { }

    public override void LoadMyData(KRTIStorageReader argReader) { }

    public override void SaveMyData(KRTIStorageWriter argWriter) { }

    /// <summary>
    /// A missing promo is passed on as an empty link, and without a manager nothing is sent.
    /// </summary>
    private static void Send(string? link) => KRTCrossPromoManager.instance?.TryPopulateAndSendHardcodedBLXLink(link ?? "");
}
