using KRT.Assets;
using KRT.Common;

namespace KRT.UI;

// The message box's content and buttons. Each setter applies to every layout variant.
public partial class KRTMessageBoxController
{
    private const string DEFAULT_IMAGE_EXTENSION = ".png";

    /// <summary>Whether the check box is ticked.</summary>
    public bool IsChecked => GetInstancedLayouts.Count > 0 && GetInstancedLayouts[0].IsChecked;

    public KRTMessageBoxController SetTitle(string text) => Set(e => e.SetTitle(text));

    public KRTMessageBoxController SetMainText(string text) => Set(e => e.SetMainText(text));

    /// <summary>Sets a second line in two parts. It is shown only if neither is empty.</summary>
    public KRTMessageBoxController SetSecondaryText(string boldText, string greyText) => Set(e => e.SetSecondaryText(boldText, greyText));

    /// <summary>Shows an image by its name, relative to <see cref="imageFilePath"/>.</summary>
    public KRTMessageBoxController SetImage(string name)
    {
        string path = Path.Combine(imageFilePath, name);
        if (Path.GetExtension(path).Length == 0)
            path += DEFAULT_IMAGE_EXTENSION;
        return SetImage(KRTResourcesAssetLoader.LoadAsset<Sprite>(path));
    }

    /// <summary>Shows a loaded sprite, which the message box unloads when it is dismissed.</summary>
    public KRTMessageBoxController SetImage(KRTAsset<Sprite>? asset)
    {
        imageAsset.UnloadSafely();
        imageAsset = asset;
        return SetImage(asset?.asset);
    }

    /// <summary>Shows a sprite that the caller continues to own.</summary>
    public KRTMessageBoxController SetImage(Sprite? sprite) => Set(e => e.SetImage(sprite));

    public KRTMessageBoxController SetCheckBox(string label, bool isChecked) => Set(e => e.SetCheckBox(label, isChecked));

    public KRTMessageBoxController SetTextLink(string text, Action? action) =>
        Set(e => e.SetTextLink(text, action, e.defaultTextLinkColor));

    public KRTMessageBoxController SetTextLink(string text, Action? action, Color color) => Set(e => e.SetTextLink(text, action, color));

    public KRTMessageBoxController SetButton1(string label, Action? action, ButtonColor color) =>
        Set(e => e.SetButton1(label, action, GetButtonStyleForColor(color, e)));

    public KRTMessageBoxController SetButton2(string label, Action? action, ButtonColor color) =>
        Set(e => e.SetButton2(label, action, GetButtonStyleForColor(color, e)));

    /// <summary>Sets the button and also reports its tap to analytics under these names.</summary>
    public KRTMessageBoxController SetButton1(string label, string popupName, string buttonName, Action? action, ButtonColor color) =>
        SetButton1(label, Reported(popupName, buttonName, action), color);

    public KRTMessageBoxController SetButton2(string label, string popupName, string buttonName, Action? action, ButtonColor color) =>
        SetButton2(label, Reported(popupName, buttonName, action), color);

    public KRTMessageBoxController SetButton1Active(bool active) => Set(e => e.button1.Object.Active = active);

    public KRTMessageBoxController SetButton2Active(bool active) => Set(e => e.button2.Object.Active = active);

    public KRTMessageBoxController SetButton1Interactable(bool interactable) => Set(e => e.button1.Interactable = interactable);

    public KRTMessageBoxController SetButton2Interactable(bool interactable) => Set(e => e.button2.Interactable = interactable);

    /// <summary>Whether a tap on the button also dismisses the message box; true by default.</summary>
    public KRTMessageBoxController SetDismissOnButton1Click(bool dismiss) => Set(e => e.dismissOnButton1Click = dismiss);

    public KRTMessageBoxController SetDismissOnButton2Click(bool dismiss) => Set(e => e.dismissOnButton2Click = dismiss);

    /// <summary>Whether the back key dismisses the message box.</summary>
    public KRTMessageBoxController SetCancelable(bool cancelable)
    {
        isCancelable = cancelable;
        return this;
    }

    /// <summary>Sets the callback for a cancel with the back key. It runs before the dismissal.</summary>
    public KRTMessageBoxController SetCancelAction(Action? action)
    {
        cancelAction = action;
        return this;
    }

    /// <summary>Sets the callback for the start of any dismissal.</summary>
    public KRTMessageBoxController SetOnDismissedAction(Action? action)
    {
        onDismissedAction = action;
        return this;
    }

    /// <summary>Sets the callback for the end of the dismissal.</summary>
    public KRTMessageBoxController SetOnDismissedCompleteAction(Action? action)
    {
        onDismissedCompleteAction = action;
        return this;
    }

    /// <summary>The main image's size in canvas units: the largest among the given devices.</summary>
    public Vector2 GetMainImageSizeForLayout(KRTLayout.LayoutDevices devices) => Vector2.Max(
        KRTLayout.IsMatch(devices, KRTLayout.LayoutDevices.Phone) ? phoneImageSize : default,
        KRTLayout.IsMatch(devices, KRTLayout.LayoutDevices.Tablet) ? tabletImageSize : default);

    public KRTMessageBoxButtonStyle GetButtonStyleForColor(ButtonColor color, KRTMessageBoxElements element) =>
        buttonStyleData.styleForColor(color, element.layoutType.IsDeviceMatch(KRTLayout.LayoutDevices.Tablet));

    private static Action Reported(string popupName, string buttonName, Action? action) => () =>
    {
        action?.Invoke();
        KRTAnalyticsManager.instance.FirePopupClickedEvent(popupName, buttonName);
    };

    private KRTMessageBoxController Set(Action<KRTMessageBoxElements> change)
    {
        ForEachLayout(change);
        return this;
    }
}
