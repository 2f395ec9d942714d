/*
 * Checks how players are put into the buckets of an A/B test and stay there. Two KRTABTest objects
 * over the same storage play two starts of the program: the first is loaded, initialised and
 * saved, the second loaded and initialised. Loading comes before Init, which has to know what an
 * earlier start decided. Callbacks write to a common list, so a report made twice would show.
 */
using KRT.Common;

namespace Wendrel.Tests;

public sealed class KRTABTestTests : IDisposable
{
    private readonly EngineTest _game = EngineTest.Start(static () => { });
    private readonly KRTDictionaryStorage _storage = new();
    private readonly List<string> _reports = [];

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// A bucket includes its lower bound and not its upper one, so 0.5 already belongs to B. A draw
    /// of 1 lies past the last bucket and falls back to the first.
    /// </summary>
    [Theory]
    [InlineData(0, "A")]
    [InlineData(0.4999, "A")]
    [InlineData(0.5, "B")]
    [InlineData(1, "A")]
    public void A_draw_falls_into_a_bucket(double draw, string expected) => Assert.Equal(expected, Make().PickBucket(draw).name);

    [Fact]
    public void A_player_stays_where_the_first_run_put_him()
    {
        KRTABTest test = Load(Make(KRTABTest.UserTypes.New));
        test.Init(isNewUser: true, test.GetBucketWithName("B"));
        Assert.Equal("B", test.GetBucketName());
        test.SaveMyData(_storage);

        KRTABTest later = Load(Make(KRTABTest.UserTypes.New));
        // Neither a new user nor a bucket is given here, so B can only come from the storage.
        later.Init(isNewUser: false);
        Assert.Equal("B", later.GetBucketName());
        Assert.Equal(["in B"], _reports);
    }

    [Fact]
    public void Who_did_not_qualify_at_first_never_enters()
    {
        KRTABTest test = Load(Make(KRTABTest.UserTypes.New));
        test.Init(isNewUser: false);
        test.SaveMyData(_storage);
        KRTABTest later = Load(Make(KRTABTest.UserTypes.New));
        // The first start saved that the player did not qualify. Claiming to be new later does not
        // reopen that decision.
        later.Init(isNewUser: true);
        Assert.Null(later.GetBucket());
    }

    [Theory]
    [InlineData(false, "B", "in A", "to B")]
    [InlineData(true, "A", "in A")]
    public void A_collapse_moves_players_at_the_next_start(bool futureUsersOnly, string expected, params string[] reports)
    {
        KRTABTest test = Load(Make());
        test.Init(isNewUser: true, test.GetBucketWithName("A"));
        // Collapses to bucket 1, which is B. Without the immediate option the running session
        // keeps A, and the move waits in the storage.
        test.CollapseToBucket(1, futureUsersOnly, collapseImmediately: false);
        Assert.Equal("A", test.GetBucketName());
        test.SaveMyData(_storage);
        KRTABTest later = Load(Make());
        later.Init(isNewUser: false);
        Assert.Equal(expected, later.GetBucketName());
        // The order counts too: first the entry into A, then the move to B. With future users
        // only, the second report is missing, because this player stays.
        Assert.Equal(reports, _reports);
    }

    private KRTABTest Load(KRTABTest test)
    {
        test.LoadMyData(_storage);
        return test;
    }

    /// <summary>
    /// Both starts use the same test name and buckets, so the later object finds what the earlier
    /// one saved.
    /// </summary>
    private KRTABTest Make(KRTABTest.UserTypes users = KRTABTest.UserTypes.All) => new(new KRTABTest.Config
    {
        testName = "Foo",
        buckets = [new(0, 0.5f, "A"), new(1, 0.5f, "B")],
        targetedUserTypes = users,
        targetedUserPlatforms = KRTABTest.UserPlatforms.All,
        onUserBucketAssignedDelegate = bucket => _reports.Add("in " + bucket.name),
        onTestCollapsedDelegate = bucket => _reports.Add("to " + bucket.name),
    });
}
