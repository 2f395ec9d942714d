/*
 * Reads the level table as JSON text from the content entry levels/experience, tolerating comments
 * in it, and validates it before returning it, so callers of Load get only checked data.
 */
using System.Text.Json;
using KRT.Common;

namespace Wendrel;

/// <summary>This game's level data, loaded from "content/levels".</summary>
public class WendrelProgressionLevelData : KRTProgressionLevelData
{
    private static readonly JsonSerializerOptions s_format = new() { ReadCommentHandling = JsonCommentHandling.Skip };

    public static WendrelProgressionLevelData Load()
    {
        var levels = JsonSerializer.Deserialize<WendrelProgressionLevelData>(Content.Load<string>("levels/experience")!, s_format)!;
        levels.Validate();
        return levels;
    }
}
