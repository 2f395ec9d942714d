namespace Velquist;

/// <summary>The services where there are none: nobody is signed in, nothing is shown, no event comes.</summary>
public sealed class VelquistSdkDummyImpl : SdkApi
{
    public void ShowVelquistAccessButton() => VqLog.Log("VelquistSdkDummyImpl ShowVelquistAccessButton.");

    public void HideVelquistAccessButton() => VqLog.Log("VelquistSdkDummyImpl HideVelquistAccessButton.");

    public void SetLocale(VelquistSdk.Locale locale) => VqLog.Log("VelquistSdkDummyImpl SetLocale.");

    public void SetupCrashReporter() => VqLog.Log("SetupCrashReporter");

    public void UpdateCrashReporterConfig() => VqLog.Log("UpdateCrashReporterConfig");
}
