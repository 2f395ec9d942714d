namespace KRT.UI;

// Where the looks of the table are chosen.
public abstract partial class KRTUIManager
{
    public virtual void CreateAndShowPremiumThemeSelector() { }

    public virtual void ShowThemesPickerMenu(
        KRTCustomizePickerController.CustomizationPage page, KRTCustomizePickerController.CustomizationType type)
    { }

    public virtual void ShowAnimationCollectionMenu() { }

    /// <summary>Lets the player try the dark look on before it is theirs.</summary>
    public virtual void AttemptToEnableDarkMode(Action onSet, Action onCancel) => onSet();

    public virtual void AttemptToDisableDarkMode(Action onSet, Action onCancel) => onSet();

    /// <summary>Says that a chosen look is gone and the usual one is back.</summary>
    public virtual void ShowCustomizationOptionsReset() { }
}
