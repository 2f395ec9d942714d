namespace KRT.Common;

// Reading what the player has, and the way in for players who bring their data from an earlier program.
public abstract partial class KRTGameManagerBase
{
    /// <summary>Whether an earlier program's data is to be taken over in place of a save.</summary>
    protected virtual bool NeedsDataMigration() => false;

    /// <summary>Whether a save is so incomplete that the earlier program's data is to be read once more.</summary>
    protected virtual bool NeedsDataRemigration(KRTIStorageReader reader) => false;

    protected virtual void MigrateUserData() { }

    protected virtual void OnRemigrationComplete() { }

    /// <summary>Notes in migrated data where it comes from.</summary>
    protected virtual void SetOnNativeMigrationFlags(KRTDictionaryStorage storageDict)
    {
        storageDict.SetBool(IS_EXISTING_USER, true);
        storageDict.SetBool(MIGRATED_NATIVE_USER, true);
        storageDict.SetDateTime(MIGRATED_DATE, KRTDateTime.Now);
        storageDict.SetString(MIGRATED_VERSION, CurrentVersion);
    }

    private void LoadUserData()
    {
        bool isFirstMigration = NeedsDataMigration();
        if (!isFirstMigration)
        {
            KRTIStorageReader reader = KRTStorageManager.instance.GetAndReloadStorageReader(SaveFolder);
            if (!NeedsDataRemigration(reader))
            {
                LoadPreferences(reader);
                return;
            }
        }
        MigrateUserData();
        baseSettings.LoadSupportedOrientation();
        if (!isFirstMigration)
            OnRemigrationComplete();
    }
}
