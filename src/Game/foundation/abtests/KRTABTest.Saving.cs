/*
 * Persists one test's placement and collapse state under keys prefixed with the test's name, so
 * that several tests can share one storage. LoadMyData must run before Init, which refuses to
 * place the user until dataLoaded is set. A test without a valid config neither reads nor writes.
 */
namespace KRT.Common;

public partial class KRTABTest
{
    private const string INITIAL_TEST_PLACEMENT_KEY = "InitialTestPlacement";
    private const string IS_USER_IN_TEST_KEY = "IsUserInTest";
    private const string USER_BUCKET_ID_KEY = "UserBucketID";
    private const string IS_COLLAPSED_KEY = "IsCollapsed";
    private const string COLLAPSED_BUCKET_KEY = "CollapsedBucket";
    private const string COLLAPSE_FOR_FUTURE_USERS_ONLY = "CollapseForFutureUsersOnly";

    public virtual void SaveMyData(KRTIStorageWriter argWriter)
    {
        if (config is null)
            return;
        argWriter.SetBool(GetUniqueKey(INITIAL_TEST_PLACEMENT_KEY), initialTestPlacementHappened);
        argWriter.SetBool(GetUniqueKey(IS_USER_IN_TEST_KEY), isUserInTest);
        // The bucket is stored by id only, so its weight and name come from the current config at
        // the next load.
        if (isUserInTest && userBucket is not null)
            argWriter.SetInt(GetUniqueKey(USER_BUCKET_ID_KEY), userBucket.id);
        argWriter.SetBool(GetUniqueKey(IS_COLLAPSED_KEY), isCollapsed);
        if (collapsedBucket is null)
            return;
        argWriter.SetInt(GetUniqueKey(COLLAPSED_BUCKET_KEY), collapsedBucket.id);
        argWriter.SetBool(GetUniqueKey(COLLAPSE_FOR_FUTURE_USERS_ONLY), collapseForFutureUsersOnly);
    }

    public virtual void LoadMyData(KRTIStorageReader argReader)
    {
        if (config is null)
            return;
        initialTestPlacementHappened = argReader.GetBool(GetUniqueKey(INITIAL_TEST_PLACEMENT_KEY), defaultValue: false);
        isUserInTest = argReader.GetBool(GetUniqueKey(IS_USER_IN_TEST_KEY), defaultValue: false);
        // A missing key, or an id that the config does not contain, gives a null bucket here.
        SetUserBucket(argReader.GetInt(GetUniqueKey(USER_BUCKET_ID_KEY), INVALID_BUCKET_ID));
        isCollapsed = argReader.GetBool(GetUniqueKey(IS_COLLAPSED_KEY), defaultValue: false);
        collapsedBucket = GetBucketWithID(argReader.GetInt(GetUniqueKey(COLLAPSED_BUCKET_KEY), INVALID_BUCKET_ID));
        collapseForFutureUsersOnly = argReader.GetBool(GetUniqueKey(COLLAPSE_FOR_FUTURE_USERS_ONLY), defaultValue: false);
        dataLoaded = true;
    }

    /// <summary>
    /// With the test name "Foo", the collapse flag has the key "Foo.IsCollapsed"; renaming a test
    /// therefore abandons its saved state.
    /// </summary>
    private string GetUniqueKey(string suffix) => $"{testName}.{suffix}";
}
