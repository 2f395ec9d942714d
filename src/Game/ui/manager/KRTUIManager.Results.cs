using KRT.TimedEvents;

namespace KRT.UI;

// The results screen and the replay controls.
public abstract partial class KRTUIManager
{
    /// <summary>Shows the results screen of a won game. The caller populates it afterwards.</summary>
    /// <param name="argPerformNewRecordAnimations">Whether stars spin beside new records.</param>
    /// <param name="argOnShown">Called when the show tween has completed.</param>
    public virtual KRTResultsController ShowResultsUI(bool argPerformNewRecordAnimations, Action? argOnShown)
    {
        KRTResultsController results = InstantiateMultiLayoutUI<KRTResultsController>(Content.Load<Template>("screens/results")!);
        results.SetPerformNewRecordAnimations(argPerformNewRecordAnimations);
        bool isSoundOverridden = KRTTimedEventLibraryManager.instance?.WillOverrideUpcomingResultsScreenWindowInAudio() == true;
        ShowView(results, onViewTweenComplete: argOnShown, argPlayDefaultSound: !isSoundOverridden);
        return results;
    }

    public bool IsResultsUIShowing() => IsShowingUI<KRTResultsController>();

    public virtual void DismissResultsUI()
    {
        if (GetShowingUI<KRTResultsController>() is { } results)
            DismissView(results);
    }

    /// <summary>Shows the controls of a solution replay. They are a persistent view, not on the view stack.</summary>
    public virtual KRTReplayController? ShowReplayControls()
    {
        replayController = InstantiateMultiLayoutUI<KRTReplayController>(templateDefs.smhtwPath);
        if (replayController is not null)
            persistentViews.Add(replayController);
        return replayController;
    }

    public virtual void HideReplayControls()
    {
        if (replayController is { } controls)
        {
            persistentViews.Remove(controls);
            replayController = null;
            controls.Object.Destroy();
        }
        ShowHUD(true);
        ResetHUDHeaderValues();
    }
}
