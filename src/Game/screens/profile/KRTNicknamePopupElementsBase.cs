namespace KRT.UI;

/// <summary>The base class for the layouts of the nickname popup.</summary>
public abstract class KRTNicknamePopupElementsBase : Component, KRTIMultiLayoutElement
{
    public Label invalidEntryText = null!;
    public Label descriptionLabel = null!;

    /// <summary>Fired when the text in the input field changes.</summary>
    public Signal<string> nicknameStringUpdated { get; } = new();

    public abstract KRTLayout layoutType { get; set; }

    public void SetWarningText(string argText)
    {
        invalidEntryText.Object.Active = true;
        invalidEntryText.Text = argText;
    }

    public void SetDescription(string argText) => descriptionLabel.Text = argText;

    public abstract void HandleScreenSizeChanged();

    public abstract float GetHeight();

    public abstract KRTPresentationParams? GetPresentationParams();

    public abstract Transform? GetPresentationTarget();

    public abstract void DisableInteractions();

    /// <summary>Shows a nickname in the input field. The anonymous nickname leaves the field empty.</summary>
    public abstract void SetNicknameText(string argNickname);

    public abstract void SetCancelButtonCallback(Action argCallback);

    public abstract void SetUpdateButtonCallback(Action argCallback);
}
