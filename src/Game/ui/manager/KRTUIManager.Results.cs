using KRT.TimedEvents;

namespace KRT.UI;

// What follows a game: its results, or the controls of its solution.
public abstract partial class KRTUIManager
{
    /// <summary>The results of a won game; fill them afterwards.</summary>
    /// <param name="argPerformNewRecordAnimations">Whether stars turn beside new records.</param>
    /// <param name="argOnShown">Runs when the screen has arrived.</param>
    public virtual KRTResultsController ShowResultsUI(bool argPerformNewRecordAnimations, Action? argOnShown)
    {
        KRTResultsController results = InstantiateMultiLayoutUI<KRTResultsController>(Content.Load<Template>("screens/results")!);
        results.SetPerformNewRecordAnimations(argPerformNewRecordAnimations);
        bool isGreeted = KRTTimedEventLibraryManager.instance?.WillOverrideUpcomingResultsScreenWindowInAudio() == true;
        ShowView(results, onViewTweenComplete: argOnShown, argPlayDefaultSound: !isGreeted);
        return results;
    }

    public bool IsResultsUIShowing() => IsShowingUI<KRTResultsController>();

    public virtual void DismissResultsUI()
    {
        if (GetShowingUI<KRTResultsController>() is { } results)
            DismissView(results);
    }

    /// <summary>The controls of a solution that plays. They are furniture, not a view.</summary>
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
