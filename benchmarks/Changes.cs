/*
 * Plays changes of looks and window size and a won game, and reports the longest frame by wall
 * time as a multiple of a bare draw taken at the start of each method. A scene that does not
 * appear in time ends the run instead of giving a number. The methods share one game, so each
 * leaves behind what later ones rely on, such as the usual window size or a fresh deal.
 */
using KRT.Common;
using static Wendrel.Benchmarks.RunningGame;

namespace Wendrel.Benchmarks;

/// <summary>Measures changes that need new textures at once: another background, other cards, a resize and a win.</summary>
internal static class Changes
{
    public static void MeasureLooks(RunningGame game, Report report)
    {
        double bare = game.MeasureBareDraw();
        KRTCustomizationOptions looks = Logic.playCustomizationOptions!;
        KRTBackground cloth = Logic.playfield.background!;
        KRTBackgroundDefinition usual = cloth.bgDefinition!;
        Frame longest = default;
        // The usual background is left out and appended at the end, so the table finishes with the
        // one it started with.
        foreach (KRTBackgroundDefinition background in looks.backgrounds.Where(b => b.UniqueId != usual.UniqueId).Append(usual))
        {
            // Read before the change, since the new definition alone does not show that the new
            // picture is on the screen.
            uint[] before = game.ReadLeftEdge();
            longest = Longer(longest, game.PlayUntil(
                () => cloth.bgDefinition == background && !game.ReadLeftEdge().SequenceEqual(before), $"the background {background.name}",
                () => Logic.ChangeBackground(background)));
        }
        report.AddLongest("another background", longest, bare);

        longest = default;
        bool hasNewAtlas = false;
        GameManager.AsGM!.cardLoader!.onCardAtlasChanged.Subscribe(() => hasNewAtlas = true);
        // The longer list sets the number of steps and the shorter wraps round: with 3 faces and 5
        // backs, i = 4 gives face 1 and back 4.
        for (int i = Math.Max(looks.cardFaces.Count, looks.cardBacks.Count) - 1; i >= 0; i--)
        {
            KRTCardFaceDefinition face = looks.cardFaces[i % looks.cardFaces.Count];
            KRTCardBackDefinition back = looks.cardBacks[i % looks.cardBacks.Count];
            // Cleared before each change, or the previous atlas would count as this one's.
            hasNewAtlas = false;
            longest = Longer(longest, game.PlayUntil(
                () => Logic.CurrentCardFace == face && hasNewAtlas, $"the cards {face.name} and {back.name}",
                () => Logic.ChangeCardVisuals(face, back, forceReload: false)));
        }
        report.AddLongest("other cards", longest, bare);

        game.Play(1);
        report.Add(
            "private memory after every look", game.Megabytes / game.TableMegabytes, limit: 1.5, "x the table",
            $"{game.Megabytes:0} MB, at the table {game.TableMegabytes:0}");
    }

    public static void MeasureResize(RunningGame game, Report report)
    {
        double bare = game.MeasureBareDraw();
        Frame longest = default;
        // The usual size comes last, as the bare draw's viewport and vertices are fixed to it.
        foreach (var (width, height) in new[] { (Width + 100, Height + 100), (Width - 300, Height - 200), (Width, Height) })
        {
            game.Device.SetSize(width, height);
            longest = Longer(longest, game.Play(1.5));
            Require((Window.Width, Window.Height) == (width, height), $"a window of {width} x {height}");
        }
        report.AddLongest("resize", longest, bare);
    }

    /// <summary>Measures from the last move through the winning animation and the level-up to the results.</summary>
    public static void MeasureWin(RunningGame game, Report report)
    {
        GameManager.AsGM!.gameSettings.quickPlayEnabled = false;
        game.Deal();
        double bare = game.MeasureBareDraw();
        List<KRTMoveData> moves = ((WendrelDeal)Logic.currDeal!).GetSolutionMoves();
        // The solution fits only this deal and has to be played in order. Skip(0.2) asks 12 of its
        // 13 frames to skip drawing.
        foreach (KRTMoveData move in moves.SkipLast(1))
        {
            Logic.HandleMoveMade(move);
            game.Skip(0.2);
            UI.DismissAllViewsImmediately();
        }
        game.Play(1);
        Frame longest = game.Play(1, () => Logic.HandleMoveMade(moves[^1]));
        // Second 0 begins with the last move. A tie keeps the earlier second, and 59 further
        // seconds without results end the run.
        int worstSecond = 0;
        for (int second = 1; !UI.IsResultsUIShowing(); second++)
        {
            Require(second < 60, "the results of a won game");
            Frame frame = game.Play(1, static () => UI.GetShowingUI<KRT.UI.KRTLevelUpController>()?.HandleDialogCloseClicked());
            if (frame.Wall > longest.Wall)
                (longest, worstSecond) = (frame, second);
        }
        report.AddLongest("win", longest, bare, $"in second {worstSecond}");
        game.CloseViews();
        game.Deal();
    }
}
