namespace KRT.Common;

/// <summary>Keeps the player's name and has new ones registered.</summary>
public interface KRTINickname
{
    KRTINicknameServer? nicknameServer { get; }

    /// <summary>A single full stop for nobody.</summary>
    string nickname { get; }

    /// <summary>Asks the server for a new name; its events tell the outcome.</summary>
    void AttemptNicknameUpdate(string? newNickname, string baseURL, string command);

    /// <summary>Takes a name over.</summary>
    void SetUpdatedNickname(string newNickname);
}
