/*
 * Creates headers from layout templates, tracks them in activeInstances and keeps the tabs at one
 * location in step. AttachPlayMenuHeaderButtonIfNeeded picks a template, builds the header with
 * defaultConfig, records it and then wires its tabs. A location string groups headers, and several
 * may share one because each layout can have its own. A click ends in OnButtonClick, which moves
 * the selection in all headers at that location. The configuration and templates must be set
 * before a header is attached.
 */
using KRT.Common;
using KRT.Core;

namespace KRT.UI;

/// <summary>
/// Manages the play menu header: a row of tabs above the menu's buttons. By default a tab only changes its appearance. A game that wants
/// tabs derives from this class, gives them actions in <see cref="ConfigureSpecificButton"/> and sets <see cref="featureSupported"/>.
/// </summary>
public class KRTPlayMenuHeaderManager : KRTSingletonManagerBehaviour<KRTPlayMenuHeaderManager>
{
    public const string PLAY_MENU_HEADER = "PlayMenuHeader";

    /// <summary>
    /// Holds the attached headers in the order of attachment. Lookups by location search this list,
    /// so a header that is not in it gets no listeners and no updates.
    /// </summary>
    private readonly List<KRTPlayMenuHeaderElements> activeInstances = [];

    public bool featureSupported;

    /// <summary>One header template for each layout.</summary>
    public List<Template> layoutTemplates = [];

    public KRTPlayMenuHeaderConfigData defaultConfig = new();

    /// <summary>
    /// Also false while there is no manager instance, so callers need no null check of their own.
    /// </summary>
    public static bool FeatureIsSupported => instance is { featureSupported: true };

    public override void DoFirstUpdate() { }

    public override void DoUpdate(KRTTimeVals argTimeVals) { }

    public override void LoadMyData(KRTIStorageReader argReader) { }

    public override void SaveMyData(KRTIStorageWriter argWriter) { }

    /// <summary>Creates the header for a layout. Returns null when the feature is off or the layout has no template.</summary>
    public KRTPlayMenuHeaderElements? AttachPlayMenuHeaderButtonIfNeeded(KRTLayout argLayout, SceneObject argParent, string argLocation)
    {
        if (!featureSupported || GetTemplateForLayoutType(argLayout) is not { } template)
            return null;
        KRTPlayMenuHeaderElements header = CreateAndInitializePlayMenuHeaderInstance(argParent, template, argLocation);
        // Must come before the next call, which finds the new header through this list.
        activeInstances.Add(header);
        // Wires all headers at the location again, not just the new one. Without the Clear in that
        // method, older tabs would react to a click more than once.
        ConfigureAllHeaderSpecificButtons(argLocation);
        return header;
    }

    public void DetachPlayMenuHeader(string argLocation)
    {
        // GetExistingHeaders returns a new list, so removing entries from activeInstances inside
        // the loop does not disturb it.
        foreach (KRTPlayMenuHeaderElements header in GetExistingHeaders(argLocation))
            DetachPlayMenuHeader(header);
    }

    public void DetachPlayMenuHeader(KRTPlayMenuHeaderElements? argHeader)
    {
        if (!featureSupported || argHeader is null)
            return;
        argHeader.Object.Destroy();
        activeInstances.Remove(argHeader);
    }

    public void DetachAllPlayMenuHeaders()
    {
        // Loops over a copy, because each detach removes an entry from activeInstances and
        // changing a list during its own foreach throws.
        foreach (KRTPlayMenuHeaderElements header in activeInstances.ToArray())
            DetachPlayMenuHeader(header);
    }

    public void SetAllButtonArrowPos(bool argHideUntilPlaced)
    {
        foreach (KRTPlayMenuHeaderElements header in activeInstances)
            header.UpdateAllButtonArrowPositions(argHideUntilPlaced);
    }

    /// <summary>
    /// Affects only the header attached earliest at the location; does nothing when there is none.
    /// </summary>
    public void SetAllButtonSelected(bool argSelected, string argLocation) =>
        GetFirstExistingHeader(argLocation)?.SetAllButtonSelected(argSelected);

    /// <summary>
    /// Like SetAllButtonSelected, reaches only the first header, and ignores an unknown name
    /// silently. ConfigureButtonsSelectedByName reaches each header at the location and logs an
    /// error for each one that lacks the name.
    /// </summary>
    public void SetButtonSelected(string argName, bool argSelected, string argLocation) =>
        GetFirstExistingHeader(argLocation)?.GetSpecificButton(argName)?.SetButtonSelected(argSelected);

