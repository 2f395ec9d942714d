using System.Globalization;
using KRT.Common;

namespace Wendrel;

public sealed partial class GameManager
{
    private int vegasScoreToRestore;

    /// <summary>The salt of a restore link's hash; the same as for the link that restores the level.</summary>
    public static string VEGAS_RESTORE_MD5_SALT => KRTProgressionManager.RESTORE_MD5_SALT;

    /// <summary>A Vegas score is restored only in the first update, so its link must be the one that launches the game.</summary>
    public override void LaunchUrl(string launchUrl)
    {
        if (!IsValidLaunchUrl(launchUrl))
            return;
        base.LaunchUrl(launchUrl);
        string? value = KRTUtil.GetUrlParamByName("vcsrst", launchUrl), hash = KRTUtil.GetUrlParamByName("vcsrsth", launchUrl);
        if (!string.IsNullOrEmpty(value) && !string.IsNullOrEmpty(hash))
            vegasScoreToRestore = GetVegasScoreFromLaunchUrlParams(value, hash);
    }

    internal static int GetVegasScoreFromLaunchUrlParams(string value, string hash) =>
        int.TryParse(value, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int score) && score > 0 &&
        hash == KRTUtil.CalcMD5(value + VEGAS_RESTORE_MD5_SALT) ? score : 0;

    private void RestoreVegasScore()
    {
        if (vegasScoreToRestore <= 0)
            return;
        gameLogic!.RestoreLostCumulativeScore(vegasScoreToRestore, isMigrationDataFix: false);
        vegasScoreToRestore = 0;
    }
}
