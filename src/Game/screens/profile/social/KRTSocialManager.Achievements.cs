/*
 * Keeps one achievement object per id and sends its progress to the platform. The setters all end
 * in the SetAchievementProgress overload that takes an achievement object, which decides whether a
 * value is worth reporting. Saved text waits in pendingActiveAchievementsString until
 * DoFirstUpdate has created the platform and ProcessSavedAchievements can turn it into objects.
 * After the first successful sign-in, OnInProgressAchievementsLoaded merges the platform's
 * achievements with these and reports whatever is still unreported. DescribeAchievements turns the
 * dictionary back into text for saving.
 */
using System.Globalization;
using System.Text;
using KRT.Common;

namespace KRT.Social;

// Achievement progress: reporting, loading and saving.
public partial class KRTSocialManager
{
    /// <summary>
    /// Saved text is a run of entries, each made of an id, the part separator, a percentage and the
    /// entry separator. Changing either character makes existing saves unreadable.
    /// </summary>
    private const char PART_SEPARATOR = '\u001F', ENTRY_SEPARATOR = '\u001E';
    private const double COMPLETE = 100;

    /// <summary>
    /// Keyed by id, case-sensitive. Loading from the platform replaces the objects, so look an
    /// achievement up again instead of holding on to it.
    /// </summary>
    private readonly Dictionary<string, KRTSocialAchievement> achievements = new(StringComparer.Ordinal);

    public virtual void ShowAchievementsUI()
    {
        if (AreSocialFeaturesAvailable)
            currentPlatform!.ShowAchievementsUI();
    }

    /// <summary>
    /// A null achievement fails the pattern, so the answer is false while no user is signed in.
    /// </summary>
    public bool IsAchievementCompleted(string argID) => GetAchievement(argID) is { completed: true };

    public bool IsAchievementCompleted(KRTSocialAchievementDefinition argDefinition) => IsAchievementCompleted(argDefinition.achievementID);

    /// <summary>Completes every achievement whose target the value has reached.</summary>
    public virtual void SetAchievementsCompleted(int argValue, IReadOnlyList<KRTSocialAchievementDefinition> argDefinitions)
    {
        foreach (KRTSocialAchievementDefinition definition in argDefinitions)
        {
            if (definition.achievementID.Length > 0)
                SetAchievementCompleted(definition.achievementID, argValue, definition.achievementTarget, definition.smallIsBetter);
        }
    }

    public virtual void SetAchievementCompleted(string argName, int argValue, int argTarget, bool argSmallIsBetter)
    {
        // Reaching the target exactly counts both ways. A value of 50 with a target of 60
        // completes only if small is better.
        if (argSmallIsBetter ? argValue <= argTarget : argValue >= argTarget)
            SetAchievementCompleted(argName);
    }

    public virtual void SetAchievementCompleted(KRTSocialAchievementDefinition argDefinition) =>
        SetAchievementCompleted(argDefinition.achievementID);

    public virtual void SetAchievementCompleted(string argName) => SetAchievementProgress(argName, COMPLETE);

    /// <summary>Sets each achievement's progress from the value and its target.</summary>
    public virtual void SetAchievementsProgress(int argValue, IReadOnlyList<KRTSocialAchievementDefinition> argDefinitions)
    {
        foreach (KRTSocialAchievementDefinition definition in argDefinitions)
        {
            if (definition.achievementID.Length > 0)
                SetAchievementProgress(definition.achievementID, argValue, definition.achievementTarget);
        }
    }

    /// <summary>
    /// The cast prevents integer division: 3 of 4 gives 75, not 0.
    /// </summary>
    public virtual void SetAchievementProgress(string argID, int argValue, int argLimit) =>
        SetAchievementProgress(argID, argValue / (double)argLimit * COMPLETE);

    public virtual void SetAchievementProgress(string argID, double argPercent)
    {
        if (AreSocialFeaturesAvailable)
            SetAchievementProgress(GetAchievement(argID), argPercent);
    }

    public virtual void IncrementAchievementProgress(string argID, double argAmount)
    {
        if (AreSocialFeaturesAvailable && GetAchievement(argID) is { } achievement)
            SetAchievementProgress(achievement, achievement.percentCompleted + argAmount);
    }

