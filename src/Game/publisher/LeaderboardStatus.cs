namespace Velquist;

public enum LeaderboardStatus
{
    Ok = 0,
    ErrorUnknown = 1000,
    ErrorUnknownLeaderboard = 1001,
    ErrorNetwork = 1003,
    ErrorPlatformNotInitialized = 1004,
    ErrorUserProfileNotSelected = 1005,
    ErrorInterruptedByProfileSwitch = 1006,
    ErrorIO = 1008,
    ErrorInternal = 1009,
    ErrorValidation = 1010,
    ErrorTimedOut = 1011,
    ErrorEntryNotFound = 2000,
}

/// <summary>The direction in which to fetch entries from a cursor.</summary>
public enum FetchDirection { Before = 0, After = 1 }
