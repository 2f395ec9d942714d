/*
 * Connects one layout's controls to the popup controller. Typed text goes out through
 * nicknameStringUpdated, and button clicks go to the callbacks that the controller adds.
 * Validation of what the player enters is left to the controller.
 */
using KRT.Common;

namespace KRT.UI;

/// <summary>One layout of the nickname popup.</summary>
public class KRTNicknamePopupElement : KRTNicknamePopupElementsBase
{
    public Image nicknameFrame = null!;
    public KRTPresentationParams? presentationParams;
    public Transform? presentationTarget;
    public CanvasGroup canvasGroup = null!;
    public Button updateNicknameButton = null!;
    public Button cancelButton = null!;
    public TextField nicknameTextInputField = null!;

    public override KRTLayout layoutType { get; set; } = new();

    public override void HandleScreenSizeChanged() { }

    public override float GetHeight() => nicknameFrame.Rect.Height;

    public override KRTPresentationParams? GetPresentationParams() => presentationParams;

    public override Transform? GetPresentationTarget() => presentationTarget;

    /// <summary>
    /// Works through the canvas group, so the buttons and the field aren't switched off one by one.
    /// </summary>
    public override void DisableInteractions() => canvasGroup.Interactable = false;

    public override void SetNicknameText(string argNickname) =>
        nicknameTextInputField.Text = KRTNickname.IsValidNickname(argNickname) ? argNickname : "";

    public override void SetCancelButtonCallback(Action argCallback) => cancelButton.Clicked.Add(argCallback);

    public override void SetUpdateButtonCallback(Action argCallback) => updateNicknameButton.Clicked.Add(argCallback);

    protected override void OnCreate() => nicknameTextInputField.Changed.Add(text =>
    {
        // Clears the warning because it was about the previous text. Doing so before the signal
        // keeps any warning that a listener sets in response.
        SetWarningText("");
        nicknameStringUpdated.Fire(text);
    });
}
