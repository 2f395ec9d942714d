using System.Text.Json;

namespace KRT.Common;

/// <summary>
/// All titles, ordered by the level that earns them. After the last one they are earned again, one tier higher each time. There must be at
/// least one, and the last one's level must be above 0.
/// </summary>
public class KRTProgressionTitleData
{
    private Dictionary<uint, KRTTitleData>? levelToTitlesDictionary;
    private Dictionary<int, KRTTitleData>? idToTitlesDictionary;

    public List<KRTTitleData> titles { get; private init; } = [];

    /// <summary>The number of levels after which the titles repeat.</summary>
    private uint CycleLength => titles[^1].levelEarned;

    private Dictionary<uint, KRTTitleData> ByLevel => levelToTitlesDictionary ??= Index(static title => title.levelEarned);

    public static KRTProgressionTitleData Parse(string json) =>
        new() { titles = JsonSerializer.Deserialize<List<KRTTitleData>>(json, JsonSerializerOptions.Web) ?? [] };

    public List<KRTTitleData> GetAllTitles() => titles;

    public KRTTitleData GetTitleForIDOrDefault(int id) =>
        (idToTitlesDictionary ??= Index(static title => title.titleID)).GetValueOrDefault(id) ?? titles[0];

    /// <summary>The tier that a title has reached. It is 1 even before the title is earned.</summary>
    public uint GetLevelForTitle(int id, uint playerLevel)
    {
        KRTTitleData title = GetTitleForIDOrDefault(id);
        if (playerLevel <= CycleLength)
            return 1;
        return playerLevel / CycleLength + (playerLevel % CycleLength >= title.levelEarned ? 1u : 0);
    }

    /// <summary>The title earned at exactly this level, or null.</summary>
    /// <param name="includeLooping">Also counts titles that are earned again at a higher tier.</param>
    public KRTTitleData? GetTitleForLevel(uint level, bool includeLooping)
    {
        if (ByLevel.TryGetValue(level, out KRTTitleData? title))
            return title;
        if (!includeLooping || CycleLength >= level)
            return null;
        uint folded = level % CycleLength;
        return ByLevel.GetValueOrDefault(folded == 0 ? CycleLength : folded);
    }

    public List<KRTTitleData> GetTitlesAvailableForLevel(uint level)
    {
        List<KRTTitleData> available = [];
        uint last = Math.Min(level, ByLevel.Count == 0 ? 0 : ByLevel.Keys.Max());
        for (uint i = 0; i <= last; i++)
        {
            if (ByLevel.TryGetValue(i, out KRTTitleData? title))
                available.Add(title);
        }
        return available;
    }

    /// <summary>The title most recently earned by a player of this level.</summary>
    public KRTTitleData? GetNewestTitleForLevel(uint level)
    {
        KRTTitleData? newest = null;
        if ((ByLevel.Count == 0 ? 0 : ByLevel.Keys.Max()) >= level)
        {
            for (uint i = level; i > 0 && newest is null; i--)
                newest = ByLevel.GetValueOrDefault(i);
            return newest;
        }
        uint highest = 0;
        foreach (KRTTitleData title in titles)
        {
            uint tier = GetLevelForTitle(title.titleID, level);
            if (tier >= highest)
                (highest, newest) = (tier, title);
        }
        return newest;
    }

    public void ClearTitleData()
    {
        titles.Clear();
        levelToTitlesDictionary = null;
        idToTitlesDictionary = null;
    }

    public void AddNewTitle(int id, uint level, string femaleKey, string maleKey) =>
        titles.Add(new KRTTitleData(id, level, femaleKey, maleKey));

    private Dictionary<T, KRTTitleData> Index<T>(Func<KRTTitleData, T> key) where T : notnull
    {
        Dictionary<T, KRTTitleData> index = [];
        foreach (KRTTitleData title in titles)
            index[key(title)] = title;
        return index;
    }
}
