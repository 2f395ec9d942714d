/*
 * Lets the player pick a premium theme and opens the previewer for it. Init wires up each layout,
 * fills the theme buttons and preselects a theme; later taps come back through SetSelectedTheme,
 * which keeps the layouts showing the same choice. Themes are counted from 0, and adding
 * FIRST_THEME_ID gives the id shared by the three designs. Applying a theme is left to the
 * previewer, which gets a callback that only logs the event.
 */
using System.Globalization;
using KRT.Common;

namespace KRT.UI;

/// <summary>The premium theme selector. Theme t is the background, card face and card back with the id 1000 + t.</summary>
public class KRTPremiumThemeSelectorController : KRTMultiLayoutUI<KRTPremiumThemeSelectorElements>, KRTIDimmableView
{
    public const int FIRST_THEME_ID = 1000;

    // Background, card face and card back.
    private const int ITEMS = 3;

    public KRTBackgroundDimmer dimmer = null!;

    /// <summary>The selected theme; -1 before the first selection.</summary>
    public int currSelectedThemeIndex { get; private set; } = -1;

    KRTBackgroundDimmer? KRTIDimmableView.dimmer => dimmer;

    /// <summary>
    /// Preselects the lowest index when themes tie, so theme 0 if none is in use. At least one
    /// theme button is needed, because MaxBy throws on an empty range of integers.
    /// </summary>
    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        KRTCustomizationOptions? options = KRTGameLogic.instance.playCustomizationOptions;
        ForEachLayout(e =>
        {
            e.Init();
            e.SetCancelButtonCallback(DismissSelector);
            e.SetPreviewButtonCallback(OnPreviewButtonPressed);
            e.SetOnThemeSelectedCallback(SetSelectedTheme);
            for (int i = 0; i < e.GetNumThemeButtons(); i++)
            {
                // Button 2 stands for id 1002. The last argument below tells the layout whether
                // all three items of the theme are in use.
                int id = FIRST_THEME_ID + i;
                e.SetThemePicture(
                    i, options?.GetBackgroundForIdOrDefault(id), options?.GetCardFaceForIdOrDefault(id),
                    options?.GetCardBackForIdOrDefault(id),
                    CountUsedItemsFromTheme(i) == ITEMS);
            }
        });
        // Preselect the theme with the most items in use.
        SetSelectedTheme(Enumerable.Range(0, GetNumPremiumThemes()).MaxBy(CountUsedItemsFromTheme));
        Report("SubPremiumThemesClick");
    }

    /// <summary>
    /// The count of the first layout stands for all layouts, so they need the same number of theme
    /// buttons.
    /// </summary>
    public int GetNumPremiumThemes() => GetInstancedLayouts[0].GetNumThemeButtons();

    /// <summary>Returns how many of a theme's items are in use, from 0 to 3.</summary>
    public int CountUsedItemsFromTheme(int argTheme)
    {
        int id = FIRST_THEME_ID + argTheme;
        KRTGameLogic logic = KRTGameLogic.instance;
        // With background and card face 1002 but another card back, theme 2 counts 2. A missing
        // design matches no theme.
        return new KRTResourceDefinition?[] { logic.CurrentBackground, logic.CurrentCardBack, logic.CurrentCardFace }
            .Count(d => d?.UniqueId == id);
    }

    public virtual void SetSelectedTheme(int argTheme)
    {
        // The initial -1 differs from any valid index, so the first selection in Init gets past
        // this check.
        if (argTheme == currSelectedThemeIndex)
            return;
        currSelectedThemeIndex = argTheme;
        ForEachLayout(e => e.SetSelectedTheme(argTheme));
    }

    public virtual void OnPreviewButtonPressed()
    {
        // Copied to a local so that the callback reports the previewed theme even if the selection
        // changes later. Theme 2 has id 1002 and is reported as "3".
        int theme = currSelectedThemeIndex, id = FIRST_THEME_ID + theme;
        KRTUIManager.instance.ShowCustomizePreviewer(
            KRTCustomizePreviewController.PreviewType.PremiumTheme, id, id, id,
            () => Report("SubPremiumThemesSet", new() { ["Theme"] = (theme + 1).ToString(CultureInfo.InvariantCulture) }));
        Report("SubPremiumThemesPreview");
    }

    /// <summary>
    /// Only asks the UI manager to dismiss the view; the object is destroyed in ViewWasDismissed.
    /// </summary>
    public void DismissSelector() => KRTUIManager.instance.DismissView(this);

    public virtual void ViewWasDismissed() => Object.Destroy();

    public virtual bool HandleBackButtonPressed()
    {
        DismissSelector();
        return true;
    }

    private static void Report(string name, Dictionary<string, string>? parameters = null) =>
        KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.FlurryAndTD, name, parameters);
}
