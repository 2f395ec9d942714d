using System.Text.Json;

namespace KRT.Common;

/// <summary>The publisher's settings from content/settings.json, read on first use.</summary>
public sealed record KRTServiceSettings(KRTServiceSettings.Addresses addresses, KRTServiceSettings.RestoreSalts restoreSalts)
{
    // A missing salt must throw an exception, not be read as empty.
    private static readonly JsonSerializerOptions s_format = new()
    {
        ReadCommentHandling = JsonCommentHandling.Skip,
        RespectRequiredConstructorParameters = true,
        RespectNullableAnnotations = true,
    };

    private static readonly Static<KRTServiceSettings> s_current =
        new(static () => JsonSerializer.Deserialize<KRTServiceSettings>(Content.Read<string>("settings")!, s_format)!);

    public static KRTServiceSettings current
    {
        get => s_current.Value!;
        internal set => s_current.Value = value;
    }

    /// <summary>The publisher's mail and web addresses. An empty address opens nothing.</summary>
    public sealed record Addresses(
        string supportMail = "", string supportPage = "", string privacyPage = "", string termsPage = "", string webSite = "",
        string socialPage = "");

    /// <summary>The salts of the hashes that prove a restore link was made for this game.</summary>
    public sealed record RestoreSalts(
        string level, string puzzles, string crowns, string weeklyBadges, string winningAnimationPacks, string leagues);
}
