/*
 * Runs the picker from setup to dismissal. Configure copies the current designs into the pending
 * fields, derives the tabs from the page and wires the callbacks into each layout. Tab changes
 * move currentType and load content, while item taps only replace the pending design of that type.
 * Content is loaded just into the displayed layout, so a change of screen size loads it again;
 * selection, tabs and callbacks go to all layouts. ViewWasDismissed releases the resources and
 * destroys the object, so the view cannot be configured again.
 */
using KRT.Audio;
using KRT.Common;
using KRT.Localization;

namespace KRT.UI;

/// <summary>
/// The customization picker for card faces, card backs and backgrounds. It holds one pending choice of each type, initially the current
/// one. It never applies a choice: a tap opens the previewer for that.
/// </summary>
public partial class KRTCustomizePickerController : KRTMultiLayoutUI<KRTCustomizePickerElements>, KRTIPresentableUIView, KRTIFullScreenCover
{
    /// <summary>
    /// Total is a bound, not a page: it has no types and an empty title.
    /// </summary>
    public enum CustomizationPage { BasicCustomization, BackgroundsAndCardFacesOnly, BackgroundsAndCardBacksOnly, Total }

    /// <summary>
    /// CardSpots and Total have no pending design and no preview, so the lookups below give null
    /// and None for them.
    /// </summary>
    public enum CustomizationType { CardFace, CardBack, Backgrounds, CardSpots, Total }

    private Action? onCancelCB, onPreviewCB;
    /// <summary>
    /// The order is the tab order: an index in this list is the tab index that the layouts use.
    /// </summary>
    private List<CustomizationType> currentTypes = [];
    /// <summary>
    /// Null until Configure runs; until then LoadCurrentType loads nothing.
    /// </summary>
    private KRTCustomizationOptions? customizationOptions;

    /// <summary>Triggered when the designs of a type are about to be shown.</summary>
    public KRTEvent<KRTCustomizePickerController, CustomizationType> onCustomizationPageWillDisplay { get; } = new();

    // The choices made here that have not been applied yet.

    public KRTBackgroundDefinition? pendingBackground { get; protected set; }

    public KRTCardFaceDefinition? pendingCardFace { get; protected set; }

    public KRTCardBackDefinition? pendingCardBack { get; protected set; }

    public CustomizationType currentType { get; protected set; }

    /// <summary>Call once, before the view is shown.</summary>
    public virtual void Configure(CustomizationPage argPage, KRTCustomizationOptions argOptions, CustomizationType argType)
    {
        customizationOptions = argOptions;
        // Without a game logic instance the three pending designs start as null and dark mode is
        // left out.
        KRTGameLogic? logic = KRTGameLogic.instance;
        (pendingBackground, pendingCardBack, pendingCardFace) = (logic?.CurrentBackground, logic?.CurrentCardBack, logic?.CurrentCardFace);
        currentTypes = GetCustomizationTypesForPage(argPage);
        // An unknown page, or Total, ends here before any callback is wired or any content loaded.
        if (currentTypes.Count == 0)
        {
            KRTLogger.LogErrorFormat("Unable to show customization for page {0} no types specified", argPage);
            return;
        }
        currentType = argType;
        // Each layout is wired now, so a later switch between layouts needs only new content.
        ForEachLayout(e =>
        {
            e.SetTitleForPage(GetTextTitleForPage(argPage));
            e.LoadTabsForPage(currentTypes, argType);
            e.SetCancelButtonCB(OnCancelButtonPressed);
            e.SetPreviewButtonCB(OnPreviewButtonPressed);
            e.SetTabChangedCB(OnTabChanged);
            e.SetItemSelected(OnCustomizationItemSelected);
            e.SetCustomImageButtonCB(OnCustomImageButtonPressed);
            // Leaves only this layout's lambda; the loop goes on with the next layout, and the
            // dark mode controls stay without setup.
            if (logic is not { darkModeAvailable: true })
                return;
            e.UpdateDarkModeCheckboxValue(KRTGameManagerBase.instance.baseSettings.isDarkModeEnabled);
            e.SetupDarkModeCheckboxPressed();
            e.SetupDarkModeButtonPressed();
            e.onDarkModeSettingChanged.Subscribe(OnDarkModeSettingChanged);
        });
        // Needs currentType and customizationOptions, both set above.
        ShowCurrentType();
        UpdateTopArrowPosition();
    }

