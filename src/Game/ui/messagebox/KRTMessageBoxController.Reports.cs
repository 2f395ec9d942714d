using KRT.Common;

namespace KRT.UI;

// Buttons whose clicks are counted, and links inside the text.
public partial class KRTMessageBoxController
{
    public KRTMessageBoxController SetButton1(string label, string popupName, string buttonName, Action? action, ButtonColor color) =>
        SetButton1(label, Counted(popupName, buttonName, action), color);

    public KRTMessageBoxController SetButton2(string label, string popupName, string buttonName, Action? action, ButtonColor color) =>
        SetButton2(label, Counted(popupName, buttonName, action), color);

    /// <summary>What a click on a link of the main text does, by the link's id.</summary>
    public virtual KRTMessageBoxController EnableTouchOnTextLinks(IReadOnlyDictionary<string, Action> actions) => this;

    private static Action Counted(string popupName, string buttonName, Action? action) => () =>
    {
        KRTAnalyticsManager.instance?.FirePopupClickedEvent(popupName, buttonName);
        action?.Invoke();
    };
}
