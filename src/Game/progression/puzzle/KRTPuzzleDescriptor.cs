using System.Text.Json;
using KRT.Localization;

namespace KRT.Common;

/// <summary>Describes one puzzle: its image, which unlocks as a background when completed, and its shape.</summary>
public sealed class KRTPuzzleDescriptor
{
    private static readonly JsonSerializerOptions s_format = new()
    {
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
    };

    /// <summary>Identifies the puzzle in saves.</summary>
    public int uniqueId { get; init; }

    /// <summary>The id of the background that the puzzle shows and unlocks.</summary>
    public int imageCustomizationId { get; init; }

    public required KRTPuzzleShape puzzleShape { get; init; }

    /// <summary>The puzzle's display name.</summary>
    public required LocString puzzleDescription { get; init; }

    /// <summary>The height of the cropped part of the image, as a fraction of its full height.</summary>
    public float cropSize { get; init; } = 1;

    public float cropCenterPositionX { get; init; } = 0.5f;

    public float cropCenterPositionY { get; init; } = 0.5f;

    public Vector2 cropCenterPosition => new(cropCenterPositionX, cropCenterPositionY);

    /// <summary>All puzzles, in the order of play.</summary>
    public static List<KRTPuzzleDescriptor> ParseAll(string json) =>
        JsonSerializer.Deserialize<List<KRTPuzzleDescriptor>>(json, s_format) ?? [];
}
