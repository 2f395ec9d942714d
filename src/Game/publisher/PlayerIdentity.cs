namespace Velquist;

/// <param name="handle">Null for a player without a handle.</param>
public sealed record PlayerIdentity(string playerId, string? handle);

public enum PlayerIdentityStatus { Ok = 0, NotFound = 1, Unavailable = 2 }

/// <param name="playerIdentity">Null unless the status is Ok.</param>
public sealed record PlayerIdentityResult(PlayerIdentityStatus status, PlayerIdentity? playerIdentity);

public enum RequestStatus
{
    Ok = 0,
    ErrorUnknown = 1000,
    ErrorLimitExceeded = 1002,
    ErrorNetwork = 1003,
    ErrorPlatformNotInitialized = 1004,
}

/// <param name="identities">Keyed by player id.</param>
public sealed record GetPlayerIdentitiesResult(
    RequestStatus status, string? description, IReadOnlyDictionary<string, PlayerIdentityResult>? identities);
