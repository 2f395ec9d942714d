/*
 * Checks what single gestures do on small tables laid out for the purpose: clicks under each tap
 * option, double clicks, touches beside a card, drags, drops and quick play. Most tests start a
 * game, lay piles from a text and then send pointer input, either through GameTest's click and
 * drag or as raw window events with Send. Raw events are used where a single frame, the kind of
 * pointer or a button still held matters. Grab leaves cards in the hand for the test to release or
 * interrupt, and CheckRest then proves that nothing is held and the card lies in its place.
 */
using KRT.Common;
using KRT.UI;

namespace Wendrel.Tests;

public class PointerTests
{
    /// <summary>
    /// Each part is a pile number and its cards, the last one on top. The red nine fits on either
    /// black ten, and the ace can go to a foundation, so both kinds of move are open at once.
    /// </summary>
    private const string Piles = "0: 9H|1: TS|2: TC|3: AH";

    /// <summary>
    /// Clicks are listed by pile number, with a dash for a pause; the last value is the expected
    /// move as from&gt;to. In "0 0 2 2" neither the nine nor the ten can go home, so each second
    /// click only ends the choice.
    /// </summary>
    [Theory]
    // By itself a click finds the first place, a foundation before others.
    [InlineData(KRTTapToMoveOption.Auto, "0", "0>1")]
    [InlineData(KRTTapToMoveOption.Auto, "3", "3>7")]
    // Two clicks choose cards and their place; the same card twice goes home.
    [InlineData(KRTTapToMoveOption.On, "0 2", "0>2")]
    [InlineData(KRTTapToMoveOption.On, "0 0 2 2", "")]
    [InlineData(KRTTapToMoveOption.On, "3 3", "3>7")]
    [InlineData(KRTTapToMoveOption.Off, "0 2", "")]
    [InlineData(KRTTapToMoveOption.Off, "3 3", "3>7")]
    [InlineData(KRTTapToMoveOption.Off, "3 - 3", "")]
    public void Clicks_mean_what_the_player_has_chosen(KRTTapToMoveOption option, string clicks, string moves)
    {
        using var game = GameTest.Start("--screen 1280x800@96");
        GameLogic logic = GameFixture.StartTable(game, Piles);
        GameManager.AsGM!.gameSettings.tapToMoveOption = option;
        foreach (string click in clicks.Split(' '))
        {
            // The pause parts two clicks on the same card, so with Off they no longer count as a
            // pair.
            if (click == "-")
                game.Run(0.5);
            else
                game.ClickAt(PlaceOf(logic.allStacks[click[0] - '0'].GetTopCard()!.Transform));
        }
        game.Run(0.5);
        Assert.Equal(moves,
            string.Join(' ', logic.logicState.moveDataStack.Select(static move => $"{move.fromStackIdx}>{move.toStackIdx}")));
        // No card may keep a tint once the clicks are done.
        Assert.All(logic.deck!.myCards, static card => Assert.Equal(Color.White, card.GetLeftVertexColor()));
    }

    /// <summary>
    /// Pointer 0 is the mouse and 1 a finger. A second mouse click is swallowed only if it is both
    /// soon and near: waiting 0.6 or moving 20 aside makes it count.
    /// </summary>
    [Theory]
    [InlineData(0, 0.1, 0, 1)]
    [InlineData(0, 0.6, 0, 2)]
    [InlineData(0, 0.1, 20, 2)]
    [InlineData(0, 0.1, 0, 1, TableFixture.Waste)]
    // A finger's taps each count.
    [InlineData(1, 0.1, 0, 2)]
    public void A_double_click_does_not_play_the_card_that_its_first_click_uncovered(
        int pointer, double pause, float aside, int moves, int pile = 0)
    {
        using var game = GameTest.Start("--screen 1280x800@96");
        // The first click sends the ace home and uncovers the two, which could go onto the red
        // three in pile 1. A second click that counts therefore shows as a second move.
        GameLogic logic = GameFixture.StartTable(game, $"{pile}: 2S AH|1: 3D");
        // All cards are face up, so the game would otherwise offer to finish itself.
        logic.SetDeclinedAutoComplete(true);
        Vector2 place = PlaceOf(logic.allStacks[pile].GetTopCard()!.Transform);
        Tap(place);
        game.Run(pause);
        Tap(place + new Vector2(aside, 0));
        game.Run(0.5);
        Assert.Equal(moves, logic.totalMovesMade);

        // Sends raw events because the kind of pointer and the exact spot matter here.
        void Tap(Vector2 at)
        {
            game.Machine.Window.Send(new WindowEvent(WindowEventKind.PointerDown, at, pointer));
            game.Machine.Window.Send(new WindowEvent(WindowEventKind.PointerUp, at, pointer));
            game.Step(2);
        }
    }

