/*
 * Checks the puzzle from its geometry up to its views. The first two tests need no game: they work
 * on shapes, outlines and progress alone. The others get a running game and a puzzle manager from
 * StartWithPuzzle, award pieces or whole pictures through the manager and pass the result to the
 * progress view or open the gallery. Animations move on only while the game runs, so the order and
 * length of the Run calls decide which state is checked.
 */
using KRT.Common;
using KRT.UI;

namespace Wendrel.Tests;

/// <summary>The puzzle is switched off in this edition, but it works.</summary>
public class PuzzleTests
{
    /// <summary>
    /// Rows of seams alternate: those between neighbours in a row, then those between one row and
    /// the next. In the first case two seams in "&gt;&gt;" part 3 columns, and two such strings
    /// make 2 rows; the "vvv" between them has one seam per column.
    /// </summary>
    [Theory]
    [InlineData(new[] { ">>", "vvv", ">>" }, 3, 2)]
    [InlineData(new[] { "> < >", "v ^ v ^", "< < <", "v ^ v ^", "> < >" }, 4, 3)]
    public void Pieces_fill_the_picture_without_gaps(string[] seams, int columns, int rows)
    {
        var shape = new KRTPuzzleShape(seams);
        Assert.Equal((rows, columns), (shape.numPuzzlePieceRows, shape.numPuzzlePieceCols));
        float area = 0;
        foreach (int outline in shape.pieceArray)
        {
            Vector2[] points = KRTPuzzleOutline.GetPoints(outline);
            List<(int A, int B, int C)> triangles = KRTPuzzleOutline.Triangulate(points);
            // A simple polygon of n points always splits into n - 2 triangles, so a lower count
            // means that part of the outline was left out.
            Assert.Equal(points.Length - 2, triangles.Count);
            foreach (var (a, b, c) in triangles)
            {
                Vector2 ab = points[b] - points[a], ac = points[c] - points[a];
                // Half the cross product is the signed area, positive for one winding only: (0,0),
                // (0,1), (1,0) gives 0.5. A triangle wound the other way would be subtracted and
                // spoil the sum.
                area += (ab.Y * ac.X - ab.X * ac.Y) / 2;
            }
        }
        // What a tab adds to one piece its neighbour loses, so the areas add up to one unit per
        // piece: 6 for the first case, 12 for the second.
        Assert.Equal(shape.numPieces, area, 0.001f);
        // One seam in ">" means two columns, but "v" has a seam for only one, and no row of pieces
        // follows it.
        Assert.Throws<FormatException>(static () => new KRTPuzzleShape([">", "v"]));
    }

    [Fact]
    public void A_picture_begins_and_ends_with_inner_pieces()
    {
        var progress = new KRTPuzzleProgress();
        // Six inner pieces in a frame of fourteen.
        progress.InitWithPuzzleDescriptor(Descriptor(["> > > >", "v v v v v", "> > > >", "v v v v v", "> > > >", "v v v v v", "> > > >"]),
            argSetAllPiecesCompleted: false);
        // Notes for each awarded piece whether it lies on the edge. The loop ends only because
        // each award brings the picture nearer to completion; 5 columns by 4 rows need 20 awards.
        var order = new List<bool>();
        while (!progress.IsCompleted())
            order.Add(progress.puzzleShape.IsEdgePiece(progress.AwardNewPiece()));
        Assert.Equal((20, false, false, false, false), (order.Count, order[0], order[1], order[^1], order[^2]));
    }

