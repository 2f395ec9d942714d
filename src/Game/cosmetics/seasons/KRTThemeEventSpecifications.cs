/*
 * Reads the theme events from JSON text, strictly as to member names, and hands them out in the
 * order of the JSON array.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using KRT.Localization;

namespace KRT.Common;

/// <summary>The list of all theme events.</summary>
public sealed class KRTThemeEventSpecifications(IReadOnlyList<KRTThemeEventSpecification> themeEventSpecifications)
{
    /// <summary>
    /// Months can be written by name. A member that KRTThemeEventSpecification lacks makes Parse
    /// throw, so a misspelt name does not go unnoticed.
    /// </summary>
    private static readonly JsonSerializerOptions s_format = new()
    {
        Converters = { new JsonStringEnumConverter(), new JsonTextConverter<LocString>(LocString.Parse) },
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    };

    public IReadOnlyList<KRTThemeEventSpecification> GetThemeEventSpecifications() => themeEventSpecifications;

    /// <summary>
    /// The JSON literal null gives an empty list.
    /// </summary>
    public static KRTThemeEventSpecifications Parse(string json) =>
        new(JsonSerializer.Deserialize<KRTThemeEventSpecification[]>(json, s_format) ?? []);
}
