/*
 * Keeps the player's record for one day and combines it with a new win or with another archive.
 * Improve takes in a win field by field, and Merge applies the same rules to a second archive
 * before it adds up the attempts. Higher and Lower handle the values that a plain comparison would
 * get wrong: Viewed among the statuses, and NONE among times and moves.
 */
using System.Globalization;

namespace KRT.Common;

/// <summary>The archive of one day's challenge: its status, best results and attempts.</summary>
public sealed class KRTDailyChallengesDayArchive : KRTISaveable
{
    /// <summary>Marks an unknown score, time or move count.</summary>
    public const int NONE = -1;

    private const string SCORE_KEY = "SCORE", TIME_KEY = "TIME", MOVES_KEY = "MOVES", STATUS_KEY = "STATUS", GAME_TYPE_KEY = "GAME_TYPE";

    /// <summary>The best score of all wins, or -1 if there is no win.</summary>
    public int score { get; set; } = NONE;

    public int time { get; set; } = NONE;

    public int moves { get; set; } = NONE;

    /// <summary>The number of attempts for each deal type.</summary>
    public int[] attemptedGameTypes { get; private set; } =
        new int[KRTDailyChallengesManager.instance?.GetNumDailyChallengeDealTypes() ?? 1];

    public KRTDailyChallengeStatus status { get; set; }

    public bool hasBeenCompleted => status.IsCompleted();

    public bool hasBeenAttempted => status.IsAttempted();

    public KRTDailyChallengesDayArchive GetCopy()
    {
        var copy = (KRTDailyChallengesDayArchive)MemberwiseClone();
        // MemberwiseClone copies only the reference to the array, so without this step Merge would
        // add the attempts to its source as well.
        copy.attemptedGameTypes = [.. attemptedGameTypes];
        return copy;
    }

    /// <summary>Keeps the better of the old and new value for each field.</summary>
    public void Improve(KRTDailyChallengeStatus newStatus, int newScore, int newTime, int newMoves)
    {
        status = Higher(status, newStatus);
        // Math.Max needs no special case here, since a score of 0 or more beats NONE (-1).
        score = Math.Max(score, newScore);
        time = Lower(time, newTime);
        moves = Lower(moves, newMoves);
    }

    public static KRTDailyChallengesDayArchive Merge(KRTDailyChallengesDayArchive a, KRTDailyChallengesDayArchive b)
    {
        KRTDailyChallengesDayArchive merged = a.GetCopy();
        merged.Improve(b.status, b.score, b.time, b.moves);
        // Attempts add up, so 2 and 1 become 3. The shorter length keeps the index within both
        // arrays.
        for (int i = 0; i < Math.Min(merged.attemptedGameTypes.Length, b.attemptedGameTypes.Length); i++)
            merged.attemptedGameTypes[i] += b.attemptedGameTypes[i];
        return merged;
    }

    public void SaveMyData(KRTIStorageWriter argWriter)
    {
        argWriter.SetInt(SCORE_KEY, score);
        argWriter.SetInt(TIME_KEY, time);
        argWriter.SetInt(MOVES_KEY, moves);
        argWriter.SetInt(STATUS_KEY, (int)status);
        for (int i = 0; i < attemptedGameTypes.Length; i++)
            argWriter.SetInt(KeyOfType(i), attemptedGameTypes[i]);
    }

    public void LoadMyData(KRTIStorageReader argReader)
    {
        score = argReader.GetInt(SCORE_KEY, 0);
        time = argReader.GetInt(TIME_KEY, 0);
        moves = argReader.GetInt(MOVES_KEY, 0);
        // The status has to be read before the attempt counts, whose fallback depends on it.
        status = argReader.GetEnum<KRTDailyChallengeStatus>(STATUS_KEY, default);
        for (int i = 0; i < attemptedGameTypes.Length; i++)
        {
            // Older saves have no attempt counts.
            int attempts = argReader.GetInt(KeyOfType(i), NONE);
            // Without a saved count, a day that is CompletedLate gets 1 for each deal type, and a
            // Viewed day gets 0.
            attemptedGameTypes[i] = attempts >= 0 ? attempts : hasBeenAttempted ? 1 : 0;
        }
    }

    private static KRTDailyChallengeStatus Higher(KRTDailyChallengeStatus a, KRTDailyChallengeStatus b)
    {
        // Viewed is 4 and CompletedOnTime is 3, so taking the larger number would trade a crown
        // for a mere view. Viewed therefore wins only against NeverAttempted.
        if (a == KRTDailyChallengeStatus.Viewed)
            return b == KRTDailyChallengeStatus.NeverAttempted ? a : b;
        if (b == KRTDailyChallengeStatus.Viewed)
            return a == KRTDailyChallengeStatus.NeverAttempted ? b : a;
        return a > b ? a : b;
    }

    /// <summary>
    /// Lower(NONE, 120) gives 120 where Math.Min would give -1, Lower(90, 120) gives 90, and two
    /// unknown values stay NONE.
    /// </summary>
    private static int Lower(int a, int b) => a == NONE ? b : b == NONE ? a : Math.Min(a, b);

    private static string KeyOfType(int index) => GAME_TYPE_KEY + index.ToString(CultureInfo.InvariantCulture);
}