    [Fact]
    public void The_first_win_of_a_day_brings_two_pieces_and_a_finished_picture_can_be_chosen()
    {
        using GameTest game = StartWithPuzzle(out KRTPuzzleManager puzzles);
        KRTPuzzleProgress first = puzzles.currPuzzleProgress!;
        // The first picture starts with 16 pieces in place, which do not count as earned.
        Assert.Equal((16, 0), (first.GetNumPiecesCompleted(), puzzles.GetNumPiecesEarned()));
        KRTPuzzleUpdateResult result = puzzles.AwardNewPieceIfPossible();
        Assert.True(result is { pieceAdded: true, bonusPieceAdded: true });
        // The day's award is used up, so a second attempt on the same day adds nothing.
        Assert.False(puzzles.AwardNewPieceIfPossible().pieceAdded);
        Assert.False(Background(first).IsActive);

        var save = new KRTDictionaryStorage();
        puzzles.SaveMyData(save);
        // Loading what was just saved must bring back the 16 + 2 pieces and also the fact that
        // today's award has been given.
        puzzles.LoadMyData(save);
        Assert.Equal(18, puzzles.currPuzzleProgress!.GetNumPiecesCompleted());
        Assert.False(puzzles.CanAwardNewPieceNow());
        // Moving the clock on by a day allows the next award; the step lets the game run once with
        // the new time.
        game.Machine.Clock.Skew = TimeSpan.FromDays(1);
        game.Step();
        Assert.True(puzzles.AwardNewPieceIfPossible().puzzleProgress!.IsCompleted());
        // The finished picture is counted and the next one takes its place at once, still without
        // pieces.
        Assert.Equal((1, 0), (puzzles.GetNumPuzzlesCompleted(), puzzles.currPuzzleProgress!.GetNumPiecesCompleted()));
        Assert.True(Background(first).IsActive);

        puzzles.AttemptPuzzleRestoreFromUrl("2", "wrong");
        // A code that does not match changes nothing but logs the error expected at the end of the
        // test.
        Assert.Equal(1, puzzles.GetNumPuzzlesCompleted());
        puzzles.AttemptPuzzleRestoreFromUrl("2", KRTUtil.CalcMD5("2" + KRTPuzzleManager.PUZZLE_RESTORE_MD5_SALT));
        // With the second picture restored as well, none is left in progress, and the prompt about
        // this appears a single time.
        Assert.Null(puzzles.currPuzzleProgress);
        Assert.True(puzzles.AttemptToShowEndOfContentPrompt());
        Assert.False(puzzles.AttemptToShowEndOfContentPrompt());
        game.ExpectError("Puzzle restore hash code does not match");
    }

    [Fact]
    public void The_award_shows_a_finished_picture_until_the_player_closes_it()
    {
        using GameTest game = StartWithPuzzle(out KRTPuzzleManager puzzles);
        int ended = 0;
        puzzles.puzzleProgressView.StartPieceAwardAnimationSequence(puzzles.AwardNewPieceIfPossible(), () => ended++);
        game.Run(2);
        // An award that does not finish the picture ends once it is advanced, and the view closes
        // by itself.
        puzzles.puzzleProgressView.AdvanceAnimation(false);
        game.Run(2);
        Assert.Equal(1, ended);
        Assert.False(KRTUIManager.instance.IsViewDisplayed());

        game.Machine.Clock.Skew = TimeSpan.FromDays(1);
        game.Step();
        puzzles.puzzleProgressView.StartPieceAwardAnimationSequence(puzzles.AwardNewPieceIfPossible(), () => ended++);
        game.Run(12);
        game.Resize(900, 1400);
        game.Press(Key.Escape);
        game.Run(0.5);
        // Neither the time that has passed, the new window size nor Escape may end the award of a
        // finished picture; the callback runs only after the click on the button.
        Assert.True(puzzles.puzzleProgressView.IsAwardAnimationOccurring());
        game.Click("cancelButton");
        game.Run(1.5);
        Assert.Equal(2, ended);
        Assert.False(KRTUIManager.instance.IsViewDisplayed());
    }

    [Fact]
    public void A_finished_picture_lights_up_and_takes_its_captions_along()
    {
        using GameTest game = StartWithPuzzle(out KRTPuzzleManager puzzles);
        KRTPuzzleProgressView view = puzzles.puzzleProgressView;
        view.StartPieceAwardAnimationSequence(puzzles.AwardInProgressPuzzle(showPuzzleCompletionReward: false)!, null);
        game.Run(2.2);
        // Single also checks that just one piece object is in the view at this moment; the
        // particles must sit where it is.
        Transform piece = view.Object.Children.Single(static child => child.Get<KRTPuzzlePiece>() is not null).Transform;
        Assert.Equal(piece.Position, view.pieceAwardParticleSystem.Transform.Position);

        Material light = view.puzzleContainer.Object.Children[0].Children.Single().Get<MeshRenderer>()!.Material!;
        // The light is the only child of the picture object. Its alpha must rise above 0.6 and be
        // back at exactly 0 two seconds later.
        game.RunUntil(() => light.Color.A > 0.6f);
        game.Run(2);
        Assert.Equal(0, light.Color.A);

        // Drawn anew, the loop is already in full flow, at the size of the puzzle.
        Emitter loop = view.puzzleCompleteLoopParticleSystem;
        float scale = loop.Transform.LocalScale.X;
        game.Resize(900, 1400);
        view.AdvanceAnimation(isScreenSizeChange: true);
        Assert.NotEqual(scale, loop.Transform.LocalScale.X);
        // No frame has run since the redraw, so the particles counted here must have been created
        // by the redraw itself.
        Assert.InRange(loop.Count, 14, 40);

        game.Run(0.5);
        (float caption, float name) = (view.awardText.Transform.Position.Y, view.puzzleNameText.Transform.Position.Y);
        game.Click("cancelButton");
        // Both captions must have moved down within 0.35 seconds of the click, while the view is
        // closing.
        game.RunUntil(() => view.awardText.Transform.Position.Y < caption && view.puzzleNameText.Transform.Position.Y < name, 0.35);
    }

