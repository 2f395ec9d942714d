/*
 * Passes the caller's data to each layout and keeps the layouts on the same avatar. After Init,
 * the avatars and SetData must come before ViewWillBeShown, which connects the layouts and jumps
 * to the starting index. From then on DoUpdate lets the visible layout track its carousel. When
 * its centred avatar changes, it reports the index here and the controller copies it to the
 * others. That echo ends because a layout ignores an index it already has.
 */
using KRT.Common;

namespace KRT.UI;

/// <summary>
/// The V2 avatar selector, which also shows the player's editable nickname. The caller supplies the avatars, the starting index, the texts
/// and the callbacks, and dismisses the view.
/// </summary>
public class KRTAvatarSelectorControllerV2 : KRTMultiLayoutUI<KRTAvatarSelectorElementsV2>, KRTIPopup, KRTIDimmableView
{
    private Action? onBackButtonPressed;
    private int startingDataIndex;
    /// <summary>
    /// A separate flag is needed because 0 is a valid starting index.
    /// </summary>
    private bool hasDataBeenSet;

    public KRTBackgroundDimmer _dimmer = null!;

    public virtual KRTBackgroundDimmer? dimmer => _dimmer;

    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        ForEachLayout(e => e.backButton.Clicked.Add(OnBackButtonPressed));
    }

    public void LoadWithAvatarDefinitions(IReadOnlyList<KRTAvatarDefinition> argAvatars) =>
        ForEachLayout(e => e.LoadWithAvatarDefinitions(argAvatars));

    /// <summary>
    /// Only stores the index; it takes effect in ViewWillBeShown.
    /// </summary>
    public void SetData(int argStartingDataIndex) => (startingDataIndex, hasDataBeenSet) = (argStartingDataIndex, true);

    public void SetTitleText(string argText) => ForEachLayout(e => SetText(e.titleText, argText));

    public void SetHeaderText(string argText) => ForEachLayout(e => SetText(e.headerText, argText));

    public void SetEditNameText(string argNickname) => ForEachLayout(e => SetText(e.editNameText, argNickname));

    public void SetEditNameVisible(bool argVisible) => ForEachLayout(e =>
    {
        if (e.editNameContainer is { } row)
            row.Active = argVisible;
    });

    /// <summary>
    /// Turns off the edit button's container only, whereas SetEditNameVisible switches the
    /// container of the name. Layouts without one are skipped.
    /// </summary>
    public void DisablePlayerNameEditBox() => ForEachLayout(e =>
    {
        if (e.editNameButtonContainer is { } button)
            button.Object.Active = false;
    });

    /// <summary>
    /// The action receives the avatar's UniqueId, whereas SetData takes an index.
    /// </summary>
    public void SetOnDoneButtonPressed(Action<int> argAction) => ForEachLayout(e => e.SetOnDoneButtonPressed(argAction));

    public void SetOnEditNameButtonPressed(Action argAction) => ForEachLayout(e => e.SetOnEditNameButtonPressed(argAction));

    public void SetOnBackButtonPressed(Action argAction) => onBackButtonPressed = argAction;

    public void OnBackButtonPressed() => onBackButtonPressed?.Invoke();

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        base.DoUpdate(argTimeVals);
        // Layouts that are not active in the tree return at once, so hidden carousels do not
        // report an index.
        ForEachLayout(static e => e.DoUpdate());
    }

    /// <summary>
    /// Meant to run once per instance, because each layout's Init adds click listeners. Without
    /// SetData an error is logged and the selector still opens, at index 0.
    /// </summary>
    public virtual void ViewWillBeShown()
    {
        if (!hasDataBeenSet)
            KRTLogger.LogError("Avatar Selector Controller (v2) was shown before SetData() was called");
        ForEachLayout(e => e.Init(OnLastKnownDataIndexChanged));
        // A separate pass, so that each layout has its callback and carousel delegate before any
        // index changes. Indices wrap around: 12 with 10 avatars becomes 2. A hidden layout only
        // stores the index.
        ForEachLayout(e => e.JumpToDataIndex(startingDataIndex));
    }

    public virtual void ViewWasShown() => KRTGameManagerBase.instance.AddFrameRateLimiterBlocker(ShouldBlockFrameRateLimiter);

    public virtual void ViewWasDismissed()
    {
        KRTGameManagerBase.instance.RemoveFrameRateLimiterBlocker(ShouldBlockFrameRateLimiter);
        Object.Destroy();
    }

    public virtual bool HandleBackButtonPressed()
    {
        OnBackButtonPressed();
        return true;
    }

    /// <summary>
    /// True while the displayed carousel scrolls or slides after a tap.
    /// </summary>
    private bool ShouldBlockFrameRateLimiter() => currentlyDisplayedElement.IsMoving;

    // Keeps the centred avatar the same in all layouts.
    private void OnLastKnownDataIndexChanged(int argIndex) => ForEachLayout(e => e.SetLastKnownDataIndex(argIndex, argPlaySound: false));

    /// <summary>
    /// The title, header and name labels are optional, so a layout may leave them out.
    /// </summary>
    private static void SetText(Label? label, string text)
    {
        if (label is not null)
            label.Text = text;
    }
}
