namespace KRT.Common;

/// <summary>The player's nickname. It forwards to the platform's nickname store.</summary>
public class KRTNickname(KRTINickname nicknameStore) : KRTINickname, KRTISaveable, IDisposable
{
    /// <summary>The nickname of a player who has none.</summary>
    public const string ANONYMOUS_NICKNAME = ".";

    private KRTINickname? store = nicknameStore;

    public virtual KRTINicknameServer? nicknameServer => store?.nicknameServer;

    public virtual string nickname => store?.nickname ?? ANONYMOUS_NICKNAME;

    /// <summary>An id that stays the same when the nickname changes.</summary>
    public string nicknameUuid => (store as KRTNicknameCustom)?.uuid ?? "";

    public bool HasValidNickname => IsValidNickname(nickname);

    public static bool IsValidNickname(string? name) => !string.IsNullOrEmpty(name) && name != ANONYMOUS_NICKNAME;

    public virtual void AttemptNicknameUpdate(string? newNickname, string baseURL, string command) =>
        store?.AttemptNicknameUpdate(string.IsNullOrEmpty(newNickname) ? ANONYMOUS_NICKNAME : newNickname, baseURL, command);

    public virtual void SetUpdatedNickname(string newNickname) => store?.SetUpdatedNickname(newNickname);

    public virtual void SaveMyData(KRTIStorageWriter argWriter) => (store as KRTISaveable)?.SaveMyData(argWriter);

    public virtual void LoadMyData(KRTIStorageReader argReader) => (store as KRTISaveable)?.LoadMyData(argReader);

    public virtual void Dispose()
    {
        store = null;
        GC.SuppressFinalize(this);
    }
}
