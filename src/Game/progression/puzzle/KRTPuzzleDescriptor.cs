using System.Text.Json;
using KRT.Localization;

namespace KRT.Common;

/// <summary>One puzzle: a picture, which becomes a background when it is finished, and how it is cut.</summary>
public sealed class KRTPuzzleDescriptor
{
    private static readonly JsonSerializerOptions s_format = new() { ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    /// <summary>Saves know the puzzle by it.</summary>
    public int uniqueId { get; init; }

    /// <summary>The background that it shows and unlocks.</summary>
    public int imageCustomizationId { get; init; }

    public required KRTPuzzleShape puzzleShape { get; init; }

    /// <summary>Its name.</summary>
    public required LocString puzzleDescription { get; init; }

    /// <summary>The height of the part of the picture that is used, which is 1 high in all.</summary>
    public float cropSize { get; init; } = 1;

    public float cropCenterPositionX { get; init; } = 0.5f;

    public float cropCenterPositionY { get; init; } = 0.5f;

    public Vector2 cropCenterPosition => new(cropCenterPositionX, cropCenterPositionY);

    /// <summary>All puzzles, in the order of play.</summary>
    public static List<KRTPuzzleDescriptor> ParseAll(string json) =>
        JsonSerializer.Deserialize<List<KRTPuzzleDescriptor>>(json, s_format) ?? [];
}
