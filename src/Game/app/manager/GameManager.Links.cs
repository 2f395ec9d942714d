using System.Globalization;
using KRT.Common;

namespace Wendrel;

public sealed partial class GameManager
{
    /// <summary>Proves that a link was made for this game; the link that restores the level shares it.</summary>
    public static string VEGAS_RESTORE_MD5_SALT => KRTProgressionManager.RESTORE_MD5_SALT;

    protected override void AddRestores(List<KRTLaunchRestore> restores)
    {
        base.AddRestores(restores);
        restores.Add(new KRTLaunchRestore("vcsrst", "vcsrsth", () => isInitialized, RestoreVegasScore));
    }

    // It only ever raises the score, and it counts at once.
    private void RestoreVegasScore(string value, string hash)
    {
        int score = GetVegasScoreFromLaunchUrlParams(value, hash);
        if (score > 0)
            gameLogic?.RestoreLostCumulativeScore(score, false);
    }

    internal static int GetVegasScoreFromLaunchUrlParams(string value, string hash) =>
        int.TryParse(value, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int score) && score > 0 &&
        hash == KRTUtil.CalcMD5(value + VEGAS_RESTORE_MD5_SALT) ? score : 0;
}
