/*
 * Gives popup layouts a done button, a close event and access to the active event. A done click is
 * reported to analytics, plays a sound and then triggers onWillClosePopup, to which the controller
 * subscribes.
 */
using KRT.Audio;
using KRT.Common;
using KRT.TimedEvents;
using KRT.TimedEvents.CommunityEvents;

namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>One layout of a community event popup.</summary>
public abstract class KRTCommunityEventElementsBase : KRTMultiLayoutElementBase
{
    public KRTTextButton _buttonDone = null!;

    public KRTTextButton buttonDone => _buttonDone;

    public KRTEvent onWillClosePopup { get; set; } = new();

    public abstract KRTCommunityEventPopupType popupType { get; }

    protected static KRTCommunityEventManager? Manager => KRTTimedEventLibraryManager.instance?.GetManager<KRTCommunityEventManager>();

    /// <summary>
    /// Null both without a manager and without an active event, so layouts need only one test.
    /// </summary>
    protected static KRTCommunityEventData? ActiveEvent => Manager?.activeEvent;

    /// <summary>
    /// An override has to call this, or the done button is not connected to its handler.
    /// </summary>
    public virtual void Init() => _buttonDone.Clicked.Set(HandleDoneButtonClicked);

    public virtual void HandleDoneButtonClicked()
    {
        Manager?.GetAnalytics().DidClickPopupButton(popupType, isActionButton: false);
        PlayDoneButtonAudio();
        WillClosePopup();
    }

    public virtual void PlayDoneButtonAudio() => KRTCoreAudioHooks.instance.defaultButtonTapSound.PlayNullCheck();

    /// <summary>
    /// Other buttons can call this to close the popup without the done button's report and sound.
    /// </summary>
    public virtual void WillClosePopup() => onWillClosePopup.Trigger();

    public virtual void DoUpdate(KRTTimeVals argTimeVals) { }

    public virtual void Unload() { }
}