    /// <summary>
    /// A card ends 0.5 of its height below its centre, so these touches miss it by 0.07 and 0.1. A
    /// finger is forgiven the first but not the second, the mouse neither.
    /// </summary>
    [Theory]
    [InlineData(0, 0.57f, 0)]
    [InlineData(1, 0.57f, 1)]
    [InlineData(1, 0.6f, 0)]
    public void A_finger_but_not_the_mouse_finds_a_card_just_beside_it(int pointer, float cardHeightsBelow, int moves)
    {
        using var game = GameTest.Start("--screen 1280x800@96");
        GameLogic logic = GameFixture.StartTable(game, Piles);
        Vector2 place = PlaceOf(logic.allStacks[3].GetTopCard()!.Transform);
        // Screen y grows upwards here, and a card is as high on the screen as in the world, so its
        // height can be subtracted as it is.
        place.Y -= cardHeightsBelow * logic.playfield.GetCurrentCardRect().Height;
        game.Machine.Window.Send(new WindowEvent(WindowEventKind.PointerDown, place, pointer));
        game.Machine.Window.Send(new WindowEvent(WindowEventKind.PointerUp, place, pointer));
        game.Run(0.5);
        Assert.Equal(moves, logic.totalMovesMade);
    }

    [Fact]
    public void A_dragged_card_follows_the_pointer_in_the_same_frame_and_slides_back_from_nowhere()
    {
        using var game = GameTest.Start("--screen 1280x800@96");
        GameLogic logic = GameFixture.StartTable(game, Piles);
        KRTCard card = logic.allStacks[0].GetTopCard()!;
        Vector3 home = card.Transform.Position;
        Vector2 start = PlaceOf(card.Transform);
        game.PointTo(start);
        Send(game, WindowEventKind.PointerDown, start);
        // A shift of 8 is still too small to begin a drag, so the card must not stir.
        Send(game, WindowEventKind.PointerMoved, start + new Vector2(8, 0));
        Assert.Equal(home, card.Transform.Position);
        // This move begins the drag. Measuring starts only with the next one, as the lead-in does
        // not count.
        Send(game, WindowEventKind.PointerMoved, start + new Vector2(20, 0));
        for (int i = 1; i < 9; i++)
        {
            Vector3 before = card.Transform.Position;
            // The offsets run (23, -40), (26, -80) and so on, so each step differs from the last
            // by exactly (3, -40), and the card must have made it within the one frame that Send
            // steps.
            Send(game, WindowEventKind.PointerMoved, start + new Vector2(20 + 3 * i, -40 * i));
            Assert.Equal(before + new Vector3(3, -40, 0), card.Transform.Position);
        }
        // No pile lies under this spot, so the card must go home and no move may be counted.
        Send(game, WindowEventKind.PointerUp, start + new Vector2(50, -320));
        game.Run(0.3);
        Assert.Equal(home, card.Transform.Position);
        Assert.Equal(0, logic.totalMovesMade);
    }

