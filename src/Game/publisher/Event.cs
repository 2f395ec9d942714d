using System.Text.Json;
using System.Text.Json.Nodes;

namespace Velquist;

/// <summary>The events that the publisher SDK sends to the game.</summary>
public static class Event
{
    public const string ON_USER_STATE_CHANGE = "onUserStateChange";
    public const string ON_VELQUIST_UI_VISIBLE = "onVelquistUiVisible";
    public const string ON_VELQUIST_UI_HIDDEN = "onVelquistUiHidden";

    public interface VelquistEventReceiver
    {
        void OnVelquistUIVisible();

        void OnVelquistUIHidden();

        void OnUserStateChange(VelquistSdk.VelquistSdkState state);
    }

    public sealed record VelquistEvent(string eventId, string eventMsg)
    {
        public static VelquistEvent Parse(string text)
        {
            JsonObject json = JsonNode.Parse(text) as JsonObject ?? throw new JsonException("An event is one JSON object.");
            return new VelquistEvent(json.Text("eventId"), json.Text("eventMsg"));
        }
    }

    /// <summary>Registers the only receiver of all later events, replacing any previous one.</summary>
    public static void RegisterEventReceiver(VelquistEventReceiver receiver) => VelquistEventSenderImpl.RegisterEventReceiver(receiver);

    /// <summary>Returns a string property, or an empty string when it is missing.</summary>
    internal static string Text(this JsonObject json, string name) =>
        json[name] is JsonValue value && value.TryGetValue(out string? text) ? text : "";
}
