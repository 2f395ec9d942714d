/*
 * Moves the player up to the tier named in a restore link, provided that the salted MD5 of the
 * tier text matches the hash. The checks on the tier come before the participant lists are
 * cleared, and the normal promotion code then rebuilds them.
 */
using System.Globalization;
using KRT.Common;

namespace VMC.Leagues;

public partial class VMCLeaguesManager
{
    public static string LEAGUES_RESTORE_MD5_SALT => KRTServiceSettings.current.restoreSalts.leagues;

    /// <summary>Restores a tier from a restore link. The player starts at the tier's entry points, with new participants.</summary>
    public void AttemptLeaguesRestoreFromUrl(string argTier, string argHash)
    {
        if (argHash != KRTUtil.CalcMD5(argTier + LEAGUES_RESTORE_MD5_SALT))
        {
            KRTLogger.LogErrorFormat(
                "Leagues restore hash code does not match. Leagues restore tier = {0}, restore hash = {1}.", argTier, argHash);
            return;
        }
        if (!IsLeaguesAvailable())
            AttemptToMakeLeaguesAvailable();
        if (IsAtMaxLeagueTier())
        {
            KRTLogger.LogError("Skipping Leagues Restore: user is already at the max league tier.");
            return;
        }
        // Unparsable text becomes -1, so the range check below rejects it too.
        if (!int.TryParse(argTier, NumberStyles.Integer, CultureInfo.InvariantCulture, out int tier))
            tier = -1;
        if (tier < 0 || tier >= Tiers.Count)
        {
            KRTLogger.LogErrorFormat("Skipping Leagues Restore: Tier restore index invalid. Restore tier = {0}.", tier);
            return;
        }
        if (humanPlayerCurrentLeagueTier >= tier)
            return;
        if (IsCurrentDealLeaguesGame())
            SuspendLogic?.CleanGameLogicBeforeResumingSuspendedLeaguesGame();
        suspendedGame?.DeleteData();
        // Cleared before promoting, since the promotion would otherwise carry old participants
        // over as promoted or seen bots.
        sortedParticipantsInTier.Clear();
        botsSeenByPlayer.Clear();
        botsPromotedSeenByPlayer.Clear();
        activeLeaguesPlayers.Clear();
        nextLeaguesStartingDealsIndex = StartingDealCount;
        // PromoteLeaguesTier climbs while the points suffice, so the points set here decide the
        // tier it ends in.
        humanPlayerParticipantData!.SetPoints(GetPointsRequiredToReachTier(tier));
        PromoteLeaguesTier();
        UpdateRanking();
        // Makes the restored points and ranks the previous ones too, and clears the isPromoting
        // flag that the promotion set.
        CommitChanges();
        autoShowLeaguesInfoPopup = false;
        willDisableNextAdDueToRestore = true;
        StartGame();
    }
}
