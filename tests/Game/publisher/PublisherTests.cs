/*
 * Feeds the publisher SDK layer with hand-made JSON events and plain data objects, and checks what
 * reaches its receivers, its log and its developer panel. Send wraps an event in its JSON envelope
 * and queues it, and the queue is handed out as the game steps with an SdkProvider in the scene.
 * No test here registers services, so the requests show how the layer answers with nobody behind
 * it.
 */
using KRT.Common;
using Velquist;
using Velquist.SerializableStatModels;
using Answer = Velquist.SerializableLeaderboardsModels;

namespace Wendrel.Tests;

public class PublisherTests
{
    private const string BEN =
        """{"gamerProfileId":"1","loggingId":"ben","velquistAccessToken":"secret","locale":{"language":"pt","country":"BR"}}""",
        ANN = """{"gamerProfileId":"2","loggingId":"ann"}""", NOBODY = """{"gamerProfileId":""}""";

    [Fact]
    public void Events_come_in_order_and_one_that_is_unknown_costs_only_a_frame()
    {
        using var game = EngineTest.Start(static () => new SceneObject("Sdk").Add<SdkProvider>());
        var receiver = new Receiver();
        Event.RegisterEventReceiver(receiver);
        Send("onVelquistUiVisible");
        Send("onUserStateChange", NOBODY, ANN);
        // The third event comes from another thread. Join ends that thread before the game steps,
        // so the event is queued last and the expected order is certain.
        var other = new Thread(static () => Send("onVelquistUiHidden"));
        other.Start();
        other.Join();
        game.Step(2);
        Assert.Equal(["visible", "state:-ann", "hidden"], receiver.Heard);

        // The unknown event uses up the first step, so the count is still 3 after it, and the
        // visible event behind it arrives in the second step.
        Send("onSomethingElse");
        Send("onVelquistUiVisible");
        game.Step();
        Assert.Equal(3, receiver.Heard.Count);
        game.ExpectError("onSomethingElse");
        game.Step();
        Assert.Equal("visible", receiver.Heard[^1]);
    }

    [Fact]
    public void The_access_button_stays_for_a_while_and_beside_the_settings()
    {
        var calls = new List<string>();
        int loaded = 0;
        using var game = EngineTest.Start(() =>
        {
            // Takes characters 21 to 24 of a matching entry, which read Show or Hide. The listener
            // is added before the SDK objects are made, so that it also hears what they log while
            // starting.
            Log.Written.Add(entry =>
                calls.AddRange(entry.Text.Contains("AccessButton", StringComparison.Ordinal) ? [entry.Text[21..25]] : []));
            var sdk = new SceneObject("Sdk");
            sdk.Add<SdkProvider>();
            sdk.Add<KRTVelquistEventHandler>().OnInitialLoad += () => loaded++;
        });
        Send("onUserStateChange", BEN);
        // The button goes away by itself between 4.9 and 5.2 seconds after the user appears.
        game.Run(4.9);
        Assert.Equal(["Show"], calls);
        game.Run(0.3);
        Assert.Equal(["Show", "Hide"], calls);

        // Eight seconds pass after this Show, but the settings open at the third, and no Hide
        // follows.
        Send("onUserStateChange", ANN, BEN);
        game.Run(3);
        Send("onVelquistUiVisible");
        game.Run(5);
        Assert.Equal(["Show", "Hide", "Show"], calls);
        Send("onVelquistUiHidden");
        // The list gains one Show and no Hide in the six seconds after the settings close and the
        // three after the direct call.
        game.Run(6);
        KRTVelquistEventHandler.ShowVelquistButton(true);
        game.Run(3);
        Assert.Equal(["Show", "Hide", "Show", "Show"], calls);
        KRTVelquistEventHandler.HideVelquistButton();
        Assert.Equal("Hide", calls[^1]);
        Assert.Equal(1, loaded);
    }

    [Fact]
    public void Nobody_reads_a_token_in_the_log()
    {
        var state = VelquistSdk.VelquistSdkState.Parse($$"""{"currentProfile":{{BEN}}}""");
        Assert.Equal("secret", state.currentProfile!.velquistAccessToken);
        Assert.DoesNotContain("secret", state.ToString(), StringComparison.Ordinal);
    }

    [Fact]
    public async Task Without_services_every_answer_is_empty()
    {
        using var game = EngineTest.Start(static () => { });
        // GetCurrentPlayer is what initialises the SDK here, so the order of these three checks
        // matters.
        Assert.False(VelquistSdk.IsInitialized);
        Assert.Null(VelquistPlayerIdentity.GetCurrentPlayer());
        Assert.True(VelquistSdk.IsInitialized);
        Assert.Matches("^[0-9a-f]{32}$", SdkProvider.GetSdk().GetCrashReporterConfig().projectId);
        Assert.Throws<NotImplementedException>(static () => Stats.SubmitStat(new Stats.StatItem("wins", 1)));
        Task<VelquistCloudSave.ReadSlotResult> slot = VelquistCloudSave.ReadSlot("a");
        Task<GetPlayerIdentitiesResult> players = VelquistPlayerIdentity.GetPlayerIdentities(["b"]);
        Assert.Equal(new VelquistCloudSave.ReadSlotResult(VelquistCloudSave.CloudSaveStatus.Ok, null), await slot);
        Assert.Equal(new GetPlayerIdentitiesResult(RequestStatus.ErrorUnknown, null, null), await players);
    }

