/*
 * Checks where piles and cards stand in windows of many shapes, using a started game whose window
 * size comes from the command line. Positions are measured in pixels from the middle of the
 * window, so its edges lie at half its width and height on either side. CheckPiles holds the rules
 * that apply to any window; the other tests pin down resizing, fanning, margins and the slide back
 * to the stock.
 */
using KRT.Common;

namespace Wendrel.Tests;

public class TableLayoutTests
{
    /// <summary>
    /// Windows with an odd side, such as 801x601, have their middle between two pixels, which is
    /// where a pile most easily ends up blurred.
    /// </summary>
    [Theory]
    [InlineData("640x480@96")]
    [InlineData("801x601@96")]
    [InlineData("1366x767@96")]
    [InlineData("1920x1080@96")]
    [InlineData("2560x1080@96")]
    [InlineData("3840x2160@192")]
    [InlineData("500x1000@96")]
    [InlineData("900x1400@96")]
    [InlineData("1081x1920@420")]
    [InlineData("2340x1080@420")]
    public void All_piles_stand_free_and_sharp_in_every_window_for_either_hand(string screen)
    {
        using var game = GameTest.Start("--screen " + screen);
        game.RunUntil(static () => GameManager.AsGM is { isInitialized: true });
        GameLogic logic = GameLogic.gameInstance!;
        logic.DealGame(WendrelDeal.CreateRandomDeal(1), isReplay: false);
        logic.FinishDealAnimationImmediately();
        foreach (KRTHandedness hand in Enum.GetValues<KRTHandedness>())
        {
            GameManager.AsGM!.gameSettings.handedness.value = hand;
            // Changing the hand is followed by an explicit new layout, so that the piles are
            // measured in their new places.
            logic.HandleScreenSizeChanged();
            CheckPiles(logic.playfield, hand);
        }
    }

    [Fact]
    public void A_new_window_shape_is_shown_only_when_the_table_has_taken_it_over()
    {
        using var game = GameTest.Start("--screen 1280x800@96");
        WendrelPlayfield table = GameFixture.StartTable(game).playfield;
        game.Machine.Window.Resize(900, 1400);
        var shown = new List<Vector3>();
        for (int i = 0; i < 60; i++)
        {
            int pictures = game.Machine.Renderer.Frames;
            game.Step();
            // Only steps that drew a picture after the window took its new width count; earlier
            // ones rightly show the old layout.
            if (Window.Width == 900 && game.Machine.Renderer.Frames > pictures)
                shown.Add(table.stock!.Transform.Position);
        }
        // Assert.All passes on an empty list, so without this line the test would succeed if
        // nothing had been drawn.
        Assert.NotEmpty(shown);
        Assert.All(shown, place => Assert.Equal(table.stock!.Transform.Position, place));
    }

    [Theory]
    [InlineData("1920x1080@96", 8, 3.0416667f)]
    [InlineData("900x1400@96", 20.816402f, 3.0416667f)]
    [InlineData("1080x1920@420", 8.802084f, 3.25f)]
    public void A_pile_fans_by_the_card_height_and_may_hang_below_its_room(string screen, float faceDownRatio, float faceUpRatio)
    {
        using var game = GameTest.Start("--screen " + screen);
        // Lower case lies face down: six hidden cards, then twelve open ones. Index 6 is therefore
        // the first open card, and eleven gaps have to fit below it.
        GameLogic logic = GameFixture.StartTable(game, "0: 2h 3h 4h 5h 6h 7h KS QD JS TD 9S 8D 7S 6D 5S 4D 3S 2D");
        WenTableauStack pile = logic.tableaus[0];
        float height = logic.playfield.GetCurrentCardRect().Height;
        Assert.Equal(MathF.Floor(height / faceDownRatio), pile.GetYOffsetForCardIndex(1));
        // The open part may reach below the available height by 0.7 of a card, so that much is
        // added to what the hidden cards leave over.
        float room = pile.availableHeight - pile.GetYOffsetForCardIndex(6) + 0.7f * height;
        float gap = pile.GetYOffsetForCardIndex(7) - pile.GetYOffsetForCardIndex(6);
        // The gap is the smaller of the wanted fan and an equal share of the room, rounded down to
        // whole pixels. A card 182 high would like 182 / 3.0416667, so 59.
        Assert.Equal(MathF.Floor(Math.Min(height / faceUpRatio, room / 11)), gap);
    }

