using System.Text.Json;
using System.Text.Json.Nodes;

namespace Velquist;

/// <summary>The game's way to the publisher's services. Ask <see cref="IsInitialized"/> first.</summary>
public static class VelquistSdk
{
    public sealed record Locale(string? language, string? country, string? variant);

    public sealed record VelquistProfile(string gamerProfileId, string loggingId, Locale locale)
    {
        internal static VelquistProfile? Read(JsonObject? json)
        {
            // Without an id nobody is signed in.
            if (json is null || json.Text("gamerProfileId") is not { Length: > 0 } id)
                return null;
            JsonObject locale = json[nameof(locale)] as JsonObject ?? [];
            return new VelquistProfile(id, json.Text("loggingId"), new Locale(locale.Text("language"), locale.Text("country"), locale.Text("variant")));
        }
    }

    public sealed record VelquistSdkState(VelquistProfile? currentProfile, VelquistProfile? previousProfile)
    {
        public static VelquistSdkState Parse(string text)
        {
            JsonObject json = JsonNode.Parse(text) as JsonObject ?? throw new JsonException("A user state is one JSON object.");
            return new VelquistSdkState(
                VelquistProfile.Read(json[nameof(currentProfile)] as JsonObject), VelquistProfile.Read(json[nameof(previousProfile)] as JsonObject));
        }
    }

    public static bool IsInitialized => SdkProvider.IsInitialized;

    public static void ShowVelquistAccessButton() => SdkHolder.vqsdk.ShowVelquistAccessButton();

    public static void HideVelquistAccessButton() => SdkHolder.vqsdk.HideVelquistAccessButton();

    public static void SetLocale(Locale locale) => SdkHolder.vqsdk.SetLocale(locale);
}
