namespace KRT.Common;

/// <summary>The name under which the player is known to others.</summary>
public class KRTNickname
{
    private const string PLACEHOLDER = ".";

    public string nickname { get; set; } = "";

    public string nicknameUuid { get; set; } = "";

    public bool HasValidNickname => nickname.Length > 0 && nickname != PLACEHOLDER;
}
