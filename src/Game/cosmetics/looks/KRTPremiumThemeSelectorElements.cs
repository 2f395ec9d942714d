using KRT.Common;
using KRT.Localization;

namespace KRT.UI;

/// <summary>One layout of the premium theme selector.</summary>
public class KRTPremiumThemeSelectorElements : Component, KRTIMultiLayoutElementFull
{
    private Toggle[] themeToggles = [];
    private Action<int>? themeSelectedCB;

    public Transform presentationTarget = null!;
    public KRTPresentationParams? presentationParams;
    public Label headerText = null!;
    public KRTTextButton cancelButton = null!;
    public KRTTextButton previewButton = null!;

    /// <summary>
    /// One button for each theme; this fixes the number of themes. Each holds a thumbnail and the toggle that shows the selection.
    /// </summary>
    public KRTTextButton[] themeButtons = [];

    public virtual KRTLayout layoutType { get; set; } = new();

    public bool isCovering => false;

    public bool constrainToSafeArea => false;

    public Transform? GetPresentationTarget() => presentationTarget;

    public KRTPresentationParams? GetPresentationParams() => presentationParams;

    public void Init()
    {
        themeToggles = Array.ConvertAll(themeButtons, static button => button.Object.Below<Toggle>(inactive: true)!);
        for (int i = 0; i < themeButtons.Length; i++)
        {
            int theme = i;
            themeButtons[i].Clicked.Add(() => OnThemeButtonClicked(theme));
            themeToggles[i].Changed.Add(isOn => OnThemeToggleValueChanged(theme, isOn));
        }
        headerText.Text = KRTLocalization.Get(LocKey.KRT.THEMES);
    }

    public void SetCancelButtonCallback(Action argCallback) => cancelButton.Clicked.Set(argCallback);

    public void SetPreviewButtonCallback(Action argCallback) => previewButton.Clicked.Set(argCallback);

    public void SetOnThemeSelectedCallback(Action<int>? argCallback) => themeSelectedCB = argCallback;

    /// <summary>Shows a theme's cards and background on its button.</summary>
    public void SetThemePicture(
        int argTheme, KRTBackgroundDefinition? argBackground, KRTCardFaceDefinition? argCardFace, KRTCardBackDefinition? argCardBack,
        bool argIsInUse) =>
        themeButtons[argTheme].Object.Below<KRTThemePicture>(inactive: true)?.Show(argBackground, argCardFace, argCardBack, argIsInUse);

    public void OnThemeButtonClicked(int argTheme) => themeSelectedCB?.Invoke(argTheme);

    public void OnThemeToggleValueChanged(int argTheme, bool argIsOn)
    {
        if (argIsOn)
            OnThemeButtonClicked(argTheme);
    }

    /// <summary>Selects a theme. Its toggle is disabled, so it cannot be selected again.</summary>
    public void SetSelectedTheme(int argTheme)
    {
        for (int i = 0; i < themeToggles.Length; i++)
        {
            themeToggles[i].On = i == argTheme;
            themeToggles[i].Interactable = i != argTheme;
        }
    }

    public int GetNumThemeButtons() => themeButtons.Length;
}