    /// <summary>Returns null while no user is signed in.</summary>
    public virtual KRTSocialAchievement? GetAchievement(string argID)
    {
        // Passing this check also guarantees that currentPlatform is not null, which the next
        // statement relies on.
        if (!AreSocialFeaturesAvailable)
            return null;
        if (!achievements.TryGetValue(argID, out KRTSocialAchievement? achievement) && currentPlatform!.CreateAchievement() is { } made)
        {
            made.id = argID;
            achievements[argID] = achievement = made;
        }
        return achievement;
    }

    public virtual void ResetAllAchievements() => currentPlatform?.ResetAllAchievements();

    /// <summary>Reports progress to the platform. A decrease is never reported.</summary>
    public void SetAchievementProgress(KRTSocialAchievement? argAchievement, double argPercent)
    {
        if (argAchievement is null || !AreSocialFeaturesAvailable)
            return;
        // A completion that was never reported, such as one restored from a save, gets past this
        // check and is still sent.
        if (argAchievement.percentCompleted >= COMPLETE && argAchievement.lastReportedDate != default)
            return;
        // After a report of 40, the values 30 and 40 are ignored and 55 is sent. Without a report,
        // an equal value passes, which OnInProgressAchievementsLoaded needs to send saved
        // progress.
        if (argAchievement.lastReportedDate != default && argPercent <= argAchievement.percentCompleted)
            return;
        // Set this before reporting, because ReportProgress takes the percentage from the object.
        argAchievement.percentCompleted = argPercent;
        argAchievement.ReportProgress(null);
        if (argPercent >= COMPLETE)
            KRTAnalyticsManager.instance.LogEvent(
                AnalyticsServices.FlurryAndTD, "Achievement earned",
                new Dictionary<string, string> { ["achievement_ID"] = argAchievement.id });
    }

    protected virtual void OnInProgressAchievementsLoaded(KRTSocialAchievement[]? argAchievements)
    {
        foreach (KRTSocialAchievement known in argAchievements ?? [])
        {
            // If the save has 60 and the platform 40, 60 is reported through the platform's
            // object, which then replaces ours. If the platform is ahead, its value wins.
            if (achievements.TryGetValue(known.id, out KRTSocialAchievement? own) && own.percentCompleted > known.percentCompleted)
                SetAchievementProgress(known, own.percentCompleted);
            achievements[known.id] = known;
        }
        foreach (KRTSocialAchievement achievement in achievements.Values)
        {
            // SetAchievementProgress changes the object but not the dictionary, so it can be
            // called during this enumeration.
            if (achievement.lastReportedDate == default && achievement.percentCompleted > 0)
                SetAchievementProgress(achievement, achievement.percentCompleted);
        }
    }

    private void ProcessSavedAchievements()
    {
        foreach (string entry in (pendingActiveAchievementsString ?? "").Split(ENTRY_SEPARATOR, StringSplitOptions.RemoveEmptyEntries))
        {
            // An entry without an id or a percentage is skipped; parts after the second are
            // ignored.
            if (entry.Split(PART_SEPARATOR) is not [{ Length: > 0 } id, { Length: > 0 } percent, ..] ||
                currentPlatform?.CreateAchievement() is not { } achievement)
                continue;
            achievement.id = id;
            achievement.percentCompleted = ParsePercent(percent);
            achievements[id] = achievement;
        }
        // From here on SaveMyData describes the dictionary instead of writing the loaded text
        // back.
        pendingActiveAchievementsString = null;
    }

    // Older saves were written in the player's culture, so they may have a decimal comma.
    private static double ParsePercent(string text) =>
        double.TryParse(text.Replace(',', '.'), NumberStyles.Float, CultureInfo.InvariantCulture, out double percent) ? percent : 0;

    private string DescribeAchievements()
    {
        var text = new StringBuilder();
        foreach ((string id, KRTSocialAchievement achievement) in achievements)
        {
            // Achievements without progress are left out, since GetAchievement creates them again
            // on demand.
            if (achievement.percentCompleted > 0)
                text.Append(CultureInfo.InvariantCulture, $"{id}{PART_SEPARATOR}{achievement.percentCompleted}{ENTRY_SEPARATOR}");
        }
        return text.ToString();
    }
}
