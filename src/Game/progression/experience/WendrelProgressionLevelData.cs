using System.Text.Json;
using KRT.Common;

namespace Wendrel;

/// <summary>The levels of this game.</summary>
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
