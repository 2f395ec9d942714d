namespace Velquist;

/// <summary>Who plays, and who the others are.</summary>
public static class VelquistPlayerIdentity
{
    /// <summary>None when nobody is signed in.</summary>
    public static PlayerIdentity? GetCurrentPlayer() => SdkProvider.GetSdk().GetCurrentPlayer();

    public static Task<GetPlayerIdentitiesResult> GetPlayerIdentities(IReadOnlyList<string> playerIds) =>
        SdkProvider.GetSdk().GetPlayerIdentities(playerIds);
}