    /// <summary>
    /// Backgrounds come first on each page. Tab 1 depends on the page: card backs for
    /// BackgroundsAndCardBacksOnly, card faces for the other two.
    /// </summary>
    public List<CustomizationType> GetCustomizationTypesForPage(CustomizationPage argPage) => argPage switch
    {
        CustomizationPage.BasicCustomization => [CustomizationType.Backgrounds, CustomizationType.CardFace, CustomizationType.CardBack],
        CustomizationPage.BackgroundsAndCardFacesOnly => [CustomizationType.Backgrounds, CustomizationType.CardFace],
        CustomizationPage.BackgroundsAndCardBacksOnly => [CustomizationType.Backgrounds, CustomizationType.CardBack],
        _ => [],
    };

    public string GetTextTitleForPage(CustomizationPage argPage) =>
        argPage is >= 0 and < CustomizationPage.Total ? KRTLocalization.GetTranslatedValue(LocKey.KRT.CUSTOMIZE) : "";

    /// <summary>
    /// The layouts use the result to mark the selected item; null means that there is no pending
    /// design to mark.
    /// </summary>
    public KRTResourceDefinition? GetPendingCustomizationForType(CustomizationType argType) => argType switch
    {
        CustomizationType.CardFace => pendingCardFace,
        CustomizationType.CardBack => pendingCardBack,
        CustomizationType.Backgrounds => pendingBackground,
        _ => null,
    };

    public KRTCustomizePreviewController.PreviewType GetPreviewTypeForCurrentType() => currentType switch
    {
        CustomizationType.CardFace => KRTCustomizePreviewController.PreviewType.CardFace,
        CustomizationType.CardBack => KRTCustomizePreviewController.PreviewType.CardBack,
        CustomizationType.Backgrounds => KRTCustomizePreviewController.PreviewType.Background,
        _ => KRTCustomizePreviewController.PreviewType.None,
    };

    public void SetCancelButtonCB(Action? argCallback) => onCancelCB = argCallback;

    public void SetPreviewButtonCB(Action? argCallback) => onPreviewCB = argCallback;

    public void OnCancelButtonPressed() => onCancelCB?.Invoke();

    public void OnPreviewButtonPressed() => onPreviewCB?.Invoke();

    public void ScrollToItemWithId(int argId) => currentlyDisplayedElement.SetScrollToId(argId);

    public void AnimateScrollToItemWithId(int argId) => currentlyDisplayedElement.SetAnimateScrollToId(argId);

    /// <summary>
    /// Does nothing when the page has no tab for the type, for example card faces on
    /// BackgroundsAndCardBacksOnly.
    /// </summary>
    public void SetBadgeVisibleOnTab(CustomizationType argType, bool argShow)
    {
        int tab = TabOf(argType);
        if (tab >= 0)
            ForEachLayout(e => e.SetTabBadgeEnabled(tab, argShow));
    }

    public void UpdateTopArrowPosition() => ForEachLayout(e => e.UpdateDarkModeTopArrowPosition(TabOf(currentType)));

    /// <summary>
    /// Takes a position in currentTypes. On BackgroundsAndCardFacesOnly, index 1 selects card faces
    /// and index 2 is logged and ignored.
    /// </summary>
    public virtual void OnTabChanged(int argIndex)
    {
        if (argIndex < 0 || argIndex >= currentTypes.Count)
        {
            KRTLogger.LogErrorFormat(
                "Unable to change customization type index {0} is greater than type count: {1}", argIndex, currentTypes.Count);
            return;
        }
        // A tap on the open tab neither reloads the content nor plays the sound.
        if (currentTypes[argIndex] == currentType)
            return;
        // Set first, because the loading, the event and the arrow position all read currentType.
        currentType = currentTypes[argIndex];
        ForEachLayout(e => e.SetTabIndex(argIndex));
        ShowCurrentType();
        UpdateTopArrowPosition();
        KRTCoreAudioHooks.instance.defaultButtonTapSound.PlayNullCheck();
    }

