using KRT.Common;
using KRT.Localization;

namespace KRT.UI;

/// <summary>The menu that starts the next deal. What its buttons do is set by the UI manager.</summary>
public class KRTPlayMenuController : KRTMultiLayoutUI<KRTPlayMenuElements>, KRTIMenu, KRTIDimmableView
{
    private bool dismissOnUpdate;
    private Action? cancelCallBack;

    public KRTBackgroundDimmer _dimmer = null!;

    public virtual KRTBackgroundDimmer? dimmer => _dimmer;

    public virtual bool clickingDimmerDismissesView => true;

    /// <summary>The back key closes one frame later, so that nothing else takes the same press.</summary>
    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        base.DoUpdate(argTimeVals);
        if (!dismissOnUpdate)
            return;
        dismissOnUpdate = false;
        cancelCallBack?.Invoke();
    }

    public virtual void ViewWillBeShown() => SetInteractionWithAllPlayMenuButtons(true);

    public virtual void ViewWillBeDismissed() => SetInteractionWithAllPlayMenuButtons(false);

    public virtual bool HandleBackButtonPressed()
    {
        dismissOnUpdate = true;
        return true;
    }

    public virtual void ViewDismissedByClickingDimmer()
    {
        if (currentlyDisplayedElement.GetPlayMenuButton(PlayMenuButtons.Close).FirstOrDefault() is { } close)
            close.Click();
        else
            KRTUIManager.instance.DismissPlayMenu();
    }

    public void SetPlayMenuButtonVisible(PlayMenuButtons button, bool visible) => ForEachButton(button, b => b.Object.Active = visible);

    public void SetPlayMenuButtonInteraction(PlayMenuButtons button, bool interactable) =>
        ForEachButton(button, b => b.Interactable = interactable);

    public void SetInteractionWithAllPlayMenuButtons(bool canInteract)
    {
        foreach (PlayMenuButtons button in Enum.GetValues<PlayMenuButtons>())
        {
            if (button is not (PlayMenuButtons.WeeklyEvents or PlayMenuButtons.Close))
                SetPlayMenuButtonInteraction(button, canInteract);
        }
    }

    public void SetPlayMenuButtonLocalization(PlayMenuButtons button, LocKey.KRT key) =>
        ForEachButton(button, b => b.label.Object.Get<LocalizeText>()?.SetOverrideId(key));

    public void SetPlayMenuButtonLocalization(PlayMenuButtons button, LocKey.Game key) =>
        ForEachButton(button, b => b.label.Object.Get<LocalizeText>()?.SetOverrideId(key));

    public void SetPlayMenuButtonCallback(PlayMenuButtons button, Action callback)
    {
        ForEachButton(button, b =>
        {
            b.Clicked.Clear();
            b.Clicked.Add(callback);
        });
        if (button == PlayMenuButtons.Close)
            cancelCallBack = callback;
    }

    private void ForEachButton(PlayMenuButtons button, Action<KRTTextButton> action) => ForEachLayout(e =>
    {
        foreach (KRTTextButton found in e.GetPlayMenuButton(button))
            action(found);
    });
}
