using System.Text.Json;

namespace KRT.Common;

/// <summary>What whoever ships the game decides, in content/settings.json. It is read when it is first wanted.</summary>
public sealed record KRTServiceSettings(KRTServiceSettings.Addresses addresses, KRTServiceSettings.RestoreSalts restoreSalts)
{
    // A salt that is left out must not count as an empty one.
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

    /// <summary>Where the makers can be reached. An empty address opens nothing.</summary>
    public sealed record Addresses(
        string supportMail = "", string supportPage = "", string privacyPage = "", string termsPage = "", string webSite = "",
        string socialPage = "");

    /// <summary>Each proves that a restore link was made for this game.</summary>
    public sealed record RestoreSalts(
        string level, string puzzles, string crowns, string weeklyBadges, string winningAnimationPacks, string leagues);
}