    [Fact]
    public void A_resized_window_leaves_the_preview_of_a_finished_picture_uncovered()
    {
        using GameTest game = StartWithPuzzle(out KRTPuzzleManager puzzles);
        KRTPuzzleProgressView view = puzzles.puzzleProgressView;
        puzzles.AwardInProgressPuzzle(showPuzzleCompletionReward: true);
        game.Run(5);
        game.Click("previewButton");
        game.Run(1.5);
        game.Resize(900, 1400);
        view.AdvanceAnimation(isScreenSizeChange: true);
        // The preview hides the picture with alpha 0 and shows no loop particles; a redraw for the
        // new size must not bring them back.
        Assert.Equal((0, 0), (PictureAlpha(), view.puzzleCompleteLoopParticleSystem.Count));

        float widthBefore = view.puzzleNameText.Rect.Width;
        game.Press(Key.Escape);
        game.Run(1.5);
        Assert.Equal(1, PictureAlpha());
        // The name keeps its old width during the preview and takes on one for the new window when
        // the preview is left.
        Assert.NotEqual(widthBefore, view.puzzleNameText.Rect.Width);

        float PictureAlpha() => view.puzzleContainer.Object.Children[0].Get<MeshRenderer>()!.Material!.Color.A;
    }

    [Fact]
    public void The_gallery_leads_from_the_puzzle_in_progress_to_finished_ones()
    {
        using GameTest game = StartWithPuzzle(out KRTPuzzleManager puzzles);
        puzzles.AwardInProgressPuzzle(false);
        // The first picture is already finished, so this piece goes to the second one: the "1 of
        // 30" read below.
        puzzles.AwardNewPiece();
        KRTUIManager.instance.ShowPuzzleGallery("");
        game.Run(0.6);
        Assert.Equal("1 of 2 puzzles complete", GameTest.Text("inProgressText"));
        Assert.False(KRTUIManager.instance.GetShowingUI<KRTPuzzleGalleryController>()!.currentlyDisplayedElement.bannerAd!.Object.Active);
        game.Click("cell");
        game.Run(0.6);
        Assert.Equal("1 of 30 pieces", GameTest.Text("puzzleTitleText"));
        game.Drag("puzzleImage", new Vector2(-300, 10));
        game.Run(0.3);
        Assert.Equal("Lighthouse", GameTest.Text("puzzleTitleText"));
        game.Press(Key.Escape);
        game.Run(0.5);
        game.Press(Key.Escape);
        game.Run(0.5);
        Assert.False(KRTUIManager.instance.IsViewDisplayed());
    }

    /// <summary>
    /// Creates the puzzle manager by hand and calls its first update directly, so that a picture is
    /// in progress when the test begins. The caller owns the returned game and must dispose of it.
    /// </summary>
    private static GameTest StartWithPuzzle(out KRTPuzzleManager puzzles)
    {
        GameTest game = GameFixture.StartAtTable("");
        puzzles = new SceneObject("Puzzles").Add<KRTPuzzleManager>();
        puzzles.DoFirstUpdate();
        return game;
    }

    private static KRTBackgroundDefinition Background(KRTPuzzleProgress progress) =>
        KRTGameLogic.instance!.playCustomizationOptions!.GetBackgroundForId(progress.puzzleDescriptor.imageCustomizationId)!;

    private static KRTPuzzleDescriptor Descriptor(string[] seams) =>
        new() { puzzleShape = new KRTPuzzleShape(seams), puzzleDescription = new(KRT.Localization.LocKey.Game.PUZZLE_LIGHTHOUSE) };
}
