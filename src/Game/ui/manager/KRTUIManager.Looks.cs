using KRT.Common;
using KRT.Localization;
using PreviewType = KRT.UI.KRTCustomizePreviewController.PreviewType;

namespace KRT.UI;

// Customization: choosing and previewing backgrounds, card faces and card backs.
public abstract partial class KRTUIManager
{
    /// <summary>Receives the preview type and the chosen definitions.</summary>
    public delegate void CustomizationPreviewCallbackCB(
        PreviewType argType, KRTBackgroundDefinition? argBackground,
        KRTCardFaceDefinition? argCardFace, KRTCardBackDefinition? argCardBack);

    // Long enough for the player to notice the loading indicator as a separate step.
    private const float APPLY_DELAY = 0.5f;

    private KRTAnimationCollectionPopupController? animationCollectionPopup;

    /// <summary>Shows the premium theme selector, unless it is already open.</summary>
    public virtual KRTPremiumThemeSelectorController? CreateAndShowPremiumThemeSelector()
    {
        if (IsViewTypeDisplayed(typeof(KRTPremiumThemeSelectorController)) ||
            InstantiateMultiLayoutUI<KRTPremiumThemeSelectorController>(templateDefs.premiumThemeSelectorPath) is not { } selector)
            return null;
        ShowView(selector);
        return selector;
    }

    /// <summary>Shows the winning animation collection, unless it is already open.</summary>
    public virtual KRTAnimationCollectionMenuController? ShowAnimationCollectionMenu()
    {
        if (IsViewTypeDisplayed(typeof(KRTAnimationCollectionMenuController)) ||
            KRTGameLogic.instance.winningAnimations is not { } collection ||
            InstantiateMultiLayoutUI<KRTAnimationCollectionMenuController>(templateDefs.winningAnimationCollectionMenuPath) is not { } menu)
            return null;
        menu.SetAnimationCollectionPacks(collection.winningAnimationPacks);
        ShowInPlaceOfSettings(menu);
        return menu;
    }

    /// <summary>Announces a newly unlocked winning animation.</summary>
    public virtual void ShowWinAnimationCollectionPopup(string argAnimationName)
    {
        animationCollectionPopup =
            InstantiateMultiLayoutUI<KRTAnimationCollectionPopupController>(templateDefs.winningAnimationCollectionPopupPath);
        if (animationCollectionPopup is not { } popup)
            return;
        popup.SetNewlyUnlockedAnimation(argAnimationName);
        ShowView(popup);
    }

    public virtual void DismissWinAnimationCollectionPopup()
    {
        if (animationCollectionPopup.Live() is { } popup)
            DismissView(popup);
        animationCollectionPopup = null;
    }

    /// <summary>Opens the picker, unless it is open.</summary>
    /// <param name="argOnPreview">Called when the player asks for a preview.</param>
    /// <param name="argOnSet">Called when the choice has been applied.</param>
    public virtual KRTCustomizePickerController? ShowThemesPickerMenu(
        KRTCustomizePickerController.CustomizationPage argPage, KRTCustomizePickerController.CustomizationType argType,
        CustomizationPreviewCallbackCB? argOnPreview = null, CustomizationPreviewCallbackCB? argOnSet = null)
    {
        if (IsViewTypeDisplayed(typeof(KRTCustomizePickerController)) ||
            KRTGameLogic.instance.playCustomizationOptions is not { } options ||
            InstantiateMultiLayoutUI<KRTCustomizePickerController>(templateDefs.themesPath) is not { } picker)
            return null;
        picker.Configure(argPage, options, argType);
        picker.SetCancelButtonCB(() => DismissView(picker));
        picker.SetPreviewButtonCB(() =>
        {
            PreviewType type = picker.GetPreviewTypeForCurrentType();
            argOnPreview?.Invoke(type, picker.pendingBackground, picker.pendingCardFace, picker.pendingCardBack);
            ShowCustomizePreviewer(type, picker.pendingBackground, picker.pendingCardFace, picker.pendingCardBack, () =>
            {
                DismissView(picker);
                argOnSet?.Invoke(type, picker.pendingBackground, picker.pendingCardFace, picker.pendingCardBack);
            });
        });
        if (settingsMenu.Live() is { } settings && IsViewDisplayed(settings))
            ShowInPlaceOfSettings(picker);
        else
            ShowView(picker);
        return picker;
    }

    /// <summary>Previews designs by their IDs. An unknown ID is replaced by the default of its kind.</summary>
    public KRTCustomizePreviewController? ShowCustomizePreviewer(
        PreviewType argType, int argBackgroundId, int argCardFaceId, int argCardBackId, Action? argOnSet = null, Action? argOnCancel = null)
    {
        KRTCustomizationOptions? options = KRTGameLogic.instance.playCustomizationOptions;
        return ShowCustomizePreviewer(
            argType, options?.GetBackgroundForIdOrDefault(argBackgroundId), options?.GetCardFaceForIdOrDefault(argCardFaceId),
            options?.GetCardBackForIdOrDefault(argCardBackId), argOnSet, argOnCancel);
    }

