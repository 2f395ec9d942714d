using System.Text.Json.Serialization;
using KRT.Localization;

namespace KRT.Common;

/// <summary>A rank that players carry, in its two forms.</summary>
public sealed class KRTTitleData
{
    /// <param name="maleKey">The name of a text of the game; so is <paramref name="femaleKey"/>.</param>
    public KRTTitleData(int titleID, uint levelEarned, string femaleKey, string maleKey)
        : this(titleID, levelEarned, new LocString(Enum.Parse<LocKey.Game>(femaleKey)), new LocString(Enum.Parse<LocKey.Game>(maleKey))) { }

    [JsonConstructor]
    public KRTTitleData(int titleID, uint levelEarned, LocString femaleTitleID, LocString maleTitleID) =>
        (this.titleID, this.levelEarned, this.femaleTitleID, this.maleTitleID) = (titleID, levelEarned, femaleTitleID, maleTitleID);

    /// <summary>Saves know a title by it.</summary>
    public int titleID { get; }

    /// <summary>For the first time.</summary>
    public uint levelEarned { get; }

    public LocString maleTitleID { get; }

    public LocString femaleTitleID { get; }
}
