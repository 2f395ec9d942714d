/*
 * Static front for the SDK: the menu, locale, error and event calls go straight to the
 * implementation in SdkHolder. The nested records describe the signed-in user and are read from
 * the JSON of a user state event. VelquistEventSenderImpl calls Parse while dispatching, then
 * replaces profiles with an empty id by null before the game sees them.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Velquist;

/// <summary>The game's entry point to the publisher SDK. Check <see cref="IsInitialized"/> first.</summary>
public static class VelquistSdk
{
    // The locations at which the publisher's menu can open.
    public const int TOP_LEFT = 1, TOP_RIGHT = 2, BOTTOM_LEFT = 3, BOTTOM_RIGHT = 4, CENTER_RIGHT = 5;

    public sealed record Locale(string? language, string? country, string? variant);

    /// <param name="loggingId">Unique to each profile.</param>
    public sealed record VelquistProfile(string gamerProfileId, string loggingId, Locale locale)
    {
        /// <summary>Available to callers that need it, and never logged or saved.</summary>
        public string velquistAccessToken { get; init; } = "";

        /// <summary>
        /// Replaces the generated ToString, which would print every public property, including the
        /// access token.
        /// </summary>
        public override string ToString() => $"{nameof(VelquistProfile)} {loggingId}";

        /// <summary>
        /// Returns null for a missing profile, which the state uses to mean that nobody is signed
        /// in.
        /// </summary>
        internal static VelquistProfile? Read(JsonObject? json)
        {
            if (json is null)
                return null;
            string id = json.Text("gamerProfileId");
            // The JSON key is the name of this variable, so renaming it changes what is read. A
            // missing locale becomes an empty object, which keeps the Locale record itself
            // non-null.
            JsonObject locale = json[nameof(locale)] as JsonObject ?? [];
            return new VelquistProfile(
                id, json.Text("loggingId"), new Locale(locale.Text("language"), locale.Text("country"), locale.Text("variant")))
            {
                velquistAccessToken = json.Text("velquistAccessToken"),
            };
        }
    }

    public sealed record VelquistSdkState(VelquistProfile? currentProfile, VelquistProfile? previousProfile)
    {
        public static VelquistSdkState Parse(string text)
        {
            // Valid JSON of another kind, such as [] or null, also ends in a JsonException.
            JsonObject json = JsonNode.Parse(text) as JsonObject ?? throw new JsonException("A user state is one JSON object.");
            // The keys are the parameter names of the record, so renaming those changes the
            // expected JSON.
            return new VelquistSdkState(
                VelquistProfile.Read(json[nameof(currentProfile)] as JsonObject),
                VelquistProfile.Read(json[nameof(previousProfile)] as JsonObject));
        }
    }

    public static bool IsInitialized => SdkProvider.IsInitialized;

    /// <param name="location">One of the location constants, such as <see cref="TOP_LEFT"/>.</param>
    public static void ShowVelquistMenu(int location) => SdkHolder.vqsdk.ShowVelquistMenu(location);

    public static void HideVelquistMenu() => SdkHolder.vqsdk.HideVelquistMenu();

    public static void ShowVelquistAccessButton() => SdkHolder.vqsdk.ShowVelquistAccessButton();

    public static void HideVelquistAccessButton() => SdkHolder.vqsdk.HideVelquistAccessButton();

    public static void SetLocale(Locale locale) => SdkHolder.vqsdk.SetLocale(locale);

    public static void LogHandledException(Exception exception) => SdkHolder.vqsdk.LogHandledException(exception);

    public static void LeaveBreadcrumb(string breadcrumb) => SdkHolder.vqsdk.LeaveBreadcrumb(breadcrumb);

    public static void SendCLEvent(string clTypeName, string eventDataJson) => SdkHolder.vqsdk.SendCLEvent(clTypeName, eventDataJson);

    /// <summary>
    /// The object carries no state; the methods of Stats are static and are called through the
    /// type.
    /// </summary>
    public static Stats GetVelquistStats() => new();
}