    public void ConfigureButtonsSelectedByName(string argName, string argLocation, bool argSelected)
    {
        foreach (KRTPlayMenuHeaderElements header in GetExistingHeaders(argLocation))
            header.SetButtonSelected(argName, argSelected);
    }

    public void SetButtonBadgeShowing(string argName, bool argShow, string argLocation)
    {
        foreach (KRTPlayMenuHeaderElements header in GetExistingHeaders(argLocation))
            header.SetButtonBadgeShowing(argName, argShow);
    }

    /// <summary>
    /// Headers without such a tab are left out, so the list may be shorter than the number of
    /// headers, or empty.
    /// </summary>
    public List<KRTPlayMenuHeaderButton> GetButtonsByName(string argName, string argLocation) =>
        [.. GetExistingHeaders(argLocation).Select(h => h.GetSpecificButton(argName)).OfType<KRTPlayMenuHeaderButton>()];

    public List<KRTPlayMenuHeaderElements> GetExistingHeaders(string argLocation) =>
        activeInstances.FindAll(h => h.attachLocation == argLocation);

    public KRTPlayMenuHeaderElements? GetFirstExistingHeader(string argLocation) =>
        activeInstances.Find(h => h.attachLocation == argLocation);

    /// <summary>
    /// Looks at layouts only, whatever the location.
    /// </summary>
    public bool IsPlayMenuHeaderActive(KRTLayout argLayout) => activeInstances.Exists(h => KRTLayout.IsMatch(h.layoutType, argLayout));

    /// <summary>
    /// The first matching template wins, so list order matters if several match. Null means that no
    /// header is created for this layout.
    /// </summary>
    public Template? GetTemplateForLayoutType(KRTLayout argLayout) =>
        layoutTemplates.Find(t => KRTLayout.IsMatch(KRTLayout.For(t.Case), argLayout));

    /// <summary>Replaces the listeners of all tabs at a location, so that repeated calls do not add duplicates.</summary>
    public void ConfigureAllHeaderSpecificButtons(string argLocation)
    {
        foreach (KRTPlayMenuHeaderElements header in GetExistingHeaders(argLocation))
        {
            foreach (KRTPlayMenuButtonHeaderData data in header.configData.headerButtonsData)
            {
                if (header.GetSpecificButton(data.buttonName) is not { } tab)
                    continue;
                // Removes every listener of the button, including any added elsewhere. Listeners
                // that must survive belong in ConfigureSpecificButton, which runs after this on
                // each pass.
                tab.button.Clicked.Clear();
                ConfigureSpecificButton(data, tab, argLocation);
                tab.button.Clicked.Add(() => OnButtonClick(data, tab, argLocation));
            }
        }
    }

    protected virtual KRTPlayMenuHeaderElements CreateAndInitializePlayMenuHeaderInstance(
        SceneObject argParent, Template argTemplate, string argLocation)
    {
        KRTPlayMenuHeaderElements header = argTemplate.Create<KRTPlayMenuHeaderElements>(argParent);
        // Set from the template, because IsPlayMenuHeaderActive compares this value with the
        // layout it is asked about.
        header.layoutType = KRTLayout.For(argTemplate.Case);
        header.Init(defaultConfig, argLocation);
        return header;
    }

    /// <summary>
    /// A click on the selected tab changes nothing. Otherwise all tabs are cleared before the
    /// clicked one is set: with "Easy" selected, a click on "Vegas" leaves only "Vegas" selected,
    /// in each header at the location.
    /// </summary>
    protected virtual void OnButtonClick(KRTPlayMenuButtonHeaderData argData, KRTPlayMenuHeaderButton argButton, string argLocation)
    {
        if (argButton.isSelected)
            return;
        // Each layout of the menu has a header, and the first one may be hidden.
        foreach (KRTPlayMenuHeaderElements header in GetExistingHeaders(argLocation))
            header.SetAllButtonSelected(false);
        ConfigureButtonsSelectedByName(argData.buttonName, argLocation, argSelected: true);
    }

    protected virtual void ConfigureSpecificButton(
        KRTPlayMenuButtonHeaderData argData, KRTPlayMenuHeaderButton argButton, string argLocation)
    { }
}
