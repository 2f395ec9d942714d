/*
 * Decides whether the user takes part in a test and which bucket applies, and tells the config's
 * delegates when Init assigns a bucket or a collapse changes it. The constructor checks the
 * config, loading restores the saved state, CollapseToBucket may record a target bucket, and Init
 * then makes the first placement or applies the recorded collapse. The user's own bucket and the
 * collapsed one are held separately, and GetBucket prefers the collapsed one once isCollapsed is
 * set.
 */
namespace KRT.Common;

/// <summary>
/// An A/B test places users into buckets. A user keeps the bucket until the test collapses into one; a user who was not eligible at the
/// initial placement never enters.
/// </summary>
public partial class KRTABTest : KRTISaveable
{
    public const int INVALID_BUCKET_ID = int.MinValue;

    /// <summary>
    /// Contains the bit of each named flag, so HasFlag succeeds for both New and Existing when the
    /// target is All.
    /// </summary>
    private const int AllBits = 0x0FFFFFFF;

    [Flags]
    public enum UserTypes { Invalid = 0, New = 1, Existing = 2, All = AllBits }

    [Flags]
    public enum UserPlatforms { Invalid = 0, iOS = 1, Android = 2, All = AllBits }

    [Flags]
    public enum UserDevices { Invalid = 0, Phone = 1, Tablet = 2, All = AllBits }

    public delegate bool CustomIsTargetedUserCheck();

    public delegate void OnUserBucketAssignedDelType(Bucket bucket);

    public delegate void OnTestCollapsedDelType(Bucket bucket);

    public sealed record Bucket(int id, float weight, string name);

    /// <summary>
    /// The test keeps a reference to this object and reads the delegates when it calls them, so
    /// they can be set after the test is constructed.
    /// </summary>
    public sealed class Config
    {
        public string testName = "";
        public List<Bucket> buckets = [];
        public UserTypes targetedUserTypes;
        public UserPlatforms targetedUserPlatforms;
        public UserDevices targetedUserDevices = UserDevices.All;
        public CustomIsTargetedUserCheck? targetedUserAdditionalCheck;
        public OnUserBucketAssignedDelType? onUserBucketAssignedDelegate;
        public OnTestCollapsedDelType? onTestCollapsedDelegate;
    }

    // Null if the config was invalid, which makes the test inactive.
    private readonly Config? config;
    private bool initialized, dataLoaded, initialTestPlacementHappened, isUserInTest, isCollapsed, collapseForFutureUsersOnly;
    private Bucket? userBucket, collapsedBucket;

    public KRTABTest(Config? config)
    {
        if (config is null)
            KRTLogger.LogError("KRTABTest() initialized with null config");
        else if (config.testName.Length == 0)
            KRTLogger.LogError("KRTABTest() initialized with invalid test name");
        else if (config.buckets.Count < 2)
            KRTLogger.LogError("KRTABTest() initialized with invalid number of buckets");
        else if (config.targetedUserTypes == 0 || config.targetedUserPlatforms == 0 || config.targetedUserDevices == 0)
            KRTLogger.LogError("KRTABTest() initialized with invalid targeted users");
        else
            this.config = config;
    }

    public string? testName => config?.testName;

    public bool HasInitialTestPlacementHappened => initialTestPlacementHappened;

    public bool IsUserInTest => isUserInTest;

    public bool IsCollapsed => isCollapsed;

    public static KRTABTest CreateNew(Config? config) => new(config);

    /// <summary>
    /// A user already in the test stays eligible even when the targeting no longer matches, for
    /// example after New has become Existing.
    /// </summary>
    public bool IsUserEligibleForTest(bool isNewUser) => isUserInTest || ShouldUserBeInTest(isNewUser);

    /// <summary>The user's effective bucket, or null.</summary>
    public Bucket? GetBucket() => GetCollapsedBucket() ?? GetUserBucket();

    public Bucket? GetCollapsedBucket() => isCollapsed ? collapsedBucket : null;

    public Bucket? GetUserBucket() => isUserInTest ? userBucket : null;

    public string GetBucketName()
    {
        if (GetBucket() is { name.Length: > 0 } bucket)
            return bucket.name;
        KRTLogger.LogError("AB Test Bucket is null or has an empty name string");
        return "";
    }