    [Fact]
    public void Waiting_and_dragging_make_no_garbage()
    {
        using var game = GameTest.Start("--screen 1280x800@96");
        GameLogic logic = GameFixture.StartTable(game, Piles);
        // Lets the work of starting up finish before anything is measured.
        game.Run(2);
        game.Run(0.5);
        Assert.Equal(0, Garbage.Of(() => Frames(static _ => { })));
        Vector2 start = PlaceOf(logic.allStacks[0].GetTopCard()!.Transform);
        Send(game, WindowEventKind.PointerDown, start);
        // The delegate is made once, out here. Passing Drag itself inside the measured call would
        // create one there and spoil the count.
        Action<int> drag = Drag;
        // What is made once, when the drag begins, does not count.
        Frames(drag);
        Assert.Equal(0, Garbage.Of(() => Frames(drag)));
        // Shows that a card really was in the hand during the measurement.
        Assert.True(KRTTouchInputManager.instance!.IsDraggingCardGroup());

        // Starts 20 aside, far enough to begin the drag on the first frame.
        void Drag(int frame) =>
            game.Machine.Window.Send(new WindowEvent(WindowEventKind.PointerMoved, start + new Vector2(20 + frame, frame)));

        void Frames(Action<int> meanwhile)
        {
            for (int frame = 0; frame < 30; frame++)
            {
                meanwhile(frame);
                game.Step();
            }
        }
    }

    [Fact]
    public void Nothing_stays_in_the_hand_when_the_window_changes_or_another_takes_the_focus()
    {
        using var game = GameTest.Start("--data x");
        GameLogic logic = GameFixture.StartTable(game, Piles);
        KRTCard card = logic.allStacks[0].GetTopCard()!;
        Grab(game, card, new Vector2(60, -60));
        Assert.True(KRTTouchInputManager.instance!.IsDraggingCardGroup());
        // The pointer is still down here, so the resize itself has to end the hold.
        game.Resize(900, 1200);
        CheckRest(card);
        // The late release must find nothing to drop. It also lifts the pointer for the next grab.
        Send(game, WindowEventKind.PointerUp, new Vector2(400, 400));

        Grab(game, card, new Vector2(60, -60));
        Send(game, WindowEventKind.FocusLost, default);
        // After lost focus the card slides back, so it is given a moment; after the resize it must
        // already lie in place.
        game.Run(0.3);
        CheckRest(card);

        // A card on its way cannot be taken, and is not held either.
        logic.HandleMoveMade(TableFixture.Move(0, 1));
        // After four frames the nine is still on its way to pile 1, and the pointer is set to
        // where it is at that moment.
        game.Step(4);
        game.PointTo(PlaceOf(card.Transform));
        Send(game, WindowEventKind.PointerDown, PlaceOf(card.Transform));
        Assert.False(KRTTouchInputManager.instance.IsTouchingCardGroup());
        Send(game, WindowEventKind.PointerUp, PlaceOf(card.Transform));
        game.Run(0.5);
        CheckRest(card);
    }

    /// <summary>
    /// Each cause forbids touching the cards while one is held over a pile that would take it.
    /// </summary>
    [Theory]
    [InlineData("auto-complete")]
    [InlineData("a view")]
    [InlineData("loading")]
    [InlineData("a deal")]
    public void Held_cards_go_back_and_are_not_played_once_cards_may_not_be_touched(string cause)
    {
        using var game = GameTest.Start("--screen 1280x800@96");
        GameLogic logic = GameFixture.StartTable(game, Piles);
        KRTCard nine = logic.allStacks[0].GetTopCard()!;
        Vector2 ten = PlaceOf(logic.allStacks[1].GetTopCard()!.Transform);
        // The nine is held right above the ten. A release that still counted would thus be a legal
        // move from 0 to 1.
        Grab(game, nine, ten - PlaceOf(nine.Transform));
        Assert.True(KRTTouchInputManager.instance!.IsDraggingCardGroup());
        if (cause == "auto-complete")
            logic.StartAutoComplete();
        else if (cause == "a view")
            KRTUIManager.instance.ShowPlayMenu();
        else if (cause == "loading")
            KRTUIManager.instance.StartLoading(null, 10, argCancelable: false);
        else
            logic.DealNumberedDeal(2);
        // One frame must be enough to take the cards out of the hand, before the release arrives.
        game.Step();
        Assert.False(KRTTouchInputManager.instance.IsTouchingCardGroup());
        Send(game, WindowEventKind.PointerUp, ten);
        game.Run(4);
        // Looks for this one move instead of counting moves, because finishing the game may make
        // others.
        Assert.DoesNotContain(logic.logicState.moveDataStack, static move => move is { fromStackIdx: 0, toStackIdx: 1 });
        CheckRest(nine);
    }

