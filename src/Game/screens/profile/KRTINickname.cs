namespace KRT.Common;

/// <summary>Stores the player's nickname and registers new ones with the server.</summary>
public interface KRTINickname
{
    KRTINicknameServer? nicknameServer { get; }

    /// <summary>The nickname; "." when the player has none.</summary>
    string nickname { get; }

    /// <summary>Asks the server to register a new nickname. The server's events report the result.</summary>
    void AttemptNicknameUpdate(string? newNickname, string baseURL, string command);

    /// <summary>Stores a new nickname.</summary>
    void SetUpdatedNickname(string newNickname);
}
