using KRT.Social;
using KRT.Timer;
using KRT.UserDataRights;

namespace KRT.Common;

// Signing in to a platform for achievements, for programs that have one.
public abstract partial class KRTGameManagerBase
{
    private bool userAuthenticationScheduled;

    public void ScheduleUserAuthentication() => userAuthenticationScheduled = true;

    /// <summary>Signs in after a while, if that was planned. At the launch the player is not asked anything.</summary>
    public void AuthenticateUserIfScheduled(bool authenticateFromLaunch, float argDelay)
    {
        if (!userAuthenticationScheduled || KRTSocialManager.instance is not { socialEnabled: true } social)
        {
            OnSilentLaunchAuthentication(false);
            return;
        }
        userAuthenticationScheduled = false;
        KRTTimerManager.instance.StartCountdownTimer(
            argDelay, _ => social.AuthenticateUser(authenticateFromLaunch ? OnSilentLaunchAuthentication : (Action<bool>?)null, authenticateFromLaunch));
    }

    /// <summary>Whether the player is signed in now.</summary>
    protected virtual void OnSilentLaunchAuthentication(bool argSuccess) =>
        KRTUserDataRightsManager.instance?.UserAuthenticatedFromSocialManager(argSuccess);

    public void OnAuthenticationRetry(bool argSuccess)
    {
        if (!argSuccess)
            numberTimesUserAuthenticationFailedAtLaunch++;
    }
}