    /// <summary>
    /// Dropped on the red three in pile 2, the two stays there and the black three has to wait in
    /// pile 1. Put back on foundation 7, it is followed there by the three.
    /// </summary>
    [Theory]
    [InlineData(true, 2, 1)]
    [InlineData(false, 7, 7)]
    public void Quick_play_puts_nothing_onto_a_card_in_the_hand(bool isDropped, int pileOfTwo, int pileOfThree)
    {
        using var game = GameTest.Start("--screen 1280x800@96");
        GameLogic logic = GameFixture.StartTable(game, "7: AS 2S|8: AH|9: AD|0: AC|1: 3S|2: 3D|3: 9h KS");
        GameManager.AsGM!.gameSettings.quickPlayEnabled = true;
        KRTCard two = logic.allStacks[7].GetTopCard()!, three = logic.allStacks[1].GetTopCard()!;
        // Sending the last ace home is the player's move that sets quick play going.
        game.ClickAt(PlaceOf(logic.allStacks[0].GetTopCard()!.Transform));
        Vector2 home = PlaceOf(two.Transform), column = PlaceOf(logic.allStacks[2].GetTopCard()!.Transform);
        Grab(game, two, column - home);
        game.Run(1);
        // The three would fit on the two, but must not follow it while the two is in the hand.
        Assert.Equal(1, three.myStack!.stackIndex);
        Send(game, WindowEventKind.PointerMoved, isDropped ? column : home);
        Send(game, WindowEventKind.PointerUp, isDropped ? column : home);
        game.Run(1);
        Assert.Equal((pileOfTwo, pileOfThree), (two.myStack!.stackIndex, three.myStack!.stackIndex));
        CheckRest(two);
    }

    /// <summary>
    /// Only if both the setting and the game last does the two follow the ace to foundation 8;
    /// otherwise it stays in pile 1.
    /// </summary>
    [Theory]
    [InlineData(true, true, 8)]
    [InlineData(false, true, 1)]
    [InlineData(true, false, 1)]
    public void Quick_play_waits_behind_a_menu_and_ends_if_its_setting_or_the_game_does(bool staysOn, bool isInProgress, int pileOfTwo)
    {
        using var game = GameTest.Start("--screen 1280x800@96");
        GameLogic logic = GameFixture.StartTable(game, "7: AS|0: AH|1: 9h 2H");
        WendrelUserSettings settings = GameManager.AsGM!.gameSettings;
        settings.quickPlayEnabled = true;
        KRTCard two = logic.allStacks[1].GetTopCard()!;
        game.ClickAt(PlaceOf(logic.allStacks[0].GetTopCard()!.Transform));
        // The menu opens right after the click, before quick play has moved the two.
        game.Click("settingsButton");
        game.Run(2);
        Assert.Equal(1, two.myStack!.stackIndex);
        // Both are changed while the menu still holds quick play back, so it has to look at them
        // again when the menu closes.
        settings.quickPlayEnabled = staysOn;
        logic.logicState.gameInProgress = isInProgress;
        KRTUIManager.instance.DismissAllViewsImmediately();
        game.Run(1);
        Assert.Equal(pileOfTwo, two.myStack!.stackIndex);
    }

