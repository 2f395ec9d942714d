using System.Text.Json.Serialization;
using KRT.Localization;

namespace KRT.Common;

/// <summary>A player title, in its female and male form.</summary>
public sealed class KRTTitleData
{
    /// <param name="maleKey">The name of a <see cref="LocKey.Game"/> key, as is <paramref name="femaleKey"/>.</param>
    public KRTTitleData(int titleID, uint levelEarned, string femaleKey, string maleKey)
        : this(titleID, levelEarned, new LocString(Enum.Parse<LocKey.Game>(femaleKey)), new LocString(Enum.Parse<LocKey.Game>(maleKey))) { }

    [JsonConstructor]
    public KRTTitleData(int titleID, uint levelEarned, LocString femaleTitleID, LocString maleTitleID) =>
        (this.titleID, this.levelEarned, this.femaleTitleID, this.maleTitleID) = (titleID, levelEarned, femaleTitleID, maleTitleID);

    /// <summary>Identifies the title in saves.</summary>
    public int titleID { get; }

    /// <summary>The level at which the title is first earned.</summary>
    public uint levelEarned { get; }

    public LocString maleTitleID { get; }

    public LocString femaleTitleID { get; }
}
