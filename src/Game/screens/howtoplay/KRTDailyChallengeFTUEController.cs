using KRT.Common;

namespace KRT.UI;

/// <summary>Explains the daily challenges. The game goes on when it is closed.</summary>
public class KRTDailyChallengeFTUEController : KRTPaginatedPopupController
{
    public override void ViewWasDismissed()
    {
        base.ViewWasDismissed();
        KRTGameManagerBase.instance?.OnBlockingViewDismissed();
    }
}
