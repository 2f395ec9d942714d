using KRT.Common;
using KRT.DataMigration;

namespace KRT.UserDataRights;

/// <summary>The user's consent flags for the terms and data rights, stored in the preferences.</summary>
public static class KRTUserDataRightsFlags
{
    public enum UserDataRightsDesignation { NONE, GDPR, CCPA }

    private const string TOS_ACCEPTED = "AA_UserDataRightsTermsAccepted";
    private const string GDPR_ACCEPTED = "UserDataRightsConsentAccepted", GDPR_ACKNOWLEDGED = "UserDataRightsConsentAcknowledged";
    private const string CCPA_ACCEPTED = "CCPA_UserDataRightsConsentAccepted", CCPA_ACKNOWLEDGED = "CCPA_UserDataRightsConsentAcknowledged";
    private const string CCPA_OPT_OUT = "CCPA_UserDataRightsOptOut", MIGRATION_PERFORMED = "UserDataRightsAndroidMigrationPerformed";
    private const string NATIVE_PREFERENCES = "UserDataRightsPref";

    private static readonly string[] s_nativeKeys =
        ["UserDataRightsConsentEverAccepted", "UserDataRightsConsentRevoked", GDPR_ACKNOWLEDGED];

    /// <summary>Always NONE, because the game keeps all data on this machine.</summary>
    public static UserDataRightsDesignation currentUserDataRightsDesignation { get => UserDataRightsDesignation.NONE; set { } }

    public static bool HasUserConsented() => IsSet(TOS_ACCEPTED);

    /// <summary>The flag is written with the next save of the preferences.</summary>
    public static void UserConsentApproved() => Preferences.Set(TOS_ACCEPTED, 1);

    public static void UserConsentRevoked() => CCPA_UserConsentRevoked();

    public static bool HasUserConsentBeenAcknowledged() => CCPA_HasUserConsentBeenAcknowledged();

    public static void UserConsentAcknowledged() => CCPA_UserConsentAcknowledged();

    public static bool GDPR_HasUserConsented() => IsSet(GDPR_ACCEPTED);

    public static void GDPR_UserConsentApproved() => Save((GDPR_ACCEPTED, 1), (GDPR_ACKNOWLEDGED, 0));

    public static bool GDPR_HasUserConsentBeenAcknowledged() => IsSet(GDPR_ACKNOWLEDGED);

    public static void GDPR_UserConsentAcknowledged() => Save((GDPR_ACKNOWLEDGED, 1));

    public static void GDPR_UserConsentRevoked()
    {
        KRTGameManagerBase.instance?.DeleteGameData(argAllowSaving: false);
        Save((GDPR_ACCEPTED, 0), (GDPR_ACKNOWLEDGED, 0));
    }

    public static bool CCPA_HasUserConsented() => IsSet(CCPA_ACCEPTED);

    public static void CCPA_UserConsentApproved()
    {
        KRTCCPAAnalytics.PurgeSavedData();
        Save((CCPA_ACCEPTED, 1), (CCPA_ACKNOWLEDGED, 0));
    }

    public static bool CCPA_HasUserConsentBeenAcknowledged() => IsSet(CCPA_ACKNOWLEDGED);

    public static void CCPA_UserConsentAcknowledged() => Save((CCPA_ACKNOWLEDGED, 1));

    public static void CCPA_ResetServerConsentAcknowledgement() => Save((CCPA_ACKNOWLEDGED, 0));

    public static void CCPA_UserConsentRevoked()
    {
        KRTGameManagerBase.instance?.DeleteGameData(argAllowSaving: false);
        Save((CCPA_ACCEPTED, 0), (CCPA_ACKNOWLEDGED, 0));
    }

    public static void CCPA_UserOptIn() => Save((CCPA_OPT_OUT, 0));

    public static void CCPA_UserOptOut() => Save((CCPA_OPT_OUT, 1));

    /// <summary>Always false: no data is sold, so there is nothing to opt out of.</summary>
    public static bool CCPA_HasUserOptedOut() => false;

    public static void SetIABUSPrivacyString(bool savePreferences) { }

    /// <summary>Migrates the consent flags of an earlier program. It is attempted once per installation.</summary>
    public static void PerformOneTimeNativeDataMigration()
    {
        if (Preferences.Get(MIGRATION_PERFORMED, 0) != 0)
            return;
        try
        {
            var earlier = new KRTAndroidSharedPreferencesReader(NATIVE_PREFERENCES);
            foreach (string key in s_nativeKeys)
            {
                if (earlier.Contains(key))
                    Preferences.Set(key, earlier.GetBool(key, defaultValue: false) ? 1 : 0);
            }
        }
        catch (Exception e)
        {
            KRTLogger.LogException(nameof(KRTUserDataRightsFlags), "Exception during migration", e);
        }
        Save((MIGRATION_PERFORMED, 1));
    }

    public static void PerformGDPRConsentLogicMigration() { }

    /// <summary>Deletes the preferences of an earlier program. The game manager clears the data folder.</summary>
    public static void DeleteNativeData()
    {
        KRTUtil.ClearAndroidSharedPreferences(NATIVE_PREFERENCES);
        KRTUtil.ClearAndroidDefaultSharedPreferences();
    }

    private static bool IsSet(string key) => Preferences.Get(key, 0) == 1;

    private static void Save(params ReadOnlySpan<(string Key, int Value)> flags)
    {
        foreach (var (key, value) in flags)
            Preferences.Set(key, value);
        try
        {
            Preferences.Save();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The game must start on a full disk too. The flags are written with the next save.
            Log.Warning($"The flags of the user's data rights were not saved: {e.Message}");
        }
    }
}
