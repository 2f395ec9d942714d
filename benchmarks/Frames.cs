/*
 * Measures the processor time of frames in a lasting state: a card carried in a circle, a dialog
 * in motion and a dialog at rest. Each scene is checked to be the intended one, and its median
 * frame is reported as a multiple of a bare draw. MeasureDrag needs a free table; MeasureDialogs
 * opens the calendar, then the trophy room, and closes the views at the end.
 */
using KRT.Common;
using KRT.UI.DailyChallenges;
using KRT.UI.TrophyRoom;
using static Wendrel.Benchmarks.RunningGame;

namespace Wendrel.Benchmarks;

/// <summary>Measures steady-state frames: dragging a card, and open dialogs.</summary>
internal static class Frames
{
    private const int Count = 2 * FramesPerSecond;

    public static void MeasureDrag(RunningGame game, Report report)
    {
        double bare = game.MeasureBareDraw();
        RequireFreeTable();
        KRTCard card = Logic.playfield.tableauStacks![^1].cards[^1];
        Vector2 grip = PlaceOf(card), pointer = grip;
        game.Device.Post(new WindowEvent(WindowEventKind.PointerDown, grip));
        var frames = new List<Frame>();
        for (int i = 0; i < 2 * Count; i++)
        {
            (float y, float x) = MathF.SinCos(i * 0.1f);
            // A circle of radius 150 whose centre lies 300 left of the grip, so the pointer stays
            // at least 150 away from the grip. A step of 0.1 radians moves it about 15 pixels a
            // frame.
            pointer = grip + new Vector2(x - 2, y) * 150;
            game.Device.Post(new WindowEvent(WindowEventKind.PointerMoved, pointer));
            frames.Add(game.Step());
        }
        // Of 240 frames 180 remain, which Garbage splits into three seconds.
        frames.RemoveRange(0, FramesPerSecond);
        Require(KRTTouchInputManager.instance!.IsTouchingCardGroup(), "a card in the hand");
        // The pointer is at least 150 from the grip, so a card left behind there fails this check.
        Require(Vector2.Distance(PlaceOf(card), pointer) < 100, "a card that follows the pointer");
        Require(frames.All(static f => f.IsDrawn), "a picture in every frame of a drag");
        report.AddSteady("a frame while dragging", frames.Select(static f => f.Processor).Median(), bare, limit: 2);
        report.Add("garbage a frame: dragging", Garbage(frames), limit: 0, "bytes");
        // The pointer returns to the grip first, so the card is let go where it was picked up.
        game.Device.Post(new WindowEvent(WindowEventKind.PointerMoved, grip));
        game.Device.Post(new WindowEvent(WindowEventKind.PointerUp, grip));
        game.Skip(1);
    }

    public static void MeasureDialogs(RunningGame game, Report report)
    {
        Tour.FillCalendar(days: 400);
        game.Play(1.5, Tour.ShowCalendar);
        Tour.RequireOnTop(typeof(KRTDailyChallengesController));
        double bare = game.MeasureBareDraw();
        report.AddSteady("a frame with the calendar open", MeasureMoving(game), bare, limit: 3);

        // Frames without a picture would pull the median down, so only drawn ones count.
        double[] glowing = [.. game.Steps(Count).Where(static f => f.IsDrawn).Select(static f => f.Processor)];
        Require(glowing.Length > 0, "a glowing button in the calendar");
        report.AddSteady("a frame of the calendar at rest, one button glowing", glowing.Median(), bare, limit: 1);

        game.Play(1.5, Tour.ShowTrophyRoom);
        Tour.RequireOnTop(typeof(KRTTrophyRoomPopupController));
        report.AddSteady("a frame with the trophy room open", MeasureMoving(game), bare, limit: 3);
        game.CloseViews();
    }

    /// <summary>Bytes allocated per frame in the median second: the runtime itself allocates when it swaps in optimized code.</summary>
    public static double Garbage(List<Frame> frames) =>
        frames.Chunk(FramesPerSecond).Select(static second => second.Average(static f => f.Garbage)).Median();

    // A dialog is only redrawn in full while it moves, as when it slides in or scrolls.
    private static double MeasureMoving(RunningGame game)
    {
        Transform view = ((Component)UI.GetTopmostUI()!).Transform;
        var shift = new Vector3(4, 0, 0);
        // Moves the view 4 units to and fro, so that it differs in each frame. The even number of
        // 180 frames brings it back to its place.
        List<Frame> frames = game.Steps(FramesPerSecond + Count, () =>
        {
            view.LocalPosition += shift;
            shift = -shift;
        });
        // At first the runtime compiles faster code on another thread, which would count as the frames' processor time.
        frames.RemoveRange(0, FramesPerSecond);
        Require(frames.All(static f => f.IsDrawn), "a picture in every frame of a moving dialog");
        return frames.Select(static f => f.Processor).Median();
    }

    private static Vector2 PlaceOf(KRTCard card) => Window.ToScreen(new Vector2(card.Transform.Position.X, card.Transform.Position.Y));
}
