using KRT.Animations;
using KRT.Common;

namespace Wendrel.Tests;

public class ShowTests
{
    [Fact]
    public void Every_kind_of_card_show_ends_and_leaves_the_table_as_it_was()
    {
        using GameTest game = StartAfterGame();
        IReadOnlyList<KRTWinningAnimationObject> all = GameLogic.gameInstance!.winningAnimationsList!.winningAnimationObjects;
        foreach (KRTWinningAnimationObject entry in all.DistinctBy(static show => Create(show).GetType()))
        {
            foreach (How how in Enum.GetValues<How>())
                Play(game, entry.name, Create(entry), how);
        }
        // Pictures and sculptures have many ways to come, to perform and to go.
        for (int i = 0; i < Enum.GetValues<KRTWinningAnimationSVG.PerformanceType>().Length; i++)
        {
            var picture = (KRTWinningAnimationSVG)Create(all.First(static show => show.animType == KRTWinningAnimationObject.AnimType.SVG));
            picture.beginType = (KRTWinningAnimationSVG.BeginType)(i % 3);
            picture.performanceType = (KRTWinningAnimationSVG.PerformanceType)i;
            picture.endType = (KRTWinningAnimationSVG.EndType)(i % 7);
            picture.waveScanType = (KRTWinningAnimationSVG.WaveScanType)(i % 3);
            Play(game, picture.GetAdditionalDescription(), picture, i % 2 == 0 ? How.Whole : How.Shortened);
        }
        for (int i = 0; i < 4; i++)
        {
            var sculpture = (KRTWinningAnimationModel3D)Create(all.First(static show => show.animType == KRTWinningAnimationObject.AnimType.MODEL_3D));
            if (i == 3)
                sculpture.FlyIn();
            else
                (sculpture.beginType, sculpture.performanceType) = ((KRTWinningAnimationModel3D.BeginType)i, (KRTWinningAnimationModel3D.PerformanceType)i);
            sculpture.endType = (KRTWinningAnimationModel3D.EndType)i;
            Play(game, $"{sculpture.beginType} {sculpture.endType}", sculpture, How.Whole);
        }
        Assert.True(game.Errors.Count == 0, string.Join("\n", game.Errors));
    }

    [Fact]
    public void Shows_with_a_card_grid_play_in_a_very_flat_window()
    {
        using GameTest game = StartAfterGame();
        game.Resize(5120, 300);
        foreach (KRTWinningAnimationObject entry in GameLogic.gameInstance!.winningAnimationsList!.winningAnimationObjects)
        {
            if (Create(entry) is KRTWinningAnimationSpaceInvaders or KRTWinningAnimationBreakout)
                Play(game, entry.name, Create(entry), How.Whole);
        }
    }

    [Fact]
    public void Skipping_a_step_takes_along_those_that_go_with_it()
    {
        List<string> heard = [];
        var queue = new KRTWinningSequenceQueue();
        queue.Enqueue([Step("banner", true), Step("show", true), Step("crown", false), Step("goals", false)]);
        queue.BeginSequences(() => heard.Add("done"), null, _ => heard.Add("end"));
        queue.SkipSequence();
        Assert.Equal(["banner", "-banner", "-show", "crown"], heard);
        queue.SkipSequence();
        queue.CancelAllSequences(false);
        Assert.False(queue.IsSequencePlaying());
        Assert.Equal(["-crown", "goals", "-goals"], heard.Skip(4));

        KRTSequenceableAction Step(string name, bool goesAlong) => new(_ => heard.Add(name), _ => heard.Add("-" + name), true, goesAlong);
    }

