/*
 * Runs a community event popup from set-up to removal across its layouts. Init prepares each
 * layout and subscribes to its close event, and DoUpdate ticks them. A layout that wants to close
 * triggers onWillClosePopup, HandleWillClosePopup asks the UI manager to dismiss the view, and
 * ViewWasDismissed cleans up.
 */
using KRT.Common;
using KRT.TimedEvents;
using KRT.TimedEvents.CommunityEvents;

namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>The base class of community event popups. Only their buttons dismiss them, and they are destroyed afterwards.</summary>
public abstract class KRTCommunityEventControllerBase<T> : KRTMultiLayoutUI<T>, KRTIDimmableView, KRTICommunityEventController
    where T : KRTCommunityEventElementsBase
{
    public KRTBackgroundDimmer bgDim = null!;

    public virtual KRTBackgroundDimmer? dimmer => bgDim;

    /// <summary>
    /// Null when there is no library manager, so callers have to test it.
    /// </summary>
    protected static KRTCommunityEventManager? Manager => KRTTimedEventLibraryManager.instance?.GetManager<KRTCommunityEventManager>();

    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        // Derived classes that call base.Init first find their layouts already initialised
        // afterwards.
        ForEachLayout(e =>
        {
            e.Init();
            e.onWillClosePopup += HandleWillClosePopup;
        });
    }

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        base.DoUpdate(argTimeVals);
        // The hidden layouts count down too, since a resize may show them.
        for (int i = 0; i < GetInstancedLayouts.Count; i++)
            GetInstancedLayouts[i].DoUpdate(argTimeVals);
    }

    public virtual bool HandleBackButtonPressed() => false;

    public virtual void ViewWasShown() { }

    public virtual void ViewWasDismissed()
    {
        // The layouts release their resources while they still exist, so this has to precede
        // Destroy.
        ForEachLayout(static e => e.Unload());
        Object.Destroy();
    }

    public virtual KRTCommunityEventAudioType GetAlternativeWindowInAudioHook() => KRTCommunityEventAudioType.None;

    protected void HandleWillClosePopup() => KRTUIManager.instance.DismissView(this);
}
