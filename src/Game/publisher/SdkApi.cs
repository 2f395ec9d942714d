namespace Velquist;

/// <summary>What an implementation of the publisher's services can do.</summary>
public interface SdkApi
{
    void ShowVelquistAccessButton();

    void HideVelquistAccessButton();

    void SetLocale(VelquistSdk.Locale locale);

    void SetupCrashReporter();

    void UpdateCrashReporterConfig();
}
