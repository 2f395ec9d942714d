/*
 * Drives community events through their library manager. StartEvent builds the library and the
 * event manager from CONFIG and VARIANTS and returns once the event is active; the tests then
 * choose a side, win games or set the totals by hand. The community's total decides which tiers
 * are reached, while the player's own wins decide the place among the helpers. For the talk with
 * the server, AnsweringServer replaces the sending and leaves the handling of the answer to its
 * base class.
 */
using KRT.Common;
using KRT.Networking;
using KRT.TimedEvents;
using KRT.TimedEvents.CommunityEvents;
using KRT.UI;
using KRT.UI.TimedEvents.CommunityEvents;
using TierState = KRT.UI.TimedEvents.CommunityEvents.KRTCommunityEventRewardItemView.State;

namespace Wendrel.Tests;

/// <summary>A community event from the choice of a side to the last reward. It is dormant, so the tests drive it.</summary>
public class CommunityEventTests
{
    /// <summary>
    /// The tests count on these numbers: a total of 30 passes 10 and 25 but not 50, and five wins
    /// are half of the last helper threshold. The clock stands at 2 March, inside the dates.
    /// </summary>
    private const string CONFIG = """
        { "startDate": "3/1/2026", "endDate": "3/8/2026", "tierRequirements": [10, 25, 50],
          "helperThresholds": [5, 10], "helperTiers": [1000, 100000, 10000] }
        """;

    /// <summary>
    /// Each side has three reward lists, one for each entry in tierRequirements. The sides give
    /// different resources, so a test can tell whose rewards were unlocked.
    /// </summary>
    private const string VARIANTS = """
        {
          "a": { "ID": "red", "name": "Reds", "rewards": [
            [{ "resourceID": 1, "resourceType": 0 }], [{ "resourceID": 1, "resourceType": 1 }], [{ "resourceID": 21, "resourceType": 2 }]
          ] },
          "b": { "ID": "blue", "name": "Blues", "rewards": [
            [{ "resourceID": 2, "resourceType": 0 }], [{ "resourceID": 2, "resourceType": 1 }], [{ "resourceID": 10, "resourceType": 2 }]
          ] }
        }
        """;

    [Fact]
    public void A_player_chooses_a_side_helps_and_gets_everything_in_the_end()
    {
        using GameTest game = GameFixture.StartAtTable("");
        KRTCommunityEventManager events = StartEvent();
        KRTCommunityEventData data = events.activeEvent!;
        Assert.True(KRTTimedEventLibraryManager.instance.ShowStartupPrompts());
        game.Run(1);
        Assert.False(Top<KRTCommunityEventChoiceController>().currentlyDisplayedElement.buttonDone.Interactable);
        KRTCommunityEventChoiceItemView[] sides = Top<KRTCommunityEventChoiceController>().currentlyDisplayedElement.choiceViews;
        KRTResourceDefinition[] reds = GetDesigns(sides[0].variant!), blues = GetDesigns(sides[1].variant!);
        // Some designs could be active from the start, which would make the checks on unlocking
        // meaningless.
        foreach (KRTResourceDefinition design in reds.Concat(blues))
            design.IsActive = false;
        sides[0].button.Click();
        // The second click must replace the first choice, not add to it.
        sides[1].button.Click();
        Top<KRTCommunityEventChoiceController>().currentlyDisplayedElement.buttonDone.Click();
        game.Run(1);
        Assert.Equal("blue", data.variantSelected);
        Assert.Equal("You’re playing for Blues", GameTest.Text("titleText"));
        Top<KRTCommunityEventTimeToPlayController>().currentlyDisplayedElement.buttonDone.Click();
        game.Run(1);

        GameFixture.Win(game);
        Assert.Equal(1, data.playerWins);
        KRTUIManager.instance.DismissAllViewsImmediately();
        game.Run(0.5);

        data.serverData.SetCommunityValue(30);
        events.ShowPopup(KRTCommunityEventPopupType.Hub);
        game.Run(4);
        AssertTrack(Top<KRTCommunityEventHubController>().currentlyDisplayedElement.rewardView);
        // Swapping height and width turns the window. The view is fetched again afterwards because
        // the other orientation may show another element.
        game.Resize(Window.Height, Window.Width);
        AssertTrack(Top<KRTCommunityEventHubController>().currentlyDisplayedElement.rewardView);
        Assert.Equal([true, true, false], blues.Select(static design => design.IsActive));
        Assert.DoesNotContain(reds, static design => design.IsActive);
        Top<KRTCommunityEventHubController>().currentlyDisplayedElement.buttonDone.Click();
        game.Run(1);

        // One box for each total that was reached.
        Assert.True(KRTTimedEventLibraryManager.instance.ShowAfterGamePrompts());
        for (int i = 0; i < 2; i++)
        {
            game.Run(1);
            Top<KRTCommunityEventRewardUnlockedController>().currentlyDisplayedElement.buttonDone.Click();
        }
        game.Run(1);
        Assert.False(KRTUIManager.instance.IsViewDisplayed());
        // And none, not even an empty one, once all have been shown.
        events.ShowPopup(KRTCommunityEventPopupType.RewardUnlocked);
        Assert.False(KRTUIManager.instance.IsViewDisplayed());

        // 50 is the last requirement. The event ends at once, although its dates run to 8 March,
        // and the designs of the other side are given as well.
        data.serverData.SetCommunityValue(50);
        Assert.True(KRTTimedEventLibraryManager.instance.ShowStartupPrompts());
        game.Run(1);
        Assert.Equal("The event is over", GameTest.Text("titleText"));
        Assert.Equal(KRTTimedEventStatus.AfterPlayable, data.currentEventStatus);
        Assert.All([.. reds, .. blues], static design => Assert.True(design.IsActive));
    }

