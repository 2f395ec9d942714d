namespace Velquist;

/// <summary>A developer tool that shows each event from the publisher's services as it arrives.</summary>
public sealed class GameAppEventHandler : Component
{
    private const int SHOWN_LENGTH = 16;

    /// <summary>Named "event" in the scene.</summary>
    public Label eventText = null!;

    protected override void OnStart() => Event.RegisterEventReceiver(new EventConsumer(this));

    private static string profileToString(VelquistSdk.VelquistProfile? profile) => profile is null ? "null"
        : $", locale={profile.locale.language}-{profile.locale.country}-{profile.locale.variant}" +
          $", loggingId={Shorten(profile.loggingId)}, gamerProfileId={Shorten(profile.gamerProfileId)} }}";

    private static string Shorten(string text) => text.Length > SHOWN_LENGTH ? $"{text[..SHOWN_LENGTH]}...({text.Length})" : text;

    private sealed class EventConsumer(GameAppEventHandler gameAppEventHandler) : Event.VelquistEventReceiver
    {
        public void OnVelquistUIVisible() => Show("event=OnVelquistUIVisible");

        public void OnVelquistUIHidden() => Show("event=OnVelquistUIHidden");

        public void OnUserStateChange(VelquistSdk.VelquistSdkState state) => Show(
            $"event=OnUserStateChange currentProfile = {profileToString(state.currentProfile)}" +
            $", previousProfile = {profileToString(state.previousProfile)}");

        private void Show(string text) => gameAppEventHandler.eventText.Text = text;
    }
}