    [Fact]
    public void Packs_are_collected_in_order_and_a_new_show_comes_after_ten_repeats()
    {
        using var table = new HeadlessTable();
        KRTWinningAnimations collection = table.Logic.CreateWinningAnimations();
        collection.Initialize(table.Logic.winningAnimationsList);
        var repeats = 0;
        while (collection.GetCurrentWinningAnimationPackIndex() == 0)
        {
            collection.CreateRandomAnimation(table.Logic.playfield!.foundations, table.Logic.deck!, default, default, default);
            Assert.Equal(0, collection.GetWinningAnimationPackIndexWithAnimation(collection.cachedAnimationName));
            repeats = collection.HandleWinningAnimationPlayed(collection.cachedAnimationName) ? 0 : repeats + 1;
            Assert.InRange(repeats, 0, 10);
        }
        var save = new KRTDictionaryStorage();
        collection.SaveMyData(save);
        KRTWinningAnimations loaded = table.Logic.CreateWinningAnimations();
        loaded.Initialize(table.Logic.winningAnimationsList);
        loaded.LoadMyData(save);
        Assert.Equal(collection.GetWinningAnimationsCollectedDescription(), loaded.GetWinningAnimationsCollectedDescription());
    }

    private enum How { Whole, Shortened, Skipped }

    private static GameTest StartAfterGame()
    {
        GameTest game = GameTest.Start("--screen 640x480@96 --now 2026-03-02T10:00");
        game.RunUntil(static () => GameManager.AsGM is { isInitialized: true });
        game.Run(1.5);
        GameLogic.gameInstance!.HandleDataForGameLost();
        return game;
    }

    private static KRTWinningAnimationBase Create(KRTWinningAnimationObject entry)
    {
        WendrelPlayfield table = GameLogic.gameInstance!.playfield!;
        KRTWinningAnimationBase show = entry.GetWinningAnimation(
            table.foundations, table.deck!, table.GetWinningRect(), table.GetCameraRect(), table.GetCurrentCardRect());
        show.Initialize(table.foundations, table.deck!, table.GetWinningRect(), table.GetCameraRect(), table.GetCurrentCardRect());
        return show;
    }

    private static void Play(GameTest game, string name, KRTWinningAnimationBase show, How how)
    {
        const float limit = 5, step = 0.2f;
        KRTDeck deck = GameLogic.gameInstance!.deck!;
        int objects = deck.Object.Parent!.Children.Count, ended = 0;
        // As from the collection.
        if (how == How.Shortened)
            (show.timeLimit, show.isDisplayingPreview, show.centerOnRectParameters) = (limit, true, true);
        show.StartSequence(() => ended++);
        // One has beats that are shorter than the long frames of this test, and so takes longer than it may.
        float longest = how switch { How.Shortened when show is not KRTWinningAnimationSquareZoomIn => limit + 1, How.Skipped => 2, _ => 20 };
        long leastGarbage = long.MaxValue;
        for (float time = 0; time < longest && ended == 0; time += step)
        {
            Frame(step);
            // Setting out and landing may make garbage, but not each frame.
            long before = GC.GetAllocatedBytesForCurrentThread();
            if (time is > 1 and < 3)
            {
                Frame(0.01f);
                leastGarbage = Math.Min(leastGarbage, GC.GetAllocatedBytesForCurrentThread() - before);
            }
        }
        Assert.True(leastGarbage == 0, $"{name} makes {leastGarbage} bytes of garbage in every frame");
        if (how == How.Skipped)
            show.CancelSequence(false, true);
        // The toolbar comes back.
        for (float time = 0; time < 1; time += step)
            game.Machine.Step(step);
        Assert.True(ended == (how == How.Skipped ? 0 : 1), $"{name} ended {ended} times");
        Assert.True(objects == deck.Object.Parent.Children.Count, $"{name} leaves something behind");
        Assert.False(KRTTweenManager.instance.AreBlockFrameRateTweenersActive(), $"{name} still moves something");
        Assert.All(deck.myCards, card =>
        {
            Assert.Equal(deck.Object, card.Object.Parent);
            Assert.Equal(card.GetNormalScale(), card.Transform.LocalScale);
            Assert.Equal(Color.White, card.GetLeftVertexColor());
            Assert.Equal(0, card.Object.Layer);
            Assert.False(card.GetVisibility());
        });

        void Frame(float seconds)
        {
            show.DoUpdate(new KRTTimeVals(seconds, seconds));
            game.Machine.Step(seconds);
        }
    }
}