    [Fact]
    public void The_bar_on_the_toolbar_tells_its_news_once_and_opens_the_event()
    {
        using GameTest game = GameFixture.StartAtTable("--screen 1000x1600@96");
        KRTUIManager ui = KRTUIManager.instance;
        StartEvent();
        game.Run(1);
        Assert.True(GameTest.Sees("messageMaskContainer"));
        Assert.Equal("Pick your team", GameTest.Text("buttonMessageContainer"));
        Vector3 place = GetButtonPlace();
        // Out of the way of the right hand.
        Assert.True(place.X < 0);
        game.Run(9);
        Assert.False(GameTest.Sees("messageMaskContainer"));

        ui.SetToolbarShowing(false);
        game.Run(0.5);
        // The button sinks by the height of the hidden toolbar. That height is in units of the
        // user interface and the position in those of the world, so it is scaled first.
        Assert.Equal(place.Y - ui.toolBar!.GetHeight() * ui.uiRoot.WorldScale.Y, GetButtonPlace().Y, 1f);
        ui.SetToolbarShowing(true);
        GameManager.AsGM!.baseSettings.handedness.value = KRTHandedness.Left;
        game.Run(0.5);
        // X is measured from the middle of the screen, so the place for the left hand is the same
        // number with its sign turned.
        Assert.Equal((-place.X, place.Y), (GetButtonPlace().X, GetButtonPlace().Y));
        game.Click("timedEventPlayfieldButton");
        game.Run(1);
        Assert.True(ui.IsShowingUI<KRTCommunityEventChoiceController>());
        ui.DismissAllViewsImmediately();
        game.Run(1);
        Assert.False(GameTest.Sees("messageMaskContainer"));

        static Vector3 GetButtonPlace() => GameTest.Find("timedEventPlayfieldButton")!.Transform.Position;
    }

