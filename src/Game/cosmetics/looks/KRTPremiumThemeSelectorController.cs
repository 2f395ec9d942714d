using System.Globalization;
using KRT.Common;

namespace KRT.UI;

/// <summary>Offers whole sets of looks: the cloth, the faces and the backs with the number 1000 + t belong together.</summary>
public class KRTPremiumThemeSelectorController : KRTMultiLayoutUI<KRTPremiumThemeSelectorElements>, KRTIDimmableView
{
    public const int FIRST_THEME_ID = 1000;

    // Cloth, faces, backs.
    private const int ITEMS = 3;

    public KRTBackgroundDimmer dimmer = null!;

    /// <summary>-1 before the first choice.</summary>
    public int currSelectedThemeIndex { get; private set; } = -1;

    KRTBackgroundDimmer? KRTIDimmableView.dimmer => dimmer;

    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        KRTCustomizationOptions? options = KRTGameLogic.instance?.playCustomizationOptions;
        ForEachLayout(e =>
        {
            e.Init();
            e.SetCancelButtonCallback(DismissSelector);
            e.SetPreviewButtonCallback(OnPreviewButtonPressed);
            e.SetOnThemeSelectedCallback(SetSelectedTheme);
            for (int i = 0; i < e.GetNumThemeButtons(); i++)
            {
                int id = FIRST_THEME_ID + i;
                e.SetThemePicture(
                    i, options?.GetBackgroundForIdOrDefault(id), options?.GetCardFaceForIdOrDefault(id), options?.GetCardBackForIdOrDefault(id),
                    CountUsedItemsFromTheme(i) == ITEMS);
            }
        });
        // The set that already covers most of the table.
        SetSelectedTheme(Enumerable.Range(0, GetNumPremiumThemes()).MaxBy(CountUsedItemsFromTheme));
        Report("SubPremiumThemesClick");
    }

    public int GetNumPremiumThemes() => GetInstancedLayouts[0].GetNumThemeButtons();

    /// <summary>How much of a set lies on the table, from 0 to 3.</summary>
    public int CountUsedItemsFromTheme(int argTheme)
    {
        int id = FIRST_THEME_ID + argTheme;
        return KRTGameLogic.instance is not { } logic ? 0
            : new KRTResourceDefinition?[] { logic.CurrentBackground, logic.CurrentCardBack, logic.CurrentCardFace }.Count(d => d?.UniqueId == id);
    }

    public virtual void SetSelectedTheme(int argTheme)
    {
        if (argTheme == currSelectedThemeIndex)
            return;
        currSelectedThemeIndex = argTheme;
        ForEachLayout(e => e.SetSelectedTheme(argTheme));
    }

    public virtual void OnPreviewButtonPressed()
    {
        int theme = currSelectedThemeIndex, id = FIRST_THEME_ID + theme;
        KRTUIManager.instance.ShowCustomizePreviewer(
            KRTCustomizePreviewController.PreviewType.PremiumTheme, id, id, id,
            () => Report("SubPremiumThemesSet", new() { ["Theme"] = (theme + 1).ToString(CultureInfo.InvariantCulture) }));
        Report("SubPremiumThemesPreview");
    }

    public void DismissSelector() => KRTUIManager.instance.DismissView(this);

    public virtual void ViewWasDismissed() => Object.Destroy();

    public virtual bool HandleBackButtonPressed()
    {
        DismissSelector();
        return true;
    }

    private static void Report(string name, Dictionary<string, string>? parameters = null) =>
        KRTAnalyticsManager.instance?.LogEvent(AnalyticsServices.FlurryAndTD, name, parameters);
}
