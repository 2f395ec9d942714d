namespace KRT.Common;

// Loading the user's data, and migrating it from an earlier program.
public abstract partial class KRTGameManagerBase
{
    /// <summary>Held only while loading, so that a retried first update does not read the disk again.</summary>
    private KRTIStorageReader? defaultStorageReader;

    /// <summary>Whether to migrate an earlier program's data instead of loading a save.</summary>
    protected virtual bool NeedsDataMigration() => false;

    /// <summary>Whether the save is so incomplete that the migration must run again.</summary>
    protected virtual bool NeedsDataRemigration(KRTIStorageReader reader) => false;

    protected virtual void MigrateUserData() { }

    protected virtual void OnRemigrationComplete() { }

    /// <summary>Marks the data as migrated, with the date and version.</summary>
    protected virtual void SetOnNativeMigrationFlags(KRTDictionaryStorage storageDict)
    {
        storageDict.SetBool(IS_EXISTING_USER, true);
        storageDict.SetBool(MIGRATED_NATIVE_USER, true);
        storageDict.SetDateTime(MIGRATED_DATE, KRTDateTime.Now);
        storageDict.SetString(MIGRATED_VERSION, CurrentVersion);
    }

    private KRTIStorageReader GetDefaultStorageReader() =>
        defaultStorageReader ??= KRTStorageManager.instance.GetAndReloadStorageReader(SaveFolder);

    private void LoadUserData()
    {
        bool isFirstMigration = NeedsDataMigration();
        if (!isFirstMigration)
        {
            KRTIStorageReader reader = GetDefaultStorageReader();
            if (!NeedsDataRemigration(reader))
            {
                LoadPreferences(reader);
                defaultStorageReader = null;
                return;
            }
        }
        // A migration may empty the store; a retry must not take that for the save.
        defaultStorageReader = null;
        MigrateUserData();
        baseSettings.LoadSupportedOrientation();
        if (!isFirstMigration)
            OnRemigrationComplete();
    }
}
