using KRT.Common;

namespace Wendrel.Tests;

public class ShowTests
{
    [Fact]
    public void Every_card_show_ends_by_itself_or_at_once_and_leaves_the_cards_as_they_were()
    {
        using var game = GameTest.Start("--now 2026-03-02T10:00");
        game.RunUntil(() => GameManager.AsGM is { isInitialized: true });
        GameLogic logic = GameLogic.gameInstance!;
        game.Run(1.5);
        logic.HandleDataForGameLost();
        KRTDeck deck = logic.deck!;
        WendrelPlayfield table = logic.playfield!;
        foreach (KRTWinningAnimationObject entry in logic.winningAnimationsList!.winningAnimationObjects)
        {
            foreach (bool isSkipped in new[] { false, true })
            {
                KRTWinningAnimationBase show = entry.GetWinningAnimation(
                    table.foundations, deck, table.GetWinningRect(), table.GetCameraRect(), table.GetCurrentCardRect());
                show.Initialize(table.foundations, deck, table.GetWinningRect(), table.GetCameraRect(), table.GetCurrentCardRect());
                int ended = 0;
                show.StartSequence(() => ended++);
                Assert.Contains(deck.myCards, static card => card.GetVisibility());
                for (float time = 0; time < 15 && ended == 0; time += 0.05f)
                {
                    game.Run(0.05);
                    show.DoUpdate(new KRTTimeVals(0.05f, 0.05f));
                    if (isSkipped && time > 2)
                        break;
                }
                if (isSkipped)
                    show.CancelSequence(false, true);
                game.Run(1);
                Assert.True(ended == (isSkipped ? 0 : 1), $"{entry.name} ended {ended} times");
                Assert.All(deck.myCards, card =>
                {
                    Assert.Equal(deck.Object, card.Object.Parent);
                    Assert.Equal(card.GetNormalScale(), card.Transform.LocalScale);
                    Assert.Equal(Color.White, card.GetLeftVertexColor());
                    Assert.False(card.GetVisibility());
                });
            }
        }
        Assert.True(game.Errors.Count == 0, string.Join("\n", game.Errors));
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
}
