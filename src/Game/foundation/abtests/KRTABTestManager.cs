/*
 * Turns the definitions into running tests and routes save data, ad params and analytics to and
 * from them. LoadMyData creates and restores the tests, the ad params callback may record or apply
 * a collapse, and InitializeTests makes the placement. Delegates set on each config lead back to
 * this class, which looks up the definition by test name and logs its event. Ad params are acted
 * on only when both they and the save have been loaded.
 */
using KRT.Ads;
using KRT.Core;

namespace KRT.Common;

/// <summary>
/// The A/B test manager creates the tests when the save is loaded, places the user, and collapses tests according to the ad params.
/// </summary>
public class KRTABTestManager : KRTSingletonManagerBehaviour<KRTABTestManager>
{
    public const string AB_TEST_BUCKET_TREASURE_DATA_COLUMN = "abtest_bucket";

    /// <summary>
    /// Keyed by test name; a test with an invalid config is also entered, but stays inactive.
    /// </summary>
    private readonly Dictionary<string, KRTABTest> activeABTests = new(StringComparer.Ordinal);
    private bool hasLoadedData, hasLoadedAdParams;

    /// <summary>This game's A/B tests; currently empty.</summary>
    public List<KRTABTestDefinitionAsset> definitionAssetConfigs = [];

    /// <summary>Set after loading, because the ad params may arrive before the user is placed.</summary>
    public bool isFreshInstall { get; set; }

    public KRTABTest? this[string name] => activeABTests.GetValueOrDefault(name);

    public KRTABTest? GetTestByName(string name) => this[name];

    public KRTABTest[] GetActiveABTests() => [.. activeABTests.Values];

    public void SetUserBucketForTest(string name, int bucketId) => this[name]?.SetUserBucket(bucketId);

    /// <summary>
    /// An inactive test has a null name, which matches no named definition, so callers skip it.
    /// </summary>
    public KRTABTestDefinitionAsset? GetDefinitionAssetConfigForTest(string? name) =>
        definitionAssetConfigs.Find(definition => definition.testName == name);

    public override void DoFirstUpdate() => KRTAdManager.instance.RegisterOnAdParamsReadyCB(OnAdParamsAvailable);

    public override void DoUpdate(KRTTimeVals argTimeVals) { }

    public override void LoadMyData(KRTIStorageReader argReader)
    {
        CreateABTests();
        foreach (KRTABTest test in activeABTests.Values)
            test.LoadMyData(argReader);
        hasLoadedData = true;
    }

    public override void SaveMyData(KRTIStorageWriter argWriter)
    {
        foreach (KRTABTest test in activeABTests.Values)
            test.SaveMyData(argWriter);
    }

    /// <summary>Places the user in every test. Call it after loading.</summary>
    public virtual void InitializeTests(bool isNewUser)
    {
        foreach (KRTABTest test in activeABTests.Values)
            test.Init(isNewUser);
        HandleTestsInitialized();
    }

    /// <summary>Adds the names of the user's buckets to the analytics data.</summary>
    public virtual void PopulatePlayerData(Dictionary<string, object>? data)
    {
        string[] names =
        [
            .. activeABTests.Values.Where(static test => test.GetBucket() is not null)
                .Select(test => GetBucketNameForAnalytics(test, test.GetBucket()!)),
        ];
        // Dictionary.Add throws if the column is already there, so a dictionary can be filled only
        // once. Two names "x" and "y" become "x,y"; without names the column is left out.
        if (data is not null && names.Length > 0)
            data.Add(AB_TEST_BUCKET_TREASURE_DATA_COLUMN, string.Join(',', names));
    }

    protected virtual void CreateABTests()
    {
        foreach (KRTABTestDefinitionAsset definition in definitionAssetConfigs)
        {
            // The analytics name of a bucket is not carried over; it is later found in the
            // definition through the bucket id.
            var config = new KRTABTest.Config
            {
                testName = definition.testName,
                targetedUserTypes = definition.targetedUserTypes,
                targetedUserPlatforms = definition.targetedUserPlatforms,
                targetedUserDevices = definition.targetedUserDevices,
                buckets = definition.buckets.ConvertAll(static bucket => new KRTABTest.Bucket(bucket.id, bucket.weight, bucket.name)),
            };
            if (CreateABTest(config) is not { } test)
                continue;
            // Set after creation because both lambdas capture the test. This works because the
            // test holds this same config object and calls no delegate before Init or a collapse.
            config.onTestCollapsedDelegate = bucket => HandleAbTestCollapsed(test, bucket);
            config.onUserBucketAssignedDelegate = bucket => HandleUserBucketSelected(test, bucket);
        }
    }

    protected virtual KRTABTest? CreateABTest(KRTABTest.Config config)
    {
        // The first test with a given name wins; null tells the caller to skip the duplicate.
        if (activeABTests.ContainsKey(config.testName))
        {
            KRTLogger.LogError("Trying to override existing A/B test: " + config.testName);
            return null;
        }
        return activeABTests[config.testName] = KRTABTest.CreateNew(config);
    }

    protected virtual void HandleTestsInitialized() { }

    protected virtual void OnAdParamsAvailable()
    {
        hasLoadedAdParams = true;
        HandleAdParams();
    }

    protected virtual void HandleAdParams()
    {
        if (!hasLoadedData || !hasLoadedAdParams)
            return;
        foreach (KRTABTest test in activeABTests.Values)
        {
            // Before the first placement, eligibility is judged by isFreshInstall, so it must be
            // set before the ad params are handled.
            if (GetDefinitionAssetConfigForTest(test.testName) is not { shouldCollapseViaAdParams: true } definition ||
                !test.IsUserEligibleForTest(isFreshInstall))
                continue;
            int state = KRTAdManager.instance.GetAdParamInt(definition.adParamToCollapse);
            // With the default rules, state 2 finds the rule for bucket 1. As collapseImmediately
            // is false there, the collapse waits for Init: this run's if it has not happened yet,
            // otherwise the next run's.
            if (state != 0 && definition.testCollapseConfig.Find(rule => rule.adParamValue == state) is { } rule)
            {
                test.CollapseToBucket(
                    rule.bucketToCollapseTo, futureUsersOnly: rule.futureUsersOnly, collapseImmediately: rule.collapseImmediately);
            }
        }
    }

    /// <summary>
    /// Runs only when the first placement gives the user a bucket; the bucket itself is not part of
    /// the logged event.
    /// </summary>
    protected virtual void HandleUserBucketSelected(KRTABTest test, KRTABTest.Bucket bucket) =>
        Report(test, static definition => definition.bucketSelectedAnalyticEvent);

    protected virtual void HandleAbTestCollapsed(KRTABTest test, KRTABTest.Bucket bucket) =>
        Report(test, static definition => definition.testCollapsedAnalyticEvent);

    /// <summary>
    /// Empty if the definition or the bucket id is not found.
    /// </summary>
    protected virtual string GetBucketNameForAnalytics(KRTABTest test, KRTABTest.Bucket bucket) =>
        GetDefinitionAssetConfigForTest(test.testName)?.buckets.Find(candidate => candidate.id == bucket.id)?.nameForAnalytics ?? "";

    /// <summary>
    /// The selector lets both handlers share one lookup; without a definition nothing is logged.
    /// </summary>
    private void Report(KRTABTest test, Func<KRTABTestDefinitionAsset, string> eventName)
    {
        if (GetDefinitionAssetConfigForTest(test.testName) is { } definition)
            KRTAnalyticsManager.instance.LogEvent(definition.selectedAnalyticsServices, eventName(definition));
    }
}