    [Fact]
    public void What_an_answer_lacks_is_absent()
    {
        var entry = new Answer.LeaderboardEntry(1, 2, 3, new Answer.LeaderboardPlayerIdentity("a", ""));
        Assert.Null(new LeaderboardEntryResult(new(LeaderboardStatus.Ok, entry)).entry!.playerIdentity.handle);
        Assert.Null(new LeaderboardEntryResult(new(LeaderboardStatus.Ok, entry with { playerIdentity = null })).entry);
        // A page needs both cursors: without the end cursor it is null as a whole, although it
        // holds an entry, and with both the entry is there.
        Assert.Null(new LeaderboardEntriesResult(
            new(LeaderboardStatus.Ok, new("start", null, hasMoreBeforeStart: false, hasMoreAfterEnd: false, [entry]))).page);
        Assert.Single(new LeaderboardEntriesResult(new(LeaderboardStatus.Ok,
            new("start", "end", hasMoreBeforeStart: false, hasMoreAfterEnd: false, [entry]))).page!.leaderboardEntries);
        // The submitted stat is kept even with an error status, while an aggregated stat without a
        // name becomes null.
        var submitted =
            new Stats.SubmitStatResult(new SerializedSubmitStatResponse(Stats.StatsStatus.ErrorUnknownStat, new("wins", 3), new("")));
        Assert.Equal((new Stats.StatItem("wins", 3), null), (submitted.submittedStat, submitted.aggregatedStat));
    }

    [Fact]
    public void The_publisher_hears_of_each_reminder()
    {
        using var game = EngineTest.Start(static () => { });
        var json = System.Text.Json.Nodes.JsonNode.Parse(
            KRTNotificationManager.Describe(new KRTNotification("Daily", "Play \"now\"") { fireDate = KRTDateTime.Now.AddHours(1) }))!;
        Assert.Equal((3600, "Play \"now\""), ((int)json["duration"]!, (string?)json["payload"]!["body"]));
    }

    [Fact]
    public void Developers_see_what_the_services_answer()
    {
        using var game = GameTest.Start();
        SdkTester tester = Content.Load<Template>("screens/sdk-test")!.Create<SdkTester>(Canvas.Create("Tester", 100).Object);
        game.Run(0.1);
        // The number in brackets is the length of the answer: "ReadSlot status: Ok data: null" has
        // 30 characters, and the next answer has 23.
        Assert.Equal("ReadSlot status: Ok data: null ...(30)", Click(tester.readSlot));
        Assert.Equal("GetSlotIds status: Ok[] ...(23)", Click(tester.getSlotIds));
        Assert.StartsWith("SaveReadLoopTest result :fail", Click(tester.saveReadLoop), StringComparison.Ordinal);

        tester.ShowLeaderboard();
        game.Run(0.1);
        LeaderboardEntry entry = new(1, 1, 500, new PlayerIdentity("a", null));
        // The same entry three times gives three rows, 75 units apart from -700 down, with cursor
        // buttons on the outer two.
        tester.leaderboardsPanel.renderEntries(new LeaderboardEntriesResult(LeaderboardStatus.Ok,
            new("start", "end", hasMoreBeforeStart: false, hasMoreAfterEnd: false, [entry, entry, entry])));
        LeaderboardsPanelRow[] rows = [.. tester.Object.AllBelow<LeaderboardsPanelRow>()];
        Assert.Equal([-700, -775, -850], rows.Select(static row => row.Rect.AnchoredPosition.Y));
        Assert.Equal([true, false, true], rows.Select(static row => row.CursorButton.Object.Active));
        Assert.Empty(game.Errors);

        string Click(KRT.UI.KRTTextButton button)
        {
            button.Click();
            return tester.debugText.Text;
        }
    }

    /// <summary>
    /// The eventMsg is itself JSON inside a string, so JsonObject has to escape it. The profiles go
    /// in unquoted, which makes the default a JSON null and not a text.
    /// </summary>
    private static void Send(string id, string current = "null", string previous = "null") => VelquistEventSenderImpl.AddVelquistEvent(
        new System.Text.Json.Nodes.JsonObject
        {
            ["eventId"] = id, ["eventMsg"] = $$"""{"currentProfile":{{current}},"previousProfile":{{previous}}}""",
        }.ToJsonString());

    private sealed class Receiver : Event.VelquistEventReceiver
    {
        public List<string> Heard { get; } = [];

        public void OnVelquistUIVisible() => Heard.Add("visible");

        public void OnVelquistUIHidden() => Heard.Add("hidden");

        /// <summary>
        /// A missing profile or id leaves its place empty, as in "state:-ann" after a sign-out.
        /// </summary>
        public void OnUserStateChange(VelquistSdk.VelquistSdkState state) =>
            Heard.Add($"state:{state.currentProfile?.loggingId}-{state.previousProfile?.loggingId}");
    }
}