    /// <summary>
    /// Previews designs at full size, unless the previewer is already open. If the player confirms, they are applied and saved.
    /// </summary>
    public virtual KRTCustomizePreviewController? ShowCustomizePreviewer(
        PreviewType argType, KRTBackgroundDefinition? argBackground, KRTCardFaceDefinition? argCardFace, KRTCardBackDefinition? argCardBack,
        Action? argOnSet = null, Action? argOnCancel = null)
    {
        if (IsViewTypeDisplayed(typeof(KRTCustomizePreviewController)) ||
            InstantiateMultiLayoutUI<KRTCustomizePreviewController>(templateDefs.customizePreviewPath) is not { } previewer)
            return null;
        previewer.Configure(argType, argBackground, argCardFace, argCardBack);
        previewer.SetCancelButtonCB(() =>
        {
            DismissView(previewer);
            argOnCancel?.Invoke();
        });
        previewer.SetSetButtonCB(() => Run(UseLook()));
        ShowView(previewer);
        return previewer;

        IEnumerator<Wait> UseLook()
        {
            KRTGameLogic logic = KRTGameLogic.instance;
            KRTUserSettings settings = KRTGameManagerBase.instance.baseSettings;
            bool enablesDarkMode = argType == PreviewType.DarkModeTheme && !settings.isDarkModeEnabled;
            uint operation = StartLoading(null, 0, argCancelable: false);
            yield return Wait.For(APPLY_DELAY);
            // Dark mode is saved together with its designs: the window may be closed before they are painted.
            if (enablesDarkMode)
                settings.isDarkModeEnabled = true;
            ApplyLook(logic, argBackground, argCardFace, argCardBack, force: false);
            // Until then the table shows the old look, or a mix of both.
            yield return Wait.Until(() => !logic.isRepainting);
            settings.isDarkModeEnabled = enablesDarkMode;
            if (argType == PreviewType.PremiumTheme)
                DismissToWhereThemesWereOpened();
            else
                DismissView(previewer);
            logic.UpdateLayout();
            StopLoading(operation);
            argOnSet?.Invoke();
        }
    }

    /// <summary>Previews the dark mode designs; they are applied only if the player confirms.</summary>
    public virtual void AttemptToEnableDarkMode(Action onSet, Action onCancel)
    {
        KRTGameLogic logic = KRTGameLogic.instance;
        if (logic.playCustomizationOptions is not { } options)
        {
            onCancel();
            return;
        }
        // If the dark mode designs are in use already, those before them stay remembered.
        if (!options.IsDarkModeLook(logic.CurrentBackground, logic.CurrentCardFace, logic.CurrentCardBack))
            logic.CacheCurrentCustomizationOptions();
        PreviewDarkMode(
            options.GetDarkModeBackgroundDefinition(), options.GetDarkModeCardFaceDefinition(),
            options.GetDarkModeCardBackDefinition(), onSet, onCancel);
    }

    /// <summary>Previews the designs that were in use before dark mode.</summary>
    public virtual void AttemptToDisableDarkMode(Action onSet, Action onCancel)
    {
        KRTGameLogic logic = KRTGameLogic.instance;
        if (logic.playCustomizationOptions is { } options &&
            options.IsDarkModeLook(logic.lastSavedBackground, logic.lastSavedCardFace, logic.lastSavedCardBack))
        {
            // Earlier versions could save the dark mode designs as those before dark mode.
            ShowCustomizePreviewer(
                PreviewType.DarkModeTheme, logic.GetDefaultBackgroundId(), logic.GetDefaultCardFaceId(), argCardBackId: 0, onSet, onCancel);
            return;
        }
        PreviewDarkMode(logic.lastSavedBackground, logic.lastSavedCardFace, logic.lastSavedCardBack, onSet, onCancel);
    }

    /// <summary>Tells the player that a chosen design could not be loaded and was reset to the default.</summary>
    public virtual void ShowCustomizationOptionsReset(
        KRTCustomizePickerController.CustomizationType argType = KRTCustomizePickerController.CustomizationType.Backgrounds) =>
        ShowMessageBox(CreateMessageBox()
            .SetImage(CRY_IMAGE)
            .SetTitle(KRTLocalization.Get(LocKey.KRT.CUSTOMIZATION_LOAD_FAIL_TITLE))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.CUSTOMIZATION_LOAD_FAIL_DESCRIPTION))
            .SetButton1(KRTLocalization.Get(LocKey.KRT.MAYBE_LATER), null, KRTMessageBoxController.ButtonColor.Grey)
            .SetButton2(
                KRTLocalization.Get(LocKey.KRT.CUSTOMIZE),
                () => ShowThemesPickerMenu(KRTCustomizePickerController.CustomizationPage.BasicCustomization, argType),
                KRTMessageBoxController.ButtonColor.Blue));

    private void PreviewDarkMode(
        KRTBackgroundDefinition? background, KRTCardFaceDefinition? cardFace, KRTCardBackDefinition? cardBack,
        Action onSet, Action onCancel) =>
        ShowCustomizePreviewer(PreviewType.DarkModeTheme, background, cardFace, cardBack, onSet, onCancel);

    /// <summary>Applies the designs that are not null, saves, and reports the choice to analytics.</summary>
    /// <param name="force">Reloads the cards even if their designs have not changed.</param>
    private static void ApplyLook(
        KRTGameLogic logic, KRTBackgroundDefinition? background, KRTCardFaceDefinition? cardFace, KRTCardBackDefinition? cardBack,
        bool force)
    {
        if (background is not null)
            logic.ChangeBackground(background);
        logic.ChangeCardVisuals(cardFace ?? logic.CurrentCardFace, cardBack ?? logic.CurrentCardBack, force);
        KRTGameManagerBase.instance.SaveNow();
        logic.ReportAnalyticsForVisuals();
    }

    private void DismissToWhereThemesWereOpened()
    {
        KRTIPresentableUIView? below = GetShowingUI<KRTResultsController>() as KRTIPresentableUIView;
        if (below is null)
            DismissAllViewsImmediately();
        else
            DismissToViewImmediately(settingsMenu.Live() is { } settings && IsViewDisplayed(settings) ? settings : below);
    }
}
