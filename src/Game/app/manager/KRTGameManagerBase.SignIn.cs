using KRT.Social;
using KRT.Timer;
using KRT.UserDataRights;

namespace KRT.Common;

// User authentication with a social platform, for games that have one.
public abstract partial class KRTGameManagerBase
{
    private bool userAuthenticationScheduled;

    public void ScheduleUserAuthentication() => userAuthenticationScheduled = true;

    /// <summary>Authenticates after a delay, if that was scheduled. At launch it does so silently.</summary>
    public void AuthenticateUserIfScheduled(bool authenticateFromLaunch, float argDelay)
    {
        if (!userAuthenticationScheduled || KRTSocialManager.instance is not { socialEnabled: true } social)
        {
            OnSilentLaunchAuthentication(false);
            return;
        }
        userAuthenticationScheduled = false;
        KRTTimerManager.instance.StartCountdownTimer(
            argDelay,
            _ => social.AuthenticateUser(authenticateFromLaunch ? OnSilentLaunchAuthentication : null, authenticateFromLaunch));
    }

    /// <summary>Receives whether the user is now authenticated.</summary>
    protected virtual void OnSilentLaunchAuthentication(bool argSuccess) =>
        KRTUserDataRightsManager.instance?.UserAuthenticatedFromSocialManager(argSuccess);

    public void OnAuthenticationRetry(bool argSuccess)
    {
        if (!argSuccess)
            numberTimesUserAuthenticationFailedAtLaunch++;
    }
}
