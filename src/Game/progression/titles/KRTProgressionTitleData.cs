using System.Text.Json;

namespace KRT.Common;

/// <summary>
/// All titles, in the order of the levels that earn them. Beyond the last one they are earned again, each time one tier higher.
/// There has to be at least one, and the last one lies above level 0.
/// </summary>
public class KRTProgressionTitleData
{
    private Dictionary<uint, KRTTitleData>? levelToTitlesDictionary;
    private Dictionary<int, KRTTitleData>? idToTitlesDictionary;

    public List<KRTTitleData> titles { get; private init; } = [];

    /// <summary>After so many levels the titles begin anew.</summary>
    private uint CycleLength => titles[^1].levelEarned;

    private Dictionary<uint, KRTTitleData> ByLevel => levelToTitlesDictionary ??= Index(static title => title.levelEarned);

    public static KRTProgressionTitleData Parse(string json) =>
        new() { titles = JsonSerializer.Deserialize<List<KRTTitleData>>(json, JsonSerializerOptions.Web) ?? [] };

    public List<KRTTitleData> GetAllTitles() => titles;

    public KRTTitleData GetTitleForIDOrDefault(int id) =>
        (idToTitlesDictionary ??= Index(static title => title.titleID)).GetValueOrDefault(id) ?? titles[0];

    /// <summary>The tier that a title has reached; 1 also before it is earned.</summary>
    public uint GetLevelForTitle(int id, uint playerLevel)
    {
        KRTTitleData title = GetTitleForIDOrDefault(id);
        if (playerLevel <= CycleLength)
            return 1;
        return playerLevel / CycleLength + (playerLevel % CycleLength >= title.levelEarned ? 1u : 0);
    }

    /// <summary>The title that reaching just this level earns.</summary>
    /// <param name="includeLooping">Also for the second time and after.</param>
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

    /// <summary>The title earned last by a player of this level.</summary>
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
