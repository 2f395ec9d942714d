/*
 * Sets up the countdown and the preview sprites from the active event in Init, then passes updates
 * on to the countdown and releases the sprites in Unload.
 */
using KRT.Common;

namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>One layout of the starting soon popup.</summary>
public class KRTCommunityEventStartingSoonElements : KRTCommunityEventElementsBase
{
    public KRTTimedEventCountdownTimer countdownTimer = null!;
    public KRTCommunityEventTextureLoader resources = null!;

    public override KRTCommunityEventPopupType popupType => KRTCommunityEventPopupType.StartingSoon;

    public override void Init()
    {
        base.Init();
        // Without an active event neither the countdown nor the sprites are set up.
        if (ActiveEvent is not { } active)
            return;
        countdownTimer.Init(active, "");
        resources.Load(active.GetPreviewDefinitionsForSelectedVariants(false));
    }

    public override void DoUpdate(KRTTimeVals argTimeVals) => countdownTimer.DoUpdate(argTimeVals);

    public override void Unload() => resources.Unload();
}
