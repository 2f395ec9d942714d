using System.Globalization;
using KRT.Extensions;
using KRT.Localization;

namespace KRT.Common;

// Titles have a male and a female form. The male form is shown until the player has chosen.
public partial class KRTProgressionManager
{
    private const char NEW_TITLE_VALUE_SEPARATOR = ',';

    private readonly OrderedSet<int> newTitleIDs = [];
    private bool? areTitlesGenderNeutral;

    public KRTGender fallbackGender { get; set; } = KRTGender.Male;

    public virtual KRTGender GetTitleGenderSelected() => progressionProfile.GetSelectedProgressionTitleGender();

    public void SetTitleGenderSelected(KRTGender gender) => progressionProfile.SetSelectedProgressionTitleGender(gender);

    public int GetSelectedTitleID() => progressionProfile.GetSelectedProgressionTitleID();

    public void SetSelectedTitleID(int id)
    {
        progressionProfile.SetSelectedProgressionTitleID(id);
        KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.FlurryAndTD, "TitleSet", new Dictionary<string, string>
        {
            ["progression_currenttitle"] = GetPlayerTitleWithLevel(inEnglish: true),
            ["progression_titlegender"] = GetTitleGenderSelected().ToString(),
        });
    }

    /// <summary>The selected title in the selected gender, without its tier.</summary>
    public LocString GetPlayerTitle() => Form(titles.GetTitleForIDOrDefault(GetSelectedTitleID()), GetTitleGenderSelected());

    /// <param name="titleID">Null for the selected title.</param>
    public uint GetTitleLevel(int? titleID = null) => titles.GetLevelForTitle(titleID ?? GetSelectedTitleID(), GetPlayerLevel());

    /// <summary>The display text of the selected title, with its tier.</summary>
    public string GetPlayerTitleWithLevel(bool inEnglish = false) =>
        WithTier(inEnglish ? GetPlayerTitle().GetEnglish() : GetPlayerTitle().Get(), GetTitleLevel());

    /// <summary>The display text of any title, with its tier.</summary>
    /// <param name="gender">Null for the player's selected gender.</param>
    public string GetPlayerTitleForData(KRTTitleData title, KRTGender? gender = null) =>
        WithTier(Form(title, gender ?? GetTitleGenderSelected()).Get(), GetTitleLevel(title.titleID));

    public KRTTitleData? GetTitleForLevel(uint level, bool includeLooping) => titles.GetTitleForLevel(level, includeLooping);

    public List<KRTTitleData> GetTitlesAvailableForLevel(uint level) => titles.GetTitlesAvailableForLevel(level);

    public KRTTitleData? GetNewestTitleForLevel(uint level) => titles.GetNewestTitleForLevel(level);

    public List<KRTTitleData> GetAllTitles() => titles.GetAllTitles();

    public static bool TitlesForLevelAreGenderNeutral(KRTTitleData title) =>
        !title.maleTitleID.IsValid || !title.femaleTitleID.IsValid || title.maleTitleID.Get() == title.femaleTitleID.Get();

    /// <summary>Null if no title is earned at exactly this level.</summary>
    public bool? TitlesForLevelAreGenderNeutral(uint level) =>
        GetTitleForLevel(level, includeLooping: false) is { } title ? TitlesForLevelAreGenderNeutral(title) : null;

    public bool AreAllTitlesGenderNeutral() => areTitlesGenderNeutral ??= GetAllTitles().TrueForAll(TitlesForLevelAreGenderNeutral);

    /// <summary>The text that names a level's reward, or null if the level earns no title.</summary>
    public virtual string? GetRewardTextForPlayerLevel(uint level)
    {
        if (GetTitleForLevel(level, includeLooping: true) is not { } title)
            return null;
        return GetTitleGenderSelected() != KRTGender.Unknown || TitlesForLevelAreGenderNeutral(title)
            ? KRTLocalization.Get(LocKey.KRT.YOUVE_EARNED_TITLE_X, GetPlayerTitleForData(title))
            : KRTLocalization.Get(
                LocKey.KRT.YOUVE_EARNED_TITLES_X_Y,
                GetPlayerTitleForData(title, KRTGender.Female), GetPlayerTitleForData(title, KRTGender.Male));
    }

    // A new title is one that was earned but not yet seen in the title list.

    public bool IsTitleNew(KRTTitleData title) => IsTitleNew(title.titleID);

    public bool IsTitleNew(int id) => newTitleIDs.Contains(id);

    public void MarkTitleAsSeen(int id) => newTitleIDs.Remove(id);

    public void MarkAllTitlesAsSeen() => newTitleIDs.Clear();

    public int GetNumNewTitles() => newTitleIDs.Count;

    public string GenerateNewTitleSerializationString() =>
        string.Concat(newTitleIDs.Select(static id => id.ToString(CultureInfo.InvariantCulture) + NEW_TITLE_VALUE_SEPARATOR));

    public void LoadSerializationString(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return;
        newTitleIDs.Clear();
        foreach (string piece in text.Split(NEW_TITLE_VALUE_SEPARATOR, StringSplitOptions.RemoveEmptyEntries))
        {
            if (int.TryParse(piece, NumberStyles.Integer, CultureInfo.InvariantCulture, out int id))
                newTitleIDs.Add(id);
        }
    }

    /// <summary>
    /// If the newest title is selected, selects the new level's newest title. An older title that the player picked stays selected.
    /// </summary>
    public void AutoLevelTitleIfNeeded(uint oldLevel, uint newLevel) =>
        progressionProfile.SetSelectedProgressionTitleID(GetAutoLeveledTitleID(GetSelectedTitleID(), oldLevel, newLevel));

    private int GetAutoLeveledTitleID(int titleID, uint oldLevel, uint newLevel) =>
        GetNewestTitleForLevel(oldLevel)?.titleID == titleID && GetNewestTitleForLevel(newLevel) is { } newest ? newest.titleID : titleID;

    private LocString Form(KRTTitleData title, KRTGender gender) =>
        (gender == KRTGender.Unknown ? fallbackGender : gender) == KRTGender.Male ? title.maleTitleID : title.femaleTitleID;

    private static string WithTier(string title, uint tier) =>
        tier < 2 ? title : KRTLocalization.Get(LocKey.KRT.PROGRESSION_TITLE_LEVEL_FORMAT, title, ((int)tier).ToRomanNumeral());
}
