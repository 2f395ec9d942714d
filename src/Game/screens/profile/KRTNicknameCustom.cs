/*
 * Keeps the nickname and its id in memory and moves them to and from the save.
 * AttemptNicknameUpdate only sends a request; the stored nickname changes when a caller passes the
 * accepted name to SetUpdatedNickname. The id is empty until LoadMyData runs.
 */
namespace KRT.Common;

/// <summary>The nickname store that uses the save. It also keeps an id that stays the same when the nickname changes.</summary>
public class KRTNicknameCustom(KRTINicknameServer? server = null) : KRTINickname, KRTISaveable, IDisposable
{
    private const string NICKNAME_KEY = "Nickname", NICKNAME_UUID_KEY = "Nickname_UUID";

    /// <summary>
    /// "" means no nickname. The getter shows that as ".", while the save receives the raw "".
    /// </summary>
    private string _nickname = "";

    public string uuid { get; private set; } = "";

    public virtual KRTINicknameServer? nicknameServer { get; private set; } = server ?? new KRTNicknameCustomServer();

    public virtual string nickname => _nickname.Length > 0 ? _nickname : KRTNickname.ANONYMOUS_NICKNAME;

    public virtual void AttemptNicknameUpdate(string? newNickname, string baseURL, string command)
    {
        if (KRTNickname.IsValidNickname(newNickname))
            nicknameServer?.UpdateCreateNickname(newNickname!, uuid, baseURL, command);
    }

    public virtual void SetUpdatedNickname(string newNickname)
    {
        _nickname = newNickname;
        KRTGameManagerBase.instance?.SaveSoon();
    }

    /// <summary>
    /// Dropping the server turns later update attempts into no-ops. The id is kept.
    /// </summary>
    public virtual void Dispose()
    {
        _nickname = "";
        nicknameServer = null;
        GC.SuppressFinalize(this);
    }

    public virtual void SaveMyData(KRTIStorageWriter argWriter)
    {
        argWriter.SetString(NICKNAME_KEY, _nickname);
        argWriter.SetString(NICKNAME_UUID_KEY, uuid);
    }

    public virtual void LoadMyData(KRTIStorageReader argReader)
    {
        _nickname = argReader.GetString(NICKNAME_KEY, null) ?? "";
        uuid = argReader.GetString(NICKNAME_UUID_KEY, null) ?? "";
        // Runs after the saved id is read, because DetermineNicknameUUID looks at the property.
        uuid = DetermineNicknameUUID();
    }

    /// <summary>
    /// Keeps a saved id and creates a GUID only when there is none. The new id lasts beyond this
    /// session only once SaveMyData has written it.
    /// </summary>
    protected virtual string DetermineNicknameUUID() => uuid.Length > 0 ? uuid : Guid.NewGuid().ToString();
}