    /// <summary>
    /// Stores the tapped design under the type of the open tab. The casts give null if the cell has
    /// no model or one of another type.
    /// </summary>
    public virtual void OnCustomizationItemSelected(KRTCustomizeItem argItem)
    {
        switch (currentType)
        {
            case CustomizationType.CardFace:
                pendingCardFace = argItem.Model as KRTCardFaceDefinition;
                break;
            case CustomizationType.CardBack:
                pendingCardBack = argItem.Model as KRTCardBackDefinition;
                break;
            case CustomizationType.Backgrounds:
                pendingBackground = argItem.Model as KRTBackgroundDefinition;
                break;
        }
        // Marks the choice in each layout, not just the visible one, so they agree after a
        // rotation.
        ForEachLayout(e => e.SetSelectedItemWithOption(GetPendingCustomizationForType(currentType)));
    }

    /// <summary>Called when a change of dark mode was confirmed or cancelled.</summary>
    public virtual void OnDarkModeSettingChanged(bool argIsOn, bool argDismiss)
    {
        // The setting and the menu are updated in either case; argDismiss decides only whether the
        // game is also saved and the picker closed.
        KRTGameManagerBase manager = KRTGameManagerBase.instance;
        manager.baseSettings.isDarkModeEnabled = argIsOn;
        manager.UpdateSettingsMenu();
        ForEachLayout(e => e.UpdateDarkModeCheckboxValue(argIsOn));
        if (!argDismiss)
            return;
        // The customization was saved before this setting changed.
        manager.SaveNow();
        KRTUIManager.instance.DismissView(this);
    }

    /// <summary>
    /// The layout now shown may never have received content for this type, so it is loaded again
    /// with the pending choice. onCustomizationPageWillDisplay is not triggered, as the type is
    /// unchanged.
    /// </summary>
    public override void HandleScreenSizeChanged(KRTLayout argNewLayout)
    {
        base.HandleScreenSizeChanged(argNewLayout);
        LoadCurrentType(currentlyDisplayedElement);
        UpdateTopArrowPosition();
    }

    /// <summary>
    /// Final cleanup: the layouts release their resources first, and the object is destroyed last.
    /// </summary>
    public virtual void ViewWasDismissed()
    {
        ForEachLayout(static e => e.CleanupResources());
        IReadOnlyList<KRTResourceDefinition> backgrounds = customizationOptions?.GetCustomizationBackgrounds() ?? [];
        // Covers each downloadable background in the options, even if its tab was never opened, so
        // a finished download stops asking to be viewed.
        foreach (KRTIDownloadableDefinition background in backgrounds.OfType<KRTIDownloadableDefinition>())
            background.MarkAsViewed();
        onCustomizationPageWillDisplay.ClearAll();
        Object.Destroy();
    }

    /// <summary>
    /// Back acts as cancel. The result is true even when no cancel callback is set.
    /// </summary>
    public virtual bool HandleBackButtonPressed()
    {
        OnCancelButtonPressed();
        return true;
    }

    /// <summary>
    /// Gives -1 for a type that the page does not offer.
    /// </summary>
    private int TabOf(CustomizationType type) => currentTypes.IndexOf(type);

    /// <summary>
    /// Loads the content before triggering the event, so subscribers run after the layout has been
    /// filled.
    /// </summary>
    private void ShowCurrentType()
    {
        LoadCurrentType(currentlyDisplayedElement);
        onCustomizationPageWillDisplay.Trigger(this, currentType);
    }

    private void LoadCurrentType(KRTCustomizePickerElements layout)
    {
        if (customizationOptions is { } options)
            layout.LoadContentForType(currentType, options, GetPendingCustomizationForType(currentType));
    }
}
