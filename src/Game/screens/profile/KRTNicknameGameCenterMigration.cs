/*
 * Adds a one-time step to loading: if the save isn't marked as migrated and holds a last known
 * name, that name replaces the nickname.
 */
namespace KRT.Common;

/// <summary>A nickname store that migrates, once, the nickname from a platform's own game service.</summary>
public class KRTNicknameGameCenterMigration(KRTINicknameServer? server = null) : KRTNicknameCustom(server)
{
    private const string LAST_KNOWN_KEY = "lastKnownGameCenterNickname", HAS_MIGRATED_KEY = "hasMigratedGameCenterNickname";

    private string lastKnownGameCenterNickname = "";
    private bool hasMigratedNickname;

    public override void LoadMyData(KRTIStorageReader argReader)
    {
        // Must run first, since the base load overwrites the nickname and would undo a migration
        // made before it.
        base.LoadMyData(argReader);
        lastKnownGameCenterNickname = argReader.GetString(LAST_KNOWN_KEY, "") ?? "";
        hasMigratedNickname = argReader.GetBool(HAS_MIGRATED_KEY, defaultValue: false);
        if (!hasMigratedNickname && lastKnownGameCenterNickname.Length > 0)
            MigrateGameCenterNickname();
        // Set even when there was nothing to copy. A save with false and "Ann" loads as "Ann"; one
        // with false and "" keeps its nickname, and both count as migrated from then on.
        hasMigratedNickname = true;
    }

    public override void SaveMyData(KRTIStorageWriter argWriter)
    {
        base.SaveMyData(argWriter);
        argWriter.SetString(LAST_KNOWN_KEY, lastKnownGameCenterNickname);
        argWriter.SetBool(HAS_MIGRATED_KEY, hasMigratedNickname);
    }

    public void MigrateGameCenterNickname() => SetUpdatedNickname(lastKnownGameCenterNickname);
}
