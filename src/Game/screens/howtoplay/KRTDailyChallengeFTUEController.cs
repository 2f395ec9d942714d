using KRT.Common;

namespace KRT.UI;

/// <summary>The first-time (FTUE) popup that explains the daily challenges. The game resumes when it is dismissed.</summary>
public class KRTDailyChallengeFTUEController : KRTPaginatedPopupController
{
    public override void ViewWasDismissed()
    {
        base.ViewWasDismissed();
        KRTGameManagerBase.instance.OnBlockingViewDismissed();
    }
}