    /// <summary>
    /// The left edges count from the middle: -532 in a window 1080 wide is 8 pixels from its border
    /// at -540. Six steps of 152 lead from there to 380, so the stock stands over the last column.
    /// </summary>
    [Theory]
    [InlineData("1080x1920@420", 220, -532, 152, 380)]
    [InlineData("900x1400@96", 182, -448, 128, 320)]
    public void The_columns_of_a_tall_window_start_at_its_left_margin(string screen, float height, float left, float pitch, float stock)
    {
        using var game = GameTest.Start("--screen " + screen);
        GameLogic logic = GameFixture.StartTable(game);
        Rect card = logic.playfield.GetCurrentCardRect();
        Assert.Equal(height, card.Height);
        KRTCardStack[] piles = [logic.tableaus[0], logic.tableaus[1], logic.playfield.stock!];
        Assert.Equal([left, left + pitch, stock], piles.Select(pile => pile.Transform.Position.X - card.Width / 2));
    }

    [Fact]
    public void A_card_may_be_an_odd_number_of_pixels_high()
    {
        using var game = GameTest.Start("--screen 1280x720@96");
        Assert.Equal(new Vector2(89, 133), GameFixture.StartTable(game).playfield.GetCurrentCardRect().Size);
    }

    [Fact]
    public void A_card_that_slides_back_to_the_stock_keeps_its_depth_until_it_lands()
    {
        using var game = GameTest.Start();
        WendrelPlayfield table = GameFixture.StartTable(game).playfield;
        Transform card = table.stock!.GetTopCard()!.Transform;
        Vector3 home = card.LocalPosition;
        // The card is pulled out of the stock in place and depth, so that the slide has a way to
        // go and a depth to keep.
        card.LocalPosition = new Vector3(0, 0, -5);
        table.PositionStockCards(animate: true, isUndo: true);
        game.Run(0.15);
        // Halfway through the slide the card must still have its raised depth; it may take the
        // depth of its pile only on landing, by 0.35 seconds.
        Assert.Equal(-5, card.LocalPosition.Z);
        game.Run(0.2);
        Assert.Equal(home, card.LocalPosition);
    }

    private static void CheckPiles(WendrelPlayfield table, KRTHandedness hand)
    {
        Vector2 size = table.GetCurrentCardRect().Size;
        Assert.InRange(size.X / size.Y, 0.65f, 0.69f);
        var places = new List<Rect>();
        foreach (KRTCardStack pile in table.allStacks!)
        {
            Vector3 at = pile.Transform.Position;
            // Moves the origin from the middle of the window to its corner, because whole pixels
            // count from there: in a window 801 wide, the middle is at 400.5.
            var center = new Vector2(at.X + Window.Width / 2f, at.Y + Window.Height / 2f);
            Vector2 spot = table.cardSpotBackgroundDimensions * size.Y;
            // Card and background spot differ in size, so both are checked; a middle that suits
            // one can put the other between pixels.
            foreach (Vector2 corner in new[] { center - size / 2, center + size / 2, center - spot / 2 })
                Assert.True(Vector2.Distance(corner, Vector2.Round(corner)) < 0.001f, $"{corner} lies between pixels");
            // The waste spreads up to three cards to the right, so its place is wider by two
            // offsets and must stay free of its neighbours even then.
            float fan = pile is WasteCardStack waste ? 2 * waste.xOffset : 0;
            places.Add(new Rect(at.X - size.X / 2, at.Y - size.Y / 2, size.X + fan, size.Y));
        }
        Rect window = table.GetCameraRect();
        Assert.All(places, place => Assert.True(
            place.X >= window.X && place.Right <= window.Right && place.Y >= window.Y && place.Top <= window.Top, $"{place}"));
        // Compares each pile with those after it, so that each pair is checked once and no pile
        // against itself.
        for (int i = 0; i < places.Count; i++)
            Assert.All(places.Skip(i + 1), other => Assert.False(places[i].Overlaps(other), $"{places[i]} {other}"));
        // The foundations follow the columns in the list, so the number of columns is the index of
        // the first foundation.
        bool isStockRight = places[GameLogic.STOCK_STACK_INDEX].X > places[GameLogic.NUM_TABLEAUSTACKS].X;
        Assert.Equal(hand == KRTHandedness.Right, isStockRight);
        if (Window.Height < Window.Width)
            return;
        // In a tall window, the top row stands exactly over the columns.
        float[] columns = [.. table.tableauStacks!.Select(static pile => pile.Transform.Position.X)];
        Assert.Equal(columns[isStockRight ? 6 : 0], table.stock!.Transform.Position.X);
        // For the right hand the foundations stand over columns 0 to 3 and the stock over 6; for
        // the left hand they stand over 3 to 6 and the stock over 0.
        Assert.Equal(columns.Skip(isStockRight ? 0 : 3).Take(4), table.foundations!.Select(static pile => pile.Transform.Position.X));
    }
}
