/*
 * Holds the widgets of one popup layout and fills them on request, while the controller repeats
 * each call for the other layouts. Init belongs before the content setters, since it hides the
 * shine that SetSouvenirCardBackImages turns on. Empty body and button texts and a null icon
 * picture are ignored, and optional parts such as the map are skipped when null. A click runs
 * OnButton1Clicked or OnButton2Clicked, which dismisses the popup if its flag is set and then
 * invokes the stored action.
 */
using System.Text;
using KRT.Extensions;
using KRT.SpecialEvents;

namespace KRT.UI;

/// <summary>One layout of the special event popup. Text-only popups have no map.</summary>
public class KRTSpecialEventsElements : KRTMultiLayoutElementBase
{
    private Action? button1ClickAction, button2ClickAction, onDismiss;

    public Label titleText = null!;
    public Label mainText = null!;
    public KRTTextButton buttonOne = null!;
    public KRTTextButton buttonTwo = null!;
    public KRTSpecialEventsMapController? specialEventsMapController;
    public Label countdownTimer = null!;

    /// <summary>Shown and hidden together with the countdown.</summary>
    public SceneObject? countdownContainer;

    public Image? iconImage;
    public SceneObject? souvenirCardBackImagesContainer;
    public Image[] souvenirCardBackImages = [];
    public Transform? godRays;
    public Transform? dotsBlur;

    public bool dismissOnButton1Click { get; set; } = true;

    public bool dismissOnButton2Click { get; set; } = true;

    public void Init(KRTSpecialEventData data, bool showProgress)
    {
        if (specialEventsMapController is { } map)
        {
            map.Init(data);
            // Without progress the map itself stays, and only its arrow and miles are hidden.
            if (!showProgress)
            {
                map.SetArrowActive(false);
                map.SetMilesActive(false);
            }
        }
        ShowShine(false);
    }

    public void SetTitle(string text) => titleText.Text = text;

    public void SetBodyText(string text)
    {
        // An empty text neither clears nor hides the label, so this method can show the label but
        // not remove it.
        if (text.Length == 0)
            return;
        mainText.Object.Active = true;
        mainText.Text = text;
    }

    public void SetButton1(string text, Action? action)
    {
        // The action is stored even if the text is empty. SetButton1("", action) thus replaces
        // what the click does but keeps the button's label and visibility.
        button1ClickAction = action;
        SetButton(buttonOne, text, OnButton1Clicked);
    }

    public void SetButton2(string text, Action? action)
    {
        button2ClickAction = action;
        SetButton(buttonTwo, text, OnButton2Clicked);
    }

    public void OnButton1Clicked()
    {
        // The dismissal comes before the action, so the action must not rely on the popup still
        // being open.
        if (dismissOnButton1Click)
            Dismiss();
        button1ClickAction?.Invoke();
    }

    public void OnButton2Clicked()
    {
        if (dismissOnButton2Click)
            Dismiss();
        button2ClickAction?.Invoke();
    }

    /// <summary>
    /// Does nothing until SetOnDismiss has been called. Only the last action set there is kept.
    /// </summary>
    public void Dismiss() => onDismiss?.Invoke();

    public void SetOnDismiss(Action action) => onDismiss = action;

    public void SetButton1Active(bool active) => buttonOne.Object.Active = active;

    public void SetButton2Active(bool active) => buttonTwo.Object.Active = active;

    public void SetButton1Interactable(bool interactable) => buttonOne.Interactable = interactable;

    public void SetButton2Interactable(bool interactable) => buttonTwo.Interactable = interactable;

    public void SetButton1Style(KRTMessageBoxButtonStyle style)
    {
        if (buttonOne.Object.Get<Image>() is { } face)
            face.Sprite = style.sprite;
        buttonOne.label.Color = style.textColor;
        // A style without a material leaves the label with the look it had before.
        if (style.textMaterial is { } look)
            buttonOne.label.Look = look;
    }

    public void SetMilesActive(bool active) => specialEventsMapController?.SetMilesActive(active);

    /// <summary>
    /// Layouts without a container fall back to hiding just the countdown label.
    /// </summary>
    public void SetTimeLeftActive(bool active) => (countdownContainer ?? countdownTimer.Object).Active = active;

    public void SetTimeLeftForSpecialEvent(StringBuilder text) => countdownTimer.Set(text);

    public void SetIconImage(Sprite? picture)
    {
        if (iconImage is not { } icon || picture is null)
            return;
        icon.Object.Active = true;
        icon.Sprite = picture;
    }

    public void SetSouvenirCardBackImages(Sprite picture)
    {
        // The souvenir takes the place of the icon, and all the card back images share one sprite.
        if (iconImage is { } icon)
            icon.Object.Active = false;
        if (souvenirCardBackImagesContainer is { } container)
            container.Active = true;
        foreach (Image image in souvenirCardBackImages)
            image.Sprite = picture;
        ShowShine(true);
    }

    public void PlaySpecialEventMapAnimations() => specialEventsMapController?.PlayMapAnimations();

    public void PlaySpecialEventPingAnimation() => specialEventsMapController?.SetupPingSequence();

    public void CancelSpecialEventPingAnimation() => specialEventsMapController?.CancelAllTweeners();

    private void ShowShine(bool show)
    {
        foreach (Transform? shine in (ReadOnlySpan<Transform?>)[godRays, dotsBlur])
        {
            if (shine is not null)
                shine.Object.Active = show;
        }
    }

    private static void SetButton(KRTTextButton button, string text, Action onClick)
    {
        // Returns before the button is activated, so a hidden button without a text stays hidden.
        if (text.Length == 0)
            return;
        button.Object.Active = true;
        button.label.Text = text;
        button.Clicked.Set(onClick);
    }
}
