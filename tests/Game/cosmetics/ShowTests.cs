/*
 * Plays winning animations frame by frame and checks that they end, give the cards back and
 * allocate nothing on the way. StartAfterGame prepares a game whose round is over, Create builds
 * and initializes a show for its table, and Play or PlayTenths drives the show by calling DoUpdate
 * and Machine.Step in turn. The shows of one test borrow the same deck, so each has to be finished
 * or cancelled before the next begins. The tests of figures, random choice, packs and the sequence
 * queue work without a running game.
 */
using KRT.Animations;
using KRT.Common;
using Kind = KRT.Common.KRTWinningAnimationObject.HardCodedAnimType;

namespace Wendrel.Tests;

public class ShowTests
{
    /// <summary>One of each class.</summary>
    public static TheoryData<string> Shows =>
    [
        .. KRTWinningAnimationsList.Parse(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "content/shows/shows.json")))
            .winningAnimationObjects.DistinctBy(static show => (show.animType, show.hardCodedAnimType)).Select(static show => show.name),
    ];

    /// <summary>
    /// The names come from the content file and not from a game, because xUnit reads the member
    /// data before the test body runs.
    /// </summary>
    [Theory]
    [MemberData(nameof(Shows))]
    public void A_card_show_ends_and_leaves_the_table_as_it_was(string name)
    {
        using GameTest game = StartAfterGame();
        // One game serves all three ways in turn, so whatever a show leaves behind can also upset
        // the next one.
        foreach (How how in Enum.GetValues<How>())
            Play(game, $"{name}, {how}", Create(show => show.name == name), how);
    }

    [Fact]
    public void Pictures_have_many_ways_to_come_to_perform_and_to_go()
    {
        using GameTest game = StartAfterGame();
        // The performance types set the number of rounds, and the remainders let the other choices
        // cycle along. For i = 4 that means begin type 1, end type 4 and wave scan type 1, played
        // whole because 4 is even.
        for (int i = 0; i < Enum.GetValues<KRTWinningAnimationSVG.PerformanceType>().Length; i++)
        {
            var picture = (KRTWinningAnimationSVG)Create(static show => show.animType == KRTWinningAnimationObject.AnimType.SVG);
            // These values are set after Create has initialized the picture and before Play starts
            // it, so they replace whatever it held by then.
            picture.beginType = (KRTWinningAnimationSVG.BeginType)(i % 3);
            picture.performanceType = (KRTWinningAnimationSVG.PerformanceType)i;
            picture.endType = (KRTWinningAnimationSVG.EndType)(i % 7);
            picture.waveScanType = (KRTWinningAnimationSVG.WaveScanType)(i % 3);
            Assert.Contains($",performType={picture.performanceType},", picture.GetAdditionalDescription(), StringComparison.Ordinal);
            Play(game, picture.GetAdditionalDescription(), picture, i % 2 == 0 ? How.Whole : How.Shortened);
        }
    }

    [Fact]
    public void Sculptures_have_many_ways_to_come_to_perform_and_to_go()
    {
        using GameTest game = StartAfterGame();
        for (int i = 0; i < 4; i++)
        {
            var sculpture = (KRTWinningAnimationModel3D)Create(static show => show.animType == KRTWinningAnimationObject.AnimType.MODEL_3D);
            // The first three rounds pair begin and performance types of the same number. The
            // fourth calls FlyIn instead and leaves both as they are, while the end type still
            // advances to 3.
            if (i == 3)
            {
                sculpture.FlyIn();
            }
            else
            {
                sculpture.beginType = (KRTWinningAnimationModel3D.BeginType)i;
                sculpture.performanceType = (KRTWinningAnimationModel3D.PerformanceType)i;
            }
            sculpture.endType = (KRTWinningAnimationModel3D.EndType)i;
            Play(game, $"{sculpture.beginType} {sculpture.endType}", sculpture, How.Whole);
        }
    }

    // On a playfield of 600 x 900 with cards of 70 x 100.
    [Theory]
    [InlineData(Kind.NESTED_CIRCLES, "Card13", 0, 0, -385)]
    [InlineData(Kind.NESTED_CIRCLES, "Card0", 1, 0, 280)]
    [InlineData(Kind.GEARS, "Card0", 0, -150, -200)]
    [InlineData(Kind.GEARS, "Card0", 3, 150, 100)]
    [InlineData(Kind.HOUSE_OF_CARDS, "Row0Col0Bottom", 0, -200, -144.34f)]
    [InlineData(Kind.HOUSE_OF_CARDS, "Row4Col0Bottom", 0, 0, 202.07f)]
    [InlineData(Kind.FANS, "Fan0Card0", 0, 250, -350)]
    [InlineData(Kind.FANS, "Fan3Card6", 0, -200, 400)]
    [InlineData(Kind.SIMPLE_CASTLE, "Row6Col0", 0, -128.333f, -300)]
    [InlineData(Kind.FLAG, "Row0Col12", 0, 265, 150)]
    public void A_figure_has_its_cards_in_their_places(Kind kind, string place, int namesakesBefore, float x, float y)
    {
        using var table = new HeadlessTable();
        // The playfield is centred on the origin, with x from -300 to 300 and y from -450 to 450.
        // The last card of the flag's row thus touches the right edge: 300 - 70 / 2 = 265. In the
        // house of cards, rows 0 and 4 are 346.41 apart, or 86.60 a row, which is the height of a
        // card 100 long leaning at 60 degrees.
        Rect playfield = new(-300, -450, 600, 900), screen = new(-500, -800, 1000, 1600), card = new(0, 0, 70, 100);
        var entry = new KRTWinningAnimationObject { name = "Figure", hardCodedAnimType = kind };
        var show = (KRTWinningAnimationCascade)entry.GetWinningAnimation(table.Logic.deck!, playfield, screen, card);
        // The places are already known after Initialize. The show is not started, so the test
        // reads the planned figure and no card in motion.
        show.Initialize(foundations: null, table.Logic.deck!, playfield, screen, card);
        // Names such as Card0 occur more than once in a figure, so a place is found by its name
        // and the number of namesakes before it: 3 picks the fourth.
        Vector3 position = show.cardDestinations.Where(destination => destination.name == place).ElementAt(namesakesBefore).position;
        Assert.Equal(x, position.X, 0.01);
        Assert.Equal(y, position.Y, 0.01);
    }

    [Fact]
    public void The_castle_stands_straight_after_its_wave()
    {
        using GameTest game = StartAfterGame();
        // After 30 steps of 0.1 s the wave must be over, and each moving transform must sit
        // exactly on its planned position, without a tolerance.
        Assert.All(PlayTenths(game, Kind.SIMPLE_CASTLE, 30), static place =>
            Assert.Equal(place.position, place.destination!.LocalPosition));
    }

    [Fact]
    public void A_bouncing_ball_closes_into_one_pile()
    {
        using GameTest game = StartAfterGame();
        // After 7.7 s the up axis of each card must point straight down, which means that all of
        // them have made the same half turn.
        Assert.All(PlayTenths(game, Kind.BOUNCING_BALLS, 77), static place =>
            Assert.Equal(-1, Vector3.Transform(Vector3.UnitY, place.destination!.Rotation).Y, 0.01));
    }

    [Fact]
    public void Empty_places_of_a_pack_and_shows_that_need_foundations_leave_the_choice_to_the_others()
    {
        using var table = new HeadlessTable();
        var collection = new KRTWinningAnimations();
        // Z is the only show that can be chosen: the other place in its pack is empty, and Trail
        // needs foundations while the loop passes null. Repeating the draw 30 times makes it
        // unlikely that a wrong candidate stays hidden by luck.
        collection.Initialize(KRTWinningAnimationsList.Parse("""
            [{ "packName": "a", "winningAnimations": [null, { "name": "Z" }] },
             { "packName": "b", "winningAnimations": [{ "name": "Trail", "requiresFoundationStack": true }] }]
            """));
        for (int i = 0; i < 30; i++)
        {
            collection.CreateRandomAnimation(foundations: null, table.Logic.deck!, default, default, default);
            Assert.Equal("Z", collection.cachedAnimationName);
        }
        collection.RestoreAllAnimsUpToPack(1);
        // The empty place is not counted, which leaves two shows, and only the one in the first
        // pack is collected.
        Assert.Equal("1/2", collection.GetWinningAnimationsCollectedDescription());
    }

    [Fact]
    public void Card_shows_make_no_garbage_between_their_start_and_their_exit()
    {
        const float step = 0.1f;
        using GameTest game = StartAfterGame();
        List<string> wasteful = [];
        foreach (KRTWinningAnimationObject entry in GameLogic.gameInstance.winningAnimationsList!.winningAnimationObjects)
            Check(entry.name, () => Create(entry));
        // The loop above takes each show with whatever performance type Create leaves it. These
        // two force every type in turn on one picture and one sculpture, so none is missed.
        foreach (KRTWinningAnimationSVG.PerformanceType way in Enum.GetValues<KRTWinningAnimationSVG.PerformanceType>())
            Check($"a picture, {way}", () => With<KRTWinningAnimationSVG>("Heart", picture => picture.performanceType = way));
        foreach (KRTWinningAnimationModel3D.PerformanceType way in Enum.GetValues<KRTWinningAnimationModel3D.PerformanceType>())
            Check($"a sculpture, {way}", () => With<KRTWinningAnimationModel3D>("Hoop", sculpture => sculpture.performanceType = way));
        // Findings are gathered and reported together, so one run names all the wasteful shows.
        Assert.True(wasteful.Count == 0, string.Join("\n", wasteful));

        static T With<T>(string name, Action<T> choose) where T : KRTWinningAnimationBase
        {
            var show = (T)Create(entry => entry.name == name);
            choose(show);
            return show;
        }

        // Pools and buffers may grow in a first play.
        void Check(string name, Func<KRTWinningAnimationBase> create)
        {
            // Each play gets a newly created show. One clean play out of at most four is enough,
            // and a name is listed only if all four allocate.
            string waste = Waste(create());
            for (int again = 0; again < 3 && waste != ""; again++)
                waste = Waste(create());
            if (waste != "")
                wasteful.Add($"{name}:{waste}");
        }

        // Every frame counts: garbage comes in bursts, where a phase begins or a card lands.
        string Waste(KRTWinningAnimationBase show)
        {
            show.StartSequence(null);
            string waste = "";
            // The exit is left out, with three steps to spare. A show of 10 s with a cancel time
            // of 1 s would be followed up to 10 - 1 - 0.3 = 8.7 s.
            for (float time = 0; time < show.GetDuration() - show.GetCancelDuration() - 3 * step; time += step)
            {
                // The counter covers the current thread only. Nothing but the two update calls may
                // stand between the readings, or the test would measure its own garbage.
                long before = GC.GetAllocatedBytesForCurrentThread();
                show.DoUpdate(new KRTTimeVals(step, step));
                game.Machine.Step(step);
                long bytes = GC.GetAllocatedBytesForCurrentThread() - before;
                // The first 0.3 s count as the start and are excused, as is a frame in which the
                // show has stopped running. The message is built after the second reading, so its
                // own allocation is not counted.
                if (bytes > 0 && time > 3 * step && show.isRunning)
                    waste += $" {bytes} bytes at {time:0.0} s";
            }
            show.CancelSequence(performCallback: false, immediate: true);
            // This lets what the cancelled show set in motion settle before the next measurement
            // begins.
            game.Run(0.5);
            return waste;
        }
    }

    [Fact]
    public void Shows_with_a_card_grid_play_in_a_very_flat_window()
    {
        using GameTest game = StartAfterGame();
        game.Resize(5120, 300);
        foreach (KRTWinningAnimationObject entry in GameLogic.gameInstance.winningAnimationsList!.winningAnimationObjects)
        {
            // The first instance only reveals the class and is never started; a second one is
            // played.
            if (Create(entry) is KRTWinningAnimationSpaceInvaders or KRTWinningAnimationBreakout)
                Play(game, entry.name, Create(entry), How.Whole);
        }
    }

    [Fact]
    public void Skipping_a_step_takes_along_those_that_go_with_it()
    {
        // No game is running here, so the timer manager is registered by hand before the queue is
        // used.
        IdleManagers.Add<KRT.Timer.KRTTimerManager>();
        List<string> heard = [];
        var queue = new KRTWinningSequenceQueue();
        queue.Enqueue([Step("banner", goesAlong: true), Step("show", goesAlong: true),
            Step("crown", goesAlong: false), Step("goals", goesAlong: false)]);
        queue.BeginSequences(() => heard.Add("done"), null, _ => heard.Add("end"));
        // Skipping ends the banner and takes the show along, which was never started and so leaves
        // only "-show". The crown does not go along, so the skipping stops there and the crown
        // begins.
        queue.SkipSequence();
        Assert.Equal(["banner", "-banner", "-show", "crown"], heard);
        queue.SkipSequence();
        // Cancelling ends the goals step that the second skip had started. Neither "done" nor
        // "end" is heard.
        queue.CancelAllSequences(false);
        Assert.False(queue.IsSequencePlaying());
        Assert.Equal(["-crown", "goals", "-goals"], heard.Skip(4));

        // A step logs its name when it starts and the name with a minus when it ends, so the list
        // shows the order of both.
        KRTSequenceableAction Step(string name, bool goesAlong) =>
            new(_ => heard.Add(name), _ => heard.Add("-" + name), canBeSkipped: true, canBeAutoSkipped: goesAlong);
    }

    [Fact]
    public void Packs_are_collected_in_order_and_a_new_show_comes_after_ten_repeats()
    {
        using var table = new HeadlessTable();
        IdleManagers.AddAnalytics();
        KRTWinningAnimations collection = table.Logic.CreateWinningAnimations();
        collection.Initialize(table.Logic.winningAnimationsList);
        var repeats = 0;
        // The loop runs until the first pack is complete and the index moves on; until then each
        // draw must come from pack 0. A play that adds a new show resets the count of repeats. The
        // limit of 10 means that the eleventh play at the latest brings something new, and it also
        // keeps the loop from running forever.
        while (collection.GetCurrentWinningAnimationPackIndex() == 0)
        {
            collection.CreateRandomAnimation(table.Logic.playfield.foundations, table.Logic.deck!, default, default, default);
            Assert.Equal(0, collection.GetWinningAnimationPackIndexWithAnimation(collection.cachedAnimationName));
            repeats = collection.HandleWinningAnimationPlayed(collection.cachedAnimationName) ? 0 : repeats + 1;
            Assert.InRange(repeats, 0, 10);
        }
        var save = new KRTDictionaryStorage();
        collection.SaveMyData(save);
        KRTWinningAnimations loaded = table.Logic.CreateWinningAnimations();
        // The second collection gets the same list before the save is loaded, so that the saved
        // progress has shows to refer to.
        loaded.Initialize(table.Logic.winningAnimationsList);
        loaded.LoadMyData(save);
        Assert.Equal(collection.GetWinningAnimationsCollectedDescription(), loaded.GetWinningAnimationsCollectedDescription());
    }

    /// <summary>
    /// Whole waits for the natural end, Shortened sets a time limit and the preview flags, and
    /// Skipped cancels after about 2 s without a callback.
    /// </summary>
    private enum How { Whole, Shortened, Skipped }

    private static GameTest StartAfterGame()
    {
        // The fixed date keeps seasonal content from depending on the day on which the tests run.
        GameTest game = GameTest.Start("--screen 640x480@96 --now 2026-03-02T10:00");
        game.RunUntil(static () => GameManager.AsGM is { isInitialized: true });
        game.Run(1.5);
        GameLogic.gameInstance.HandleDataForGameLost();
        return game;
    }

    /// <summary>Plays a show for some tenths of a second and returns the places of its cards.</summary>
    private static List<KRTWinningAnimationCardDestination> PlayTenths(GameTest game, Kind kind, int count)
    {
        // The cast restricts this helper to kinds that are built as cascades. The show is neither
        // finished nor cancelled, because the callers want its cards as they stand at that moment.
        var show = (KRTWinningAnimationCascade)Create(entry => entry.hardCodedAnimType == kind);
        show.StartSequence(null);
        for (int i = 0; i < count; i++)
        {
            show.DoUpdate(new KRTTimeVals(0.1f, 0.1f));
            game.Machine.Step(0.1f);
        }
        return show.cardDestinations;
    }

    /// <summary>
    /// First throws if nothing matches, so a show that vanishes from the content makes its test
    /// fail instead of being passed over.
    /// </summary>
    private static KRTWinningAnimationBase Create(Func<KRTWinningAnimationObject, bool> which) =>
        Create(GameLogic.gameInstance.winningAnimationsList!.winningAnimationObjects.First(which));

    private static KRTWinningAnimationBase Create(KRTWinningAnimationObject entry)
    {
        WendrelPlayfield table = GameLogic.gameInstance.playfield;
        // The rectangles are read from the table on each call, so a show created after a resize
        // gets the new sizes. GetWinningAnimation alone is not enough: Initialize has to follow
        // before the show is started.
        KRTWinningAnimationBase show = entry.GetWinningAnimation(
            table.deck!, table.GetWinningRect(), table.GetCameraRect(), table.GetCurrentCardRect());
        show.Initialize(table.foundations, table.deck!, table.GetWinningRect(), table.GetCameraRect(), table.GetCurrentCardRect());
        return show;
    }

    /// <summary>
    /// Expects an initialized show that has not been started. It runs the show until the callback
    /// comes or the time is up, and then compares the scene and the cards with what they should be;
    /// the name is used only in messages.
    /// </summary>
    private static void Play(GameTest game, string name, KRTWinningAnimationBase show, How how)
    {
        const float limit = 5, step = 0.2f;
        KRTDeck deck = GameLogic.gameInstance.deck!;
        // The objects beside the deck are counted before the start, so that helpers a show creates
        // there and forgets are noticed at the end.
        int objects = deck.Object.Parent!.Children.Count, ended = 0;
        // As from the collection.
        if (how == How.Shortened)
            (show.timeLimit, show.isDisplayingPreview, show.centerOnRectParameters) = (limit, true, true);
        show.StartSequence(() => ended++);
        // One animation has steps shorter than this test's long frames, and so overruns its limit.
        float longest =
            how switch { How.Shortened when show is not KRTWinningAnimationSquareZoomIn => limit + 1, How.Skipped => 2, _ => 20 };
        // The smallest value is kept, so one clean frame is enough here; the garbage test above
        // looks at each frame. If the show ends before any frame is measured, the value stays at
        // long.MaxValue and the assertion fails.
        long leastGarbage = long.MaxValue;
        for (float time = 0; time < longest && ended == 0; time += step)
        {
            Frame(step);
            // The start and the landing may allocate; the frames between may not.
            long before = GC.GetAllocatedBytesForCurrentThread();
            if (time is > 1 and < 3)
            {
                // The measured frame is an extra one of only 0.01 s, so that it seldom coincides
                // with a card starting or landing.
                Frame(0.01f);
                leastGarbage = Math.Min(leastGarbage, GC.GetAllocatedBytesForCurrentThread() - before);
            }
        }
        Assert.True(leastGarbage == 0, $"{name} makes {leastGarbage} bytes of garbage in every frame");
        if (how == How.Skipped)
            show.CancelSequence(performCallback: false, immediate: true);
        // The toolbar comes back.
        for (float time = 0; time < 1; time += step)
            game.Machine.Step(step);
        // A cancelled show must not call back, so 0 is expected; this also catches one that ended
        // by itself before it could be skipped. In the other cases a show that outlasts its time
        // is reported here as ended 0 times.
        Assert.True(ended == (how == How.Skipped ? 0 : 1), $"{name} ended {ended} times");
        Assert.True(objects == deck.Object.Parent.Children.Count, $"{name} leaves something behind");
        Assert.False(KRTTweenManager.instance.AreBlockFrameRateTweenersActive(), $"{name} still moves something");
        // The same card objects serve the next show, so a wrong parent, scale, tint or layer would
        // carry over.
        Assert.All(deck.myCards, card =>
        {
            Assert.Equal(deck.Object, card.Object.Parent);
            Assert.Equal(card.GetNormalScale(), card.Transform.LocalScale);
            Assert.Equal(Color.White, card.GetLeftVertexColor());
            Assert.Equal(0, card.Object.Layer);
            Assert.False(card.GetVisibility());
        });

        // Nothing else updates the show here, so a frame consists of both calls, given the same
        // length of time.
        void Frame(float seconds)
        {
            show.DoUpdate(new KRTTimeVals(seconds, seconds));
            game.Machine.Step(seconds);
        }
    }
}
