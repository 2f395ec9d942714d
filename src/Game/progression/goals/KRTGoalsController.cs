using KRT.UI;

namespace KRT.Goals;

/// <summary>Today's goals, what they bring, and how long they last.</summary>
public partial class KRTGoalsController : KRTMultiLayoutUI<KRTGoalsElements>, KRTIDimmableView, KRTIFullScreenCover
{
    private Action? delOnDoneButtonPressed;

    public bool onlyDimTablet = true;
    public KRTBackgroundDimmer dimmer = null!;

    /// <summary>Whether goals that were reached are celebrated once the screen stands.</summary>
    public bool shouldAwardGoalsIfNeeded { get; set; }

    /// <summary>Runs when the screen closes because the game for a goal is dealt.</summary>
    public Action? onCloseToDealGoalGame { get; set; }

    KRTBackgroundDimmer? KRTIDimmableView.dimmer => dimmer;

    bool KRTIDimmableView.onlyDimTablet => onlyDimTablet;

    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        ForEachLayout(e => e.buttonDone.Clicked.Add(HandleDoneButtonClicked));
    }

    public void SetDoneButtonCallback(Action? argCallback) => delOnDoneButtonPressed = argCallback;

    public virtual void HandleDoneButtonClicked()
    {
        KRTUIManager.instance.DismissView(this);
        delOnDoneButtonPressed?.Invoke();
    }

    public virtual void ViewWasDismissed() => Object.Destroy();

    public virtual bool HandleBackButtonPressed()
    {
        if (currentlyDisplayedElement.buttonDone.Interactable)
            HandleDoneButtonClicked();
        return true;
    }
}