    /// <summary>
    /// Between two black tens the nearer one wins: pile 1 at 0.4, pile 2 at 0.6. A red ten refuses
    /// the nine, so it goes to the other pile although that is farther, or home to pile 0 if both
    /// refuse.
    /// </summary>
    [Theory]
    [InlineData(Piles, 0.4f, 1)]
    [InlineData(Piles, 0.6f, 2)]
    [InlineData("0: 9H|1: TD|2: TC|3: AH", 0.4f, 2)]
    [InlineData("0: 9H|1: TD|2: TH|3: AH", 0.4f, 0)]
    public void A_card_dropped_between_two_piles_goes_to_the_most_covered_that_takes_it(string piles, float towardsSecond, int pile)
    {
        using var game = GameTest.Start("--screen 1280x800@96");
        GameLogic logic = GameFixture.StartTable(game, piles);
        logic.SetDeclinedAutoComplete(true);
        KRTCard nine = logic.allStacks[0].GetTopCard()!;
        Vector2 between = Vector2.Lerp(PlaceOf(logic.allStacks[1].Transform), PlaceOf(logic.allStacks[2].Transform), towardsSecond);
        // The way is measured from the card's centre, so the centre ends at the chosen point and
        // decides which pile is covered more.
        game.DragAt(PlaceOf(nine.Transform), between - PlaceOf(nine.Transform));
        game.Run(1);
        Assert.Equal(pile, nine.myStack!.stackIndex);
    }

    [Fact]
    public void A_drop_sounds_unlike_a_click()
    {
        using var game = GameTest.Start("--screen 1280x800@96");
        GameLogic logic = GameFixture.StartTable(game, Piles);
        KRTCard nine = logic.allStacks[0].GetTopCard()!;
        logic.SetDeclinedAutoComplete(true);
        // This is the machine's own list, which goes on growing, so it is cleared below to leave
        // just the sounds of the drop.
        List<SoundWave> played = game.Machine.Sound.Played;
        game.ClickAt(PlaceOf(nine.Transform));
        game.Run(1);
        SoundWave fling = played[^1];
        played.Clear();
        game.DragAt(PlaceOf(nine.Transform), PlaceOf(logic.allStacks[2].GetTopCard()!.Transform) - PlaceOf(nine.Transform));
        game.Run(1);
        // Both gestures must have made a move, or the sounds would not be those of a click that
        // plays and a drop that lands.
        Assert.Equal(2, logic.totalMovesMade);
        Assert.NotSame(fling, Assert.Single(played));
    }

    /// <summary>
    /// Presses on the card and drags it in two moves, one frame each. The pointer stays down
    /// afterwards, so the caller has to end the hold.
    /// </summary>
    private static void Grab(GameTest game, KRTCard card, Vector2 by)
    {
        Vector2 start = PlaceOf(card.Transform);
        game.PointTo(start);
        Send(game, WindowEventKind.PointerDown, start);
        Send(game, WindowEventKind.PointerMoved, start + by / 2);
        Send(game, WindowEventKind.PointerMoved, start + by);
    }

    /// <summary>
    /// Compares with the place that the card's present pile gives it, so it works wherever the card
    /// has ended up.
    /// </summary>
    private static void CheckRest(KRTCard card)
    {
        Assert.False(KRTTouchInputManager.instance!.IsTouchingCardGroup());
        Assert.Equal(card.myStack!.GetPositionForCard(card), card.Transform.LocalPosition);
    }

    /// <summary>
    /// Sends one event and steps one frame, so that the game has dealt with it before the test
    /// looks.
    /// </summary>
    private static void Send(GameTest game, WindowEventKind kind, Vector2 place)
    {
        game.Machine.Window.Send(new WindowEvent(kind, place));
        game.Step();
    }

    private static Vector2 PlaceOf(Transform card) => Window.ToScreen(new Vector2(card.Position.X, card.Position.Y));
}
