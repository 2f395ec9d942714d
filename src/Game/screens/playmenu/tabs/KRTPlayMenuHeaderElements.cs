/*
 * Builds a row of tabs from a configuration and passes later changes on to them. Init creates a
 * tab and an arrow for each data entry, in list order, then fits the area to the tabs' summed
 * width and colours the arrows. Callers address a tab by its buttonName, which GetSpecificButton
 * resolves. Arrows live under their own parent, so they are placed again whenever the header is
 * enabled.
 */
using KRT.Common;

namespace KRT.UI;

/// <summary>The play menu header (a row of tabs) for one layout.</summary>
public class KRTPlayMenuHeaderElements : Component, KRTIMultiLayoutElement
{
    private readonly List<KRTPlayMenuHeaderButton> playMenuHeaderButtons = [];

    public Template buttonTemplate = null!;
    public RectTransform buttonParent = null!;

    /// <summary>Resized to the total width of the tabs.</summary>
    public RectTransform buttonAreaConstraint = null!;

    public RectTransform arrowParent = null!;
    public Template arrow = null!;
    public Image backgroundImage = null!;

    public string attachLocation { get; private set; } = "";

    public KRTPlayMenuHeaderConfigData configData { get; private set; } = new();

    public virtual KRTLayout layoutType { get; set; } = new();

    /// <summary>
    /// Appends to the tab list without clearing it, so it is meant to run once per instance. The
    /// configuration is kept by reference, and the manager reads it again when it attaches
    /// listeners.
    /// </summary>
    public void Init(KRTPlayMenuHeaderConfigData argConfig, string argLocation)
    {
        configData = argConfig;
        attachLocation = argLocation;
        backgroundImage.Color = argConfig.backgroundColor;
        foreach (KRTPlayMenuButtonHeaderData data in argConfig.headerButtonsData)
        {
            KRTPlayMenuHeaderButton tab = buttonTemplate.Create<KRTPlayMenuHeaderButton>(buttonParent.Object);
            SceneObject tabArrow = arrow.Create(arrowParent.Object);
            // Starts hidden; the tab's Init below shows it again if the tab is initially selected.
            tabArrow.Active = false;
            playMenuHeaderButtons.Add(tab);
            tab.Init(data, tabArrow, argConfig.backgroundColor, argConfig.uiMatchingColor);
            // The arrow is not hidden here while it waits for its position, unlike in OnEnable.
            tab.UpdateArrowPosition(false);
        }
        // Use the preferred widths: the tabs have no size before the layout pass.
        buttonAreaConstraint.SetWidth(playMenuHeaderButtons.Sum(static tab => tab.Object.Get<LayoutElement>()!.PreferredWidth));
        SetColorOfAllArrows(argConfig.uiMatchingColor);
    }

    public void UpdateAllButtonArrowPositions(bool argHideUntilPlaced)
    {
        foreach (KRTPlayMenuHeaderButton tab in playMenuHeaderButtons)
            tab.UpdateArrowPosition(argHideUntilPlaced);
    }

    /// <summary>
    /// Changes the named tab only. Deselecting the others is up to the caller, as the manager's
    /// OnButtonClick does.
    /// </summary>
    public void SetButtonSelected(string argName, bool argSelected)
    {
        if (FindOrLog(argName) is { } tab)
            tab.SetButtonSelected(argSelected);
    }

    public void SetAllButtonSelected(bool argSelected)
    {
        foreach (KRTPlayMenuHeaderButton tab in playMenuHeaderButtons)
            tab.SetButtonSelected(argSelected);
    }

    public void SetButtonBadgeShowing(string argName, bool argShow)
    {
        if (FindOrLog(argName) is { } tab)
            tab.isShowingBadge = argShow;
    }

    /// <summary>
    /// Compares the exact name and returns the first match, so names must be unique within a
    /// header. Returns null without logging when there is none.
    /// </summary>
    public KRTPlayMenuHeaderButton? GetSpecificButton(string argName) =>
        playMenuHeaderButtons.Find(tab => tab.buttonConfigData.buttonName == argName);

    public void SetColorOfAllArrows(Color argColor)
    {
        foreach (SceneObject child in arrowParent.Object.Children)
        {
            if (child.Get<Image>() is { } image)
                image.Color = argColor;
        }
    }

    /// <summary>
    /// Tab positions may be out of date after the header was hidden, so each arrow stays invisible
    /// until it is placed. Before Init the list is empty and this does nothing.
    /// </summary>
    protected override void OnEnable()
    {
        base.OnEnable();
        UpdateAllButtonArrowPositions(true);
    }

    private KRTPlayMenuHeaderButton? FindOrLog(string name)
    {
        KRTPlayMenuHeaderButton? tab = GetSpecificButton(name);
        if (tab is null)
            KRTLogger.LogError("Could not find KRTPlayMenuHeaderButton with name: " + name);
        return tab;
    }
}
