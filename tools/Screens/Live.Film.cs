/*
 * Plays winning animations outside a real win and tiles their frames into one JPEG sheet per
 * animation. The public method starts the game and picks the entries by name; the private one
 * stages the table, runs the animation in a queue of its own and collects pictures; the last one
 * scales, places and disposes them. It is an alternative to the walk, as both begin by starting
 * the game anew.
 */
using KRT.Common;

namespace Wendrel.Tools.Screens;

// Films winning animations (card shows, to the player) as sheets of frames, since a single frame says little about them.
internal sealed partial class Live
{
    private const int FilmColumns = 4;
    private const float FilmShrink = 0.36f;

    /// <summary>Plays the winning animations, each at its full length, and saves a sheet of frames for each.</summary>
    /// <param name="every">Seconds between two frames of a sheet.</param>
    public void Film(double every)
    {
        Start();
        GameLogic logic = GameLogic.gameInstance!;
        foreach (KRTWinningAnimationObject entry in logic.winningAnimationsList!.winningAnimationObjects)
        {
            _offered.Add(entry.name);
            if (Names.Count == 0 || Names.Contains(entry.name))
                Film(logic, entry, every);
        }
    }

    private void Film(GameLogic logic, KRTWinningAnimationObject entry, double every)
    {
        logic.HandleDataForGameLost();
        WendrelPlayfield table = logic.playfield;
        // Put all cards on the foundations, as after a win.
        table.ClearAllStacks();
        // Suits count from 1 and foundations from 0, so a card of suit 1 goes to foundation 0.
        foreach (KRTCard card in logic.deck!.myCards)
            table.foundations![(int)card.suit - 1].AddAlways(card);
        table.PositionAllCards();
        KRTWinningAnimationBase show = entry.GetWinningAnimation(
            logic.deck!, table.GetWinningRect(), table.GetCameraRect(), table.GetCurrentCardRect());
        show.Initialize(table.foundations, logic.deck!, table.GetWinningRect(), table.GetCameraRect(), table.GetCurrentCardRect());
        var pictures = new List<Bitmap>();
        bool ended = false;
        var queue = new KRTWinningSequenceQueue();
        queue.Enqueue([show]);
        queue.BeginSequences(() => ended = true, null, null);
        var step = new KRTTimeVals(1 / 60f, 1 / 60f);
        // Stops after 1200 frames, 20 seconds at 60 frames per second, if the queue never reports
        // its end.
        for (int frame = 0; !ended && frame < 60 * 20; frame++)
        {
            // This queue is local, so the game does not update it; it is advanced by hand beside
            // the simulation.
            queue.DoUpdate(step);
            _simulation.Step();
            // With 0.5 seconds between pictures this keeps frames 0, 30, 60 and so on. The product
            // has to reach 1, as a remainder by 0 throws.
            if (frame % (int)(every * 60) == 0)
                pictures.Add(TakePicture());
        }
        SaveFilm($"{entry.name} {show.GetAdditionalDescription()}".Trim(), pictures);
        Clear();
    }

    private void SaveFilm(string name, List<Bitmap> pictures)
    {
        int cellWidth = (int)(width * FilmShrink) + 4, cellHeight = (int)(height * FilmShrink) + 4;
        // Rounds up: 9 pictures in 4 columns need (9 + 3) / 4 = 3 rows.
        int rows = (pictures.Count + FilmColumns - 1) / FilmColumns;
        using var sheet = new Bitmap(cellWidth * FilmColumns, cellHeight * rows);
        for (int i = 0; i < pictures.Count; i++)
        {
            // The vertical offset grows upwards, so the first row gets the largest one. Of 9
            // pictures, number 5 lands in column 1 and row 1, one cell height above the bottom.
            var cell = Matrix3x2.CreateTranslation(i % FilmColumns * cellWidth, (rows - 1 - i / FilmColumns) * cellHeight);
            sheet.Draw(pictures[i], Matrix3x2.CreateScale(FilmShrink) * cell);
            pictures[i].Dispose();
        }
        string file = $"{name.Split('(')[0].Trim()}-{width}x{height}.jpg";
        File.WriteAllBytes(Path.Combine(folder, file), sheet.Encode(PictureFormat.Jpeg));
        Console.WriteLine($"{file}  {name}");
    }
}
