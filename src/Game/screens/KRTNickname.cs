namespace KRT.Common;

/// <summary>The name under which the player is known to others.</summary>
public class KRTNickname : KRTISaveable
{
    private const string PLACEHOLDER = ".";

    public string nickname { get; set; } = PLACEHOLDER;

    public string nicknameUuid { get; set; } = "";

    public bool HasValidNickname => nickname.Length > 0 && nickname != PLACEHOLDER;

    public virtual void LoadMyData(KRTIStorageReader argReader) { }

    public virtual void SaveMyData(KRTIStorageWriter argWriter) { }
}