    [Fact]
    public void The_results_tell_a_helper_how_far_the_side_has_come()
    {
        using GameTest game = GameFixture.StartAtTable("--screen 1600x1000@96");
        KRTCommunityEventManager events = StartEvent();
        // Set directly, with no side chosen yet: wins and a total alone must not put the rewards
        // in the results.
        events.activeEvent!.playerWins = 5;
        events.activeEvent.serverData.SetCommunityValue(30);
        Assert.Null(ShowResults().Object.Below<KRTCommunityEventRewardGroupView>());
        KRTUIManager.instance.DismissAllViewsImmediately();
        events.OnVariantChosen("blue");
        KRTResultsController results = ShowResults();
        AssertSections(results.currentlyDisplayedElement.Object);
        game.Resize(1000, 1600);
        AssertSections(results.currentlyDisplayedElement.Object);

        // In this game nobody else fills the results for an event.
        KRTResultsController ShowResults()
        {
            var won = new KRTGameWonResult(wasReplay: false, 0, 0, 0, 0, 0, newBestScore: false, newBestTime: false, newBestMoves: false);
            KRTResultsController shown = KRTUIManager.instance.ShowResultsUI(argPerformNewRecordAnimations: false, argOnShown: null);
            KRTTimedEventLibraryManager.instance.ConfigureResultsScreen(won, shown);
            game.Run(4);
            return shown;
        }

        static void AssertSections(SceneObject layout)
        {
            AssertTrack(layout.Below<KRTCommunityEventRewardGroupView>()!);
            var details = layout.Below<KRTCommunityEventResultsScreenDetailsComponentView>()!;
            Assert.Equal("<b>Time left:</b> 6 days", details.countdownTimer.countdownTimer.Text);
            // Five of the day's ten wins are half the way.
            Assert.Equal("You’re in the top 10,000", details.rankingView.rankingText!.Text);
            RectTransform bar = details.rankingView.barPointerContainer!;
            // 5 / 10 = 0.5, so the pointer belongs over the middle of the bar. The centre is local
            // to the bar and has to be brought into world units to be compared.
            Assert.Equal(bar.ToWorld(new Vector3(bar.Area.Center, 0)).X, details.rankingView.barPointer!.Position.X, 0.1f);
        }
    }

    [Fact]
    public void A_saved_event_goes_on_and_learns_of_new_totals()
    {
        using GameTest game = GameFixture.StartAtTable("");
        KRTCommunityEventManager events = StartEvent();
        events.OnVariantChosen("red");
        events.WinXGames(4);
        var save = new KRTDictionaryStorage();
        KRTTimedEventLibraryManager.instance.SaveMyData(save);
        KRTTimedEventLibraryManager.instance.LoadMyData(save);
        // Fetched after loading, because a reference from before could be to data that loading
        // replaced.
        KRTCommunityEventData data = events.activeEvent!;
        Assert.Equal(("red", 4), (data.variantSelected, data.playerWins));
        // Four wins of the ten in the last helper threshold give 0.4, and twice that is 0.8. The
        // method returns a fraction, not a number up to 100.
        Assert.Equal(0.8f, data.GetHelperPercentage(false) * 2, 0.001f);
        // A win of one's own is never 0 %.
        Assert.Equal(0.001f, data.GetProgressTowardsNextTierPercentageValue(false));
    }

    /// <summary>
    /// The first description ends on the day it starts and has a single total, the second repeats a
    /// total, and the third has two totals for three tiers of rewards. The last is no JSON at all.
    /// </summary>
    [Theory]
    [InlineData("""{ "startDate": "3/1/2026", "endDate": "3/1/2026", "tierRequirements": [1] }""", false)]
    [InlineData("""{ "startDate": "3/1/2026", "endDate": "3/2/2026", "tierRequirements": [10, 10, 20] }""", false)]
    [InlineData("""{ "startDate": "3/1/2026", "endDate": "3/2/2026", "tierRequirements": [1, 2] }""", false)]
    [InlineData("""{ "startDate": "3/1/2026", "endDate": "3/2/2026", "tierRequirements": [1, 5, 20] }""", true)]
    [InlineData("no description", false)]
    public void Only_sound_descriptions_are_taken(string config, bool isValid)
    {
        using GameTest game = GameTest.Start();
        KRTCommunityEventDefinition definition = CreateDefinition();
        // The definition already holds CONFIG, which is sound. Unreadable text has to be refused
        // by the update itself, since IsValid alone might still judge the earlier values.
        Assert.Equal(isValid, definition.AttemptUpdateConfig(config) && definition.IsValid());
        if (!isValid && config.StartsWith('{'))
            game.ExpectError("colours");
    }

