namespace Velquist;

/// <summary>The identities of the current player and of other players.</summary>
public static class VelquistPlayerIdentity
{
    /// <summary>Returns null when no user is signed in.</summary>
    public static PlayerIdentity? GetCurrentPlayer() => SdkProvider.GetSdk().GetCurrentPlayer();

    public static Task<GetPlayerIdentitiesResult> GetPlayerIdentities(IReadOnlyList<string> playerIds) =>
        SdkProvider.GetSdk().GetPlayerIdentities(playerIds);
}
