/*
 * Finds a month's theme by searching in list order, giving the first match or null if the month
 * has none.
 */
namespace KRT.UI.DailyChallenges;

/// <summary>The themes of all months.</summary>
public sealed class KRTDailyChallengeThemeList(params IReadOnlyList<KRTDailyChallengeTheme> themes)
{
    public IReadOnlyList<KRTDailyChallengeTheme> themes { get; } = themes;

    public KRTDailyChallengeTheme? GetThemeForMonth(Month month) => themes.FirstOrDefault(theme => theme.month == month);
}