    /// <summary>
    /// The total starts at 7. It takes an entry with stat_id 1 and a higher value to change it; a
    /// null entry is passed over, and a payload that is a string leaves the total alone.
    /// </summary>
    [Theory]
    [InlineData("""{ "payload": { "event_obj": { "stats": [{ "stat_id": 1, "value": 30 }] } } }""", 30)]
    [InlineData("""{ "payload": { "event_obj": { "stats": [null, { "stat_id": 1, "value": 30 }] } } }""", 30)]
    [InlineData("""{ "payload": { "event_obj": { "stats": [{ "stat_id": 1, "value": 5 }] } } }""", 7)]
    [InlineData("""{ "payload": { "event_obj": { "stats": [{ "stat_id": 2, "value": 30 }] } } }""", 7)]
    [InlineData("""{ "payload": "No such event" }""", 7)]
    public void An_answer_of_the_server_raises_the_total_and_never_lowers_it(string answer, int expected)
    {
        using GameTest game = GameFixture.StartAtTable("");
        KRTCommunityEventData data = StartEvent().activeEvent!;
        var server = new AnsweringServer(data, answer);
        data.serverData.SetCommunityValue(7);
        server.DoUpdateCycleServerRequest();
        Assert.Equal(expected, data.serverData.cachedCommunityProgress);

        // Null until the handler is called, so a missing call fails as well.
        bool? wasUpdated = null;
        server.PostStatsToCommunity(data, 2, updated => wasUpdated = updated);
        // The first request already raised the total to 30, and the same answer still counts as an
        // update here. In the other cases the handler is told false.
        Assert.Equal(expected != 7, wasUpdated);
        // The total is asked for once an hour.
        server.DoUpdateCycleServerRequest();
        Assert.Equal([0, 2], server.WinsSent);
        // The next request goes out once an hour has passed on the machine's clock; the step lets
        // the game run at the new time first.
        game.Machine.Clock.Skew += TimeSpan.FromHours(1);
        game.Step();
        server.DoUpdateCycleServerRequest();
        Assert.Equal([0, 2, 0], server.WinsSent);
    }

    /// <summary>Of a total of 30, with two of the three tiers earned.</summary>
    private static void AssertTrack(KRTCommunityEventRewardGroupView track)
    {
        KRTCommunityEventRewardItemView[] tiers = [.. track.Object.AllBelow<KRTCommunityEventRewardItemView>()];
        Assert.Equal([TierState.Completed, TierState.Completed, TierState.InProgress], tiers.Select(static tier => tier.curState));
        // (30 - 25) / (50 - 25) = 0.2: progress is counted from the tier before, not from zero.
        Assert.Equal("20.00%", tiers[2].inProgressPercentageLabel.Text);
    }

    private static KRTCommunityEventDefinition CreateDefinition()
    {
        var definition = new KRTCommunityEventDefinition { eventId = "colours" };
        Assert.True(definition.AttemptUpdateVariants(VARIANTS) && definition.AttemptUpdateConfig(CONFIG));
        return definition;
    }

    /// <summary>
    /// The order matters: the manager gets its list of events in the callback, while it is being
    /// added, then an empty save is loaded, and the first update follows. After that the callers
    /// can use activeEvent.
    /// </summary>
    private static KRTCommunityEventManager StartEvent()
    {
        KRTTimedEventLibraryManager library = new SceneObject("TimedEvents").Add<KRTTimedEventLibraryManager>();
        KRTCommunityEventManager events = library.Object.Add<KRTCommunityEventManager>(static manager =>
            manager.communityEventLibrary = new(static () => [new KRTCommunityEventDefinitionSO { definition = CreateDefinition() }]));
        library.LoadMyData(new KRTDictionaryStorage());
        library.DoFirstUpdate();
        return events;
    }

    private static KRTResourceDefinition[] GetDesigns(KRTCommunityEventVariant side) =>
        [.. side.tierRewards.Select(static tier => tier.GetPreviewDefinitionForRewards()!.resource)];

    /// <summary>
    /// The cast also checks the window: another kind on top throws, and none at all gives null,
    /// which fails at the first use.
    /// </summary>
    private static T Top<T>() where T : class => (T)KRTUIManager.instance.GetTopmostUI()!;

    /// <summary>
    /// Gives one fixed answer to whatever is asked. Building the parameters and reading the answer
    /// stay with the base class.
    /// </summary>
    private sealed class AnsweringServer(KRTCommunityEventData data, string answer)
        : KRTCommunityEventServerManager(new(), () => data, () => [data])
    {
        public List<object?> WinsSent { get; } = [];

        protected override bool IsServerReachable() => true;

        /// <summary>
        /// Calls the handler before it returns, so a test can check the outcome on the next line
        /// without running the game. Null is returned, since no request is under way.
        /// </summary>
        protected override KRTRESTRequest? Send(Dictionary<string, object?> parameters, KRTNetworkingManager.RESTResponseHandler onResponse)
        {
            WinsSent.Add(parameters["sv[0]"]);
            onResponse(new KRTRESTResponse { responseStatus = KRTResponseStatus.Completed, content = answer });
            return null;
        }
    }
}
