/*
 * Supplies the data from which the manager builds a test's config, plus the ad param rules and
 * event names it looks up later by test name. The defaults describe an even split in which ad
 * param value 1 collapses to bucket 0 and value 2 to bucket 1.
 */
namespace KRT.Common;

/// <summary>The authored definition of an A/B test. Each test needs its own event names and its own ad param for collapsing.</summary>
public sealed class KRTABTestDefinitionAsset
{
    public sealed record Bucket(int id, float weight, string name, string nameForAnalytics);

    /// <summary>
    /// A rule with adParamValue 0 has no effect, because the manager treats 0 as no collapse.
    /// </summary>
    public sealed record CollapseConfig(
        int adParamValue, int bucketToCollapseTo, bool futureUsersOnly = false, bool collapseImmediately = false);

    public string testName = "New AB Test";
    public KRTABTest.UserTypes targetedUserTypes = KRTABTest.UserTypes.All;
    public KRTABTest.UserPlatforms targetedUserPlatforms = KRTABTest.UserPlatforms.All;
    public KRTABTest.UserDevices targetedUserDevices = KRTABTest.UserDevices.All;
    public List<Bucket> buckets = [new(0, 0.5f, "A Bucket", ""), new(1, 0.5f, "B Bucket", "")];
    public bool shouldCollapseViaAdParams = true;
    public string adParamToCollapse = "ABTestState";
    public List<CollapseConfig> testCollapseConfig = [new(1, 0), new(2, 1)];
    public AnalyticsServices selectedAnalyticsServices = AnalyticsServices.TreasureData;
    public string bucketSelectedAnalyticEvent = "ab_TestName";
    public string testCollapsedAnalyticEvent = "ab_TestNameCollapse";
}