    public void SetUserBucket(int id) => userBucket = GetBucketWithID(id);

    public Bucket? GetBucketWithID(int id) => config?.buckets.Find(bucket => bucket.id == id);

    public Bucket? GetBucketWithName(string name) => config?.buckets.Find(bucket => bucket.name == name);

    /// <summary>Places the user, once per run and after loading. If a bucket is given, it is used instead of a random one.</summary>
    public void Init(bool isNewUser, Bucket? bucket = null)
    {
        if (config is null || initialized)
            return;
        if (!dataLoaded)
        {
            KRTLogger.LogError("KRTABTest().Init() called without LoadMyData() being called");
            return;
        }
        // On later runs, a collapse recorded for everyone is applied here; one for future users
        // only leaves the existing user's bucket alone.
        if (!initialTestPlacementHappened)
            PlaceFirstTime(isNewUser, bucket);
        else if (isUserInTest && !collapseForFutureUsersOnly && collapsedBucket is not null)
            Collapse();
        // Set even when the user was not eligible; the saved flag keeps later runs from trying the
        // placement again.
        initialTestPlacementHappened = initialized = true;
    }

    /// <summary>Moves all users into one bucket, immediately or from the next launch.</summary>
    public void CollapseToBucket(int id, bool futureUsersOnly, bool collapseImmediately)
    {
        // Without collapseImmediately the choice is only recorded, and the next Init acts on it.
        collapsedBucket = GetBucketWithID(id);
        collapseForFutureUsersOnly = futureUsersOnly;
        if (collapseImmediately)
            Collapse();
    }

    /// <summary>
    /// A missing additional check counts as passed, and any platform other than IPhone counts as
    /// Android.
    /// </summary>
    public bool ShouldUserBeInTest(bool isNewUser) =>
        config is not null
        && (config.targetedUserAdditionalCheck?.Invoke() ?? true)
        && config.targetedUserTypes.HasFlag(isNewUser ? UserTypes.New : UserTypes.Existing)
        && config.targetedUserPlatforms.HasFlag(
            KRTUtil.GetCompiledPlatform() == KRTRuntimePlatform.IPhone ? UserPlatforms.iOS : UserPlatforms.Android)
        && config.targetedUserDevices.HasFlag(Window.IsTablet ? UserDevices.Tablet : UserDevices.Phone);

    public Bucket PickRandomBucketForUser() => PickBucket(Engine.Random.NextDouble());

    /// <summary>
    /// Walks the buckets, subtracting weights from a point between zero and the total weight, so
    /// the weights need not sum to 1. With weights 0.5 and 0.5 and a draw of 0.7, left starts at
    /// 0.7, the first bucket reduces it to 0.2, and the second is returned.
    /// </summary>
    internal Bucket PickBucket(double draw)
    {
        double left = config!.buckets.Sum(static bucket => (double)bucket.weight) * draw;
        foreach (Bucket bucket in config.buckets)
        {
            if (left < bucket.weight)
                return bucket;
            left -= bucket.weight;
        }
        // Reached when left never falls below a bucket's weight, as when all weights are zero.
        return config.buckets[0];
    }

    private void PlaceFirstTime(bool isNewUser, Bucket? bucket)
    {
        isUserInTest = ShouldUserBeInTest(isNewUser);
        if (!isUserInTest)
            return;
        // A collapse recorded before the placement puts a new user straight into the collapsed
        // bucket: there is no random pick, and neither delegate is called.
        if (collapsedBucket is not null)
        {
            isCollapsed = true;
        }
        else if (userBucket is null)
        {
            userBucket = bucket ?? PickRandomBucketForUser();
            OnUserAssignedToBucket(userBucket);
        }
    }

    private void OnUserAssignedToBucket(Bucket bucket) => config?.onUserBucketAssignedDelegate?.Invoke(bucket);

    private void OnTestCollapsedToBucket(Bucket bucket) => config?.onTestCollapsedDelegate?.Invoke(bucket);

    private void Collapse()
    {
        if (isCollapsed)
            return;
        isCollapsed = true;
        // The delegate is skipped when the user is already in the target bucket; records compare
        // by value.
        if (collapsedBucket is not null && collapsedBucket != userBucket)
            OnTestCollapsedToBucket(collapsedBucket);
    }
}
