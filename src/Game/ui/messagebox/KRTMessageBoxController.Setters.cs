using KRT.Assets;
using KRT.Common;

namespace KRT.UI;

// What the box says and offers. Everything goes to each variant.
public partial class KRTMessageBoxController
{
    private const string DEFAULT_IMAGE_EXTENSION = ".png";

    /// <summary>Whether the check box is ticked.</summary>
    public bool IsChecked => GetInstancedLayouts.Count > 0 && GetInstancedLayouts[0].IsChecked;

    public KRTMessageBoxController SetTitle(string text) => Set(e => e.SetTitle(text));

    public KRTMessageBoxController SetMainText(string text) => Set(e => e.SetMainText(text));

    /// <summary>A further line of two parts; both must be given.</summary>
    public KRTMessageBoxController SetSecondaryText(string boldText, string greyText) => Set(e => e.SetSecondaryText(boldText, greyText));

    /// <summary>Shows a picture by its name in the boxes' folder.</summary>
    public KRTMessageBoxController SetImage(string name)
    {
        string path = Path.Combine(imageFilePath, name);
        if (Path.GetExtension(path).Length == 0)
            path += DEFAULT_IMAGE_EXTENSION;
        return SetImage(KRTResourcesAssetLoader.LoadAsset<Sprite>(path));
    }

    /// <summary>Shows a loaded picture, which the box gives back when it closes.</summary>
    public KRTMessageBoxController SetImage(KRTAsset<Sprite>? asset)
    {
        imageAsset.UnloadSafely();
        imageAsset = asset;
        return SetImage(asset?.asset);
    }

    /// <summary>Shows a picture that stays the caller's.</summary>
    public KRTMessageBoxController SetImage(Sprite? picture) => Set(e => e.SetImage(picture));

    public KRTMessageBoxController SetCheckBox(string label, bool isChecked) => Set(e => e.SetCheckBox(label, isChecked));

    public KRTMessageBoxController SetTextLink(string text, Action? action) =>
        Set(e => e.SetTextLink(text, action, e.defaultTextLinkColor));

    public KRTMessageBoxController SetTextLink(string text, Action? action, Color color) => Set(e => e.SetTextLink(text, action, color));

    public KRTMessageBoxController SetButton1(string label, Action? action, ButtonColor color) =>
        Set(e => e.SetButton1(label, action, GetButtonStyleForColor(color, e)));

    public KRTMessageBoxController SetButton2(string label, Action? action, ButtonColor color) =>
        Set(e => e.SetButton2(label, action, GetButtonStyleForColor(color, e)));

    /// <summary>The same, with the click reported under these names.</summary>
    public KRTMessageBoxController SetButton1(string label, string popupName, string buttonName, Action? action, ButtonColor color) =>
        SetButton1(label, Reported(popupName, buttonName, action), color);

    public KRTMessageBoxController SetButton2(string label, string popupName, string buttonName, Action? action, ButtonColor color) =>
        SetButton2(label, Reported(popupName, buttonName, action), color);

    public KRTMessageBoxController SetButton1Active(bool active) => Set(e => e.button1.Object.Active = active);

    public KRTMessageBoxController SetButton2Active(bool active) => Set(e => e.button2.Object.Active = active);

    public KRTMessageBoxController SetButton1Interactable(bool interactable) => Set(e => e.button1.Interactable = interactable);

    public KRTMessageBoxController SetButton2Interactable(bool interactable) => Set(e => e.button2.Interactable = interactable);

    /// <summary>Whether a click also closes the box, as it does unless told otherwise.</summary>
    public KRTMessageBoxController SetDismissOnButton1Click(bool dismiss) => Set(e => e.dismissOnButton1Click = dismiss);

    public KRTMessageBoxController SetDismissOnButton2Click(bool dismiss) => Set(e => e.dismissOnButton2Click = dismiss);

    /// <summary>Whether the back key closes the box.</summary>
    public KRTMessageBoxController SetCancelable(bool cancelable)
    {
        isCancelable = cancelable;
        return this;
    }

    /// <summary>Runs when the back key closes the box, before it goes.</summary>
    public KRTMessageBoxController SetCancelAction(Action? action)
    {
        cancelAction = action;
        return this;
    }

    /// <summary>Runs when the box begins to go, for whatever reason.</summary>
    public KRTMessageBoxController SetOnDismissedAction(Action? action)
    {
        onDismissedAction = action;
        return this;
    }

    /// <summary>Runs when the box is gone.</summary>
    public KRTMessageBoxController SetOnDismissedCompleteAction(Action? action)
    {
        onDismissedCompleteAction = action;
        return this;
    }

    /// <summary>The room for the picture in canvas units, the largest over the variants for these devices.</summary>
    public Vector2 GetMainImageSizeForLayout(KRTLayout.LayoutDevices devices) => Vector2.Max(
        KRTLayout.IsMatch(devices, KRTLayout.LayoutDevices.Phone) ? phoneImageSize : default,
        KRTLayout.IsMatch(devices, KRTLayout.LayoutDevices.Tablet) ? tabletImageSize : default);

    public KRTMessageBoxButtonStyle GetButtonStyleForColor(ButtonColor color, KRTMessageBoxElements element) =>
        buttonStyleData.styleForColor(color, element.layoutType.IsDeviceMatch(KRTLayout.LayoutDevices.Tablet));

    private static Action Reported(string popupName, string buttonName, Action? action) => () =>
    {
        action?.Invoke();
        KRTAnalyticsManager.instance?.FirePopupClickedEvent(popupName, buttonName);
    };

    private KRTMessageBoxController Set(Action<KRTMessageBoxElements> change)
    {
        ForEachLayout(change);
        return this;
    }
}
