/*
 * Runs the publisher layer against services kept in memory and checks how their raw answers become
 * results. Start registers the services and then creates the SdkProvider that works with them.
 * Check forces one answer, makes one request and compares the result in a shortened JSON form. The
 * other tests read what the services recorded in Calls and LastReport.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using Velquist;
using static Velquist.VelquistCloudSave;

namespace Wendrel.Tests;

public class ServicesTests
{
    /// <summary>
    /// Leaves out nulls and writes enums by name, so an expected text shows just the parts of a
    /// result that are present.
    /// </summary>
    private static readonly JsonSerializerOptions s_brief = new()
    {
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Converters = { new JsonStringEnumConverter() },
    };

    /// <summary>
    /// xUnit makes a new instance of the class for each test, so recorded calls and forced answers
    /// do not leak from one to the next.
    /// </summary>
    private readonly MemoryServices _services = new();

    [Fact]
    public void The_panels_save_and_read_loop_passes()
    {
        using GameTest game = GameTest.Start();
        SdkProvider.RegisterServices(_services, _services);
        SdkTester tester = Content.Load<Template>("screens/sdk-test")!.Create<SdkTester>(Canvas.Create("Tester", 100).Object);
        game.Run(0.1);
        tester.saveReadLoop.Click();
        Assert.StartsWith("SaveReadLoopTest result :passed", tester.debugText.Text, StringComparison.Ordinal);
        tester.setLocale.Click();
        Assert.Equal("en US null", _services.Calls[^1]);
    }

    [Fact]
    public void A_sign_out_changes_the_guid_of_the_next_report_and_no_secret_is_logged()
    {
        // The listener goes in as the first action, before the services are registered, so that
        // lines logged during registration are searched for the secret too.
        var log = new List<string>();
        using EngineTest game = Start(() => Log.Written.Add(entry => log.Add(entry.Text)));
        VelquistSdk.LogHandledException(new InvalidOperationException());
        Assert.Equal("User.guid=ben Velquist.engineSdkVersion=2.0 Velquist.nativeSdkVersion=1.0", _services.LastReport);

        _services.User = "nobody";
        const string SignOut = """{"previousProfile":{"gamerProfileId":"1","velquistAccessToken":"secret"}}""";
        _services.Send(JsonSerializer.Serialize(new { eventId = "onUserStateChange", eventMsg = SignOut }));
        VelquistMessaging.OnPushToken("secret");
        game.Step(2);
        VelquistSdk.LogHandledException(new InvalidOperationException());
        Assert.StartsWith("User.guid=nobody ", _services.LastReport, StringComparison.Ordinal);
        // The services do receive the secret, so its absence from the log is not for want of a
        // token.
        Assert.Equal(["init", "register", "start secret-ben 100 False"], _services.Calls);
        Assert.Equal(["t2", "t1"], SdkProvider.GetSdk().GetCrashReporterConfig().abList!.Select(static test => test.testId));
        // Proves that the log was really captured, without which the next check would pass on an
        // empty list.
        Assert.Contains("VelquistAndroidCallback onVqEvent", log);
        Assert.DoesNotContain(log, static line => line.Contains("secret", StringComparison.Ordinal));
    }

    [Fact]
    public void Conflicting_missing_and_failed_answers_become_results()
    {
        using EngineTest game = Start();
        var conflict = new CloudSaveAnswer(CloudSaveStatus.SlotConflict, "AQ==", "Ag==");
        const string Both = "status:SlotConflict,conflictResolution:{local:{data:AQ==},remote:{data:Ag==}}";
        Check(conflict, static () => SaveSlot("a", new SlotInfo(null)), Both);
        Check(conflict, static () => DeleteSlot("a"), Both);
        // The same conflicting answer carries both sides, but resolving it reports the status
        // alone.
        Check(conflict, static () => ResolveConflict("a", CloudSaveResolution.KeepRemote), "status:SlotConflict");
        Check(conflict with { status = CloudSaveStatus.Ok }, static () => ReadSlot("a"), "status:Ok,slotInfo:{data:AQ==}");
        Check("none", static () => ReadSlot("a"), "status:ErrorUnknown,slotInfo:{}");
        Check(new SlotIdsAnswer(CloudSaveStatus.ErrorNetwork), GetSlotIds, "status:ErrorNetwork,slotIds:[]");

        var stat = new StatAnswer(Stats.StatsStatus.ErrorUnknownStat, "wins", 3, 9);
        // With an error the submitted stat is still given back, but the aggregated 9 is dropped.
        // With status 0, which is Ok, the 9 comes through.
        Check(stat, static () => Stats.SubmitStatNow(new("wins", 3)), "status:ErrorUnknownStat,submittedStat:{name:wins,value:3}");
        Check(stat with { status = 0 }, static () => Stats.GetAggregatedStat("wins"), "status:Ok,aggregatedStat:{name:wins,value:9}");
        Check("none", static () => Stats.SubmitStatNow(new("wins", 3)), "status:ErrorUnknown");

        var entry = new EntryAnswer(LeaderboardStatus.Ok, 1, 2, 3, "p", "");
        // The null among the entries is skipped, and the empty handle of the other one is left out
        // of its identity.
        var page = new EntriesAnswer(LeaderboardStatus.Ok, "s", "e", hasMoreAfterEnd: true, entries: [null, entry]);
        const string Entry = "{position:1,rank:2,score:3,playerIdentity:{playerId:p}}";
        Check(page, static () => Leaderboards.GetMoreEntries("l", 5, "c", FetchDirection.After),
            $"status:Ok,page:{{startCursor:s,endCursor:e,hasMoreBeforeStart:false,hasMoreAfterEnd:true,leaderboardEntries:[{Entry}]}}");
        // A page is dropped when a cursor is missing, even with status Ok, and also when the
        // status is an error although both cursors are there.
        Check(page with { endCursor = null }, static () => Leaderboards.GetTopEntries("l", 5), "status:Ok");
        Check(page with { status = LeaderboardStatus.ErrorIO }, static () => Leaderboards.GetTopEntries("l", 5), "status:ErrorIO");
        Check(entry, static () => Leaderboards.GetCurrentPlayerEntry("l"), "status:Ok,entry:" + Entry);
        Check(entry with { status = LeaderboardStatus.ErrorIO }, static () => Leaderboards.GetCurrentPlayerEntry("l"), "status:ErrorIO");
        Check(new LeaderboardInfoAnswer(count: 4, name: "l"), static () => Leaderboards.GetLeaderboardInfo("l"), "status:ErrorUnknown");

        // The found player keeps the identity, the one not found keeps only a status although a
        // handle came with it, and the blank and null answers vanish.
        PlayerAnswer?[] players = [new(PlayerIdentityStatus.Ok, "p", "h"), new(PlayerIdentityStatus.NotFound, "q", "h"), new(), null];
        Check(new PlayerIdentitiesAnswer(RequestStatus.Ok, null, players), static () => VelquistPlayerIdentity.GetPlayerIdentities(["p"]),
            "status:Ok,identities:{p:{status:Ok,playerIdentity:{playerId:p,handle:h}},q:{status:NotFound}}");
        Check("none", static () => VelquistPlayerIdentity.GetPlayerIdentities(["p"]), "status:ErrorUnknown");
        Assert.Null(VelquistPlayerIdentity.GetCurrentPlayer());

        _services.Forced = conflict with { data = "no Base64!" };
        // Data that cannot be decoded fail the task instead of throwing from the call, so the
        // cause is read from inside the AggregateException.
        Assert.IsType<FormatException>(ReadSlot("a").Exception?.InnerException);
    }

    /// <summary>
    /// The answer must be forced before the request, which has to finish at once, so reading Result
    /// cannot block. The outer braces and all quotation marks are cut away: {"status":"Ok"} is
    /// compared as status:Ok.
    /// </summary>
    private void Check<T>(object answer, Func<Task<T>> request, string expected)
    {
        _services.Forced = answer;
        Task<T> future = request();
        Assert.True(future.IsCompletedSuccessfully);
        Assert.Equal(expected, JsonSerializer.Serialize(future.Result, s_brief)[1..^1].Replace("\"", "", StringComparison.Ordinal));
    }

    private EngineTest Start(Action? first = null) => EngineTest.Start(() =>
    {
        first?.Invoke();
        SdkProvider.RegisterServices(_services, _services);
        new SceneObject("Sdk").Add<SdkProvider>();
    });
}
