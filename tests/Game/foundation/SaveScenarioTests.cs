/*
 * Starts the whole game over files that an earlier engine left behind, and checks what survives.
 * WithFirstVersionSave prepares the files, and AtTable or Started opens a game on them; AtTable
 * also clears the opening views, so tests that count notices use Started. The game is reached
 * through static instances, which belong to the game started last. A test therefore closes or
 * kills one game before it starts the next: Kill leaves only what was already saved.
 */
using KRT.Common;
using KRT.SpecialEvents;
using KRT.UI;

namespace Wendrel.Tests;

/// <summary>The whole game over a save that went wrong: it always opens, and loses no more than it must.</summary>
public class SaveScenarioTests
{
    /// <summary>
    /// Looked up on each use, so after a second start it gives the new game's logic and not the old
    /// one's.
    /// </summary>
    private static GameLogic Logic => GameLogic.gameInstance!;

    [Fact]
    public void A_save_of_the_first_version_goes_on_loading()
    {
        using GameTest game = AtTable(WithFirstVersionSave());
        KRTProgressionManager progression = KRTProgressionManager.instance;
        Assert.Equal(4, (int)Logic.stats.GetNumGamesEverWon());
        Assert.Equal((4u, 100u), (progression.GetPlayerLevel(), progression.GetExpForCurrentPlayerLevel()));
        Assert.Equal(1, KRTDailyChallengesManager.instance.archives.totalChallengesCompleted);
        Assert.Equal(3, Logic.logicStateBase.movesMade);
        Assert.StartsWith("0: 7C\n1: KD\n2: QC- 5D- 7S\n3: AD- 4C- KC\n", TableFixture.Describe(Logic), StringComparison.Ordinal);
        // An undo counts as a move of its own: the counter goes from 3 up to 4.
        Logic.PerformUndo();
        Assert.Equal(4, Logic.logicStateBase.movesMade);

        var first = new KRTPlayerPrefs("");
        first.DecryptAndDeserialize(SaveFixture.FirstVersionSave);
        GameManager.AsGM!.SaveNow();
        KRTIStorageReader saved = KRTStorageManager.instance.GetAndReloadStorageReader("");
        // The new save may add keys, but it must still have each key of the first version.
        Assert.DoesNotContain(first.GetDictionary().Keys, key => !saved.HasKey(key));
    }

    /// <summary>
    /// A bad option falls back to its default and the game resumes with its 3 moves. A bad undo
    /// list gives up the deal, so the count is 0 and an error is logged, yet the 4 wins remain.
    /// </summary>
    [Theory]
    [InlineData("drawOption", -7, true)]
    [InlineData("scoringOption", int.MaxValue, true)]
    [InlineData("GameStateUndos", """{"moveData":[{"fromStackIdx":13,"toStackIdx":0,"numCards":1}]}""", false)]
    [InlineData("GameStateTotalMoves", """{"moveData":[null]}""", false)]
    public void A_value_out_of_bounds_costs_only_itself(string key, object value, bool resumes)
    {
        using GameTest game = AtTable(WithFirstVersionSave(store => store.SetValue(key, value)));
        var settings = (WendrelUserSettings)GameManager.AsGM!.baseSettings;
        Assert.Equal((DrawOption.DrawOne, ScoringOption.Standard), (settings.drawOption, settings.scoringOption));
        Assert.Equal(4, (int)Logic.stats.GetNumGamesEverWon());
        if (!resumes)
            game.ExpectError("Error loading saved game");
        Assert.Equal(resumes ? 3 : 0, Logic.logicStateBase.movesMade);
    }

    /// <summary>
    /// The first game runs in 2099 and leaves its dates in the save. The second opens the same
    /// files in 2026, where dates from the future must not push the next event away or use up the
    /// bonus of the day.
    /// </summary>
    [Fact]
    public void A_start_with_the_clock_far_ahead_stops_neither_journeys_nor_the_first_win_bonus()
    {
        using GameTest future = AtTable(WithFirstVersionSave(), "--now 2099-06-01T09:00");
        KRTProgressionManager.instance.UpdateNumberOfWinsToday();
        Assert.Equal(2099, KRTSpecialEventsManager.instance.GetNextEvent()!.eventStartDate.Year);
        // Closed before the second start, so that the files are settled when the next game opens
        // them.
        future.Close();
        using GameTest back = AtTable(future, "--now 2026-06-01T09:00");
        Assert.Equal(new DateTime(2026, 6, 12), KRTSpecialEventsManager.instance.GetNextEvent()!.eventStartDate);
        Assert.True(KRTProgressionManager.instance.QualifiesForFirstWinOfTheDay());
    }

    [Fact]
    public void A_deal_is_saved_once_and_a_move_when_the_player_has_rested()
    {
        using GameTest game = AtTable(WithFirstVersionSave());
        int saves = 0;
        // The hook only counts: it returns false, so no write fails. The count goes on in the next
        // game, which is started on the same files.
        game.Files.FailWritesTo = path =>
        {
            saves += path.StartsWith("KRTPlayerPrefs", StringComparison.Ordinal) ? 1 : 0;
            return false;
        };
        Logic.DealNumberedDeal(7);
        game.Run(20);
        Assert.Equal(1, saves);
        string dealt = TableFixture.Describe(Logic);
        // Nothing can be saved on the way out, so the next game shows only what the one counted
        // save holds.
        game.Kill();

        using GameTest next = AtTable(game);
        Assert.Equal(dealt, TableFixture.Describe(Logic));
        // The move is still unsaved 24 seconds later, 14 seconds after the key press, and is saved
        // at some point in the 20 seconds that follow.
        Logic.HandleMoveMade(Logic.hintManager.GetUsefulMovesList()[0]);
        next.Run(10);
        next.Press(Key.F12);
        next.Run(14);
        Assert.Equal(1, saves);
        next.Run(20);
        Assert.Equal(2, saves);
        // A minute after the last save, a short rest is enough.
        next.Run(60);
        Logic.HandleMoveMade(Logic.hintManager.GetUsefulMovesList()[0]);
        // The save falls between 0.9 and 1.1 seconds after the move, much sooner than for the move
        // before.
        next.Run(0.9);
        Assert.Equal(2, saves);
        next.Run(0.2);
        Assert.Equal(3, saves);
        string moved = TableFixture.Describe(Logic);
        next.Kill();

        using GameTest last = AtTable(next);
        Assert.Equal(moved, TableFixture.Describe(Logic));
    }

    /// <summary>
    /// Both photos are written to the same path, so the atlas packed from the red one is out of
    /// date once the blue one is chosen, and it must be gone when the game closes. A damaged photo
    /// then gives the back with id 0, both as the current and as the last saved one.
    /// </summary>
    [Fact]
    public void The_cards_show_the_photo_chosen_last_or_the_default_back_when_it_is_damaged()
    {
        const string photo = "CustomBack.png", atlas = "CardAtlas.dat";
        using GameTest game = AtTable(WithFirstVersionSave());
        ChoosePhoto(new Color(1, 0, 0));
        game.Run(31);
        // The atlas is packed on another thread, in real time.
        for (int tries = 0; tries < 3000 && !game.Files.Exists(atlas); tries++)
        {
            Thread.Sleep(10);
            game.Step();
        }
        Assert.True(game.Files.Exists(atlas));
        ChoosePhoto(new Color(0, 0, 1));
        Logic.CacheCurrentCustomizationOptions();
        game.Close();
        // Looked up before the next game starts, as that game could change the files.
        bool isOldAtlasLeft = game.Files.Exists(atlas);

        game.Files.Damage(photo);
        using GameTest next = AtTable(game);
        Assert.Equal((false, 0, 0), (isOldAtlasLeft, Logic.CurrentCardBack!.UniqueId, Logic.lastSavedCardBack!.UniqueId));

        void ChoosePhoto(Color color)
        {
            using var picture = new Bitmap(100, 140);
            // Colours each third pixel, counted row by row: i = 102 is column 2 of row 1.
            for (int i = 0; i < 100 * 140; i += 3)
                picture[i % 100, i / 100] = color;
            game.Files.Write(photo, picture.Encode(PictureFormat.Png));
            Logic.ChangeCardVisuals(Logic.CurrentCardFace, Logic.playCustomizationOptions!.GetCustomCardBack(), forceReload: true);
        }
    }

    [Fact]
    public void Cards_that_were_to_be_cached_are_not_once_the_data_is_deleted()
    {
        using GameTest game = AtTable(WithFirstVersionSave());
        Logic.ChangeCardVisuals(Logic.CurrentCardFace, Logic.CurrentCardBack, forceReload: true);
        GameManager.AsGM!.DeleteGameData(argAllowSaving: false);
        // Caching would begin by deleting the old file.
        const string atlas = "CardAtlas.dat";
        game.Files.Write(atlas, [1]);
        // As long as the photo test waits before it looks for an atlas, so caching that was still
        // due would have begun.
        game.Run(31);
        Assert.True(game.Files.Exists(atlas));
    }

    [Fact]
    public void The_player_hears_once_of_a_save_that_cannot_be_read()
    {
        EngineTest earlier = WithFirstVersionSave();
        // Without a change, WithFirstVersionSave writes A alone, so no other source is left to
        // load from.
        earlier.Files.Damage(KRTFileSaveLoad.FILENAME_A);
        using GameTest game = Started(earlier);
        Assert.Equal(1, CountNotices(game));
        Assert.True(game.Files.Exists("KRTPlayerPrefsA-damaged.txt"));
        game.Close();
        using GameTest next = Started(game);
        Assert.Equal(0, CountNotices(next));
        game.ExpectError(SaveFixture.LoadErrors);
    }

    /// <summary>
    /// A string is stored where the settings expect another type. The install date must survive,
    /// and the content must also be kept in a separate copy.
    /// </summary>
    [Fact]
    public void A_value_of_another_type_costs_only_its_own_part_and_is_kept_aside()
    {
        using GameTest first = Started();
        DateTime installed = GameManager.AsGM!.freshInstallDateTime;
        first.Close();

        // A bare engine edits the store between two games. It works on the files of the first
        // game, so the next one can be started from first and still find the change.
        using (var machine = EngineTest.Start(static () => { }, earlier: first))
        {
            var store = new KRTPlayerPrefs("");
            store.LoadPrefs();
            store.SetString(KRTUserSettings.HANDEDNESS_KEY, "odd");
            store.SavePrefs();
        }

        using GameTest next = Started(first);
        Assert.Equal(installed, GameManager.AsGM!.freshInstallDateTime);
        Assert.True(next.Files.Exists(KRTStorageManager.UNREADABLE_COPY));
        next.Close();

        using GameTest last = Started(next);
        // Checked after the third start, by which time the error must have come twice in all.
        next.ExpectError("Handedness", times: 2);
    }

    /// <summary>
    /// The value true is saved by the time the window is back. The later false exists only in
    /// memory and is lost with the kill.
    /// </summary>
    [Fact]
    public void A_killed_game_goes_on_from_its_last_save()
    {
        using GameTest first = Started();
        GameManager.AsGM!.baseSettings.backButtonUndo = true;
        first.Minimise();
        first.Restore();
        GameManager.AsGM!.baseSettings.backButtonUndo = false;
        first.Kill();
        using GameTest next = Started(first);
        Assert.False(GameManager.AsGM!.isFreshInstall);
        Assert.True(GameManager.AsGM!.baseSettings.backButtonUndo);
    }

    [Fact]
    public void With_both_files_damaged_the_copy_in_the_preferences_opens()
    {
        using GameTest first = Started();
        DateTime installed = GameManager.AsGM!.freshInstallDateTime;
        first.Close();
        // The list can name files that do not exist yet, and only existing ones can be damaged.
        foreach (string path in KRTFileSaveLoad.GetPossibleFilePaths("", fileAFirst: true).Where(first.Files.Exists))
            first.Files.Damage(path);
        using GameTest next = Started(first);
        Assert.False(GameManager.AsGM!.isFreshInstall);
        Assert.Equal(installed, GameManager.AsGM!.freshInstallDateTime);
        next.ExpectError(["The file is corrupt", "FileDecryption", "SavedFileNotFound"]);
    }

    /// <summary>
    /// The files stay readable, so the game opens as an old install although nothing can be
    /// written.
    /// </summary>
    [Fact]
    public void On_a_full_disk_the_game_opens_says_so_once_and_ends_with_a_complaint()
    {
        using GameTest first = Started();
        first.Close();
        // Without them the start has something to write.
        first.Files.Delete("preferences.json");
        first.Files.FailWrites = true;
        using GameTest full = Started(first);
        Assert.False(GameManager.AsGM!.isFreshInstall);
        // The first failed save after the start brings one notice; the second, in the same run,
        // brings none.
        foreach (int notices in (int[])[1, 0])
        {
            full.Minimise();
            full.Restore();
            Assert.Equal(notices, CountNotices(full));
        }
        full.Minimise();
        full.Machine.Window.Send(new WindowEvent(WindowEventKind.Quit));
        full.Step();
        // With the window minimised and the game ending, the complaint is left in the engine's
        // failure message, which names the data folder.
        Assert.Contains(full.Files.Root, Engine.FailureMessage, StringComparison.Ordinal);
        // Killed before writes work again, so that this run cannot save late and hide a loss.
        full.Kill();
        full.Files.FailWrites = false;
        using GameTest next = Started(full);
        Assert.False(GameManager.AsGM!.isFreshInstall);
        full.ExpectError(["FileSaveWriteException", "PlayerPrefsSaveException", "All attempts to save", "preferences were not saved"]);
    }

    /// <summary>Closes all views that come, and counts those that name the data folder.</summary>
    private static int CountNotices(GameTest game)
    {
        int notices = 0;
        // Views can come one after another, so each round waits, counts and closes: four rounds of
        // 3 seconds watch for 12 seconds in all. A box is closed right after it is counted and so
        // is not counted twice.
        for (int i = 0; i < 4; i++)
        {
            game.Run(3);
            if (KRTUIManager.instance.GetShowingUI<KRTMessageBoxController>() is { } box && NamesFolder(box.Object))
                notices++;
            KRTUIManager.instance.DismissAllViewsImmediately();
        }
        return notices;

        // Searches the object and everything below it. An object without a label gives null, which
        // counts as no match.
        bool NamesFolder(SceneObject at) =>
            at.Get<Label>()?.Text.Contains(game.Files.Root, StringComparison.Ordinal) == true || at.Children.Any(NamesFolder);
    }

    /// <summary>
    /// Gives back an engine that is already disposed: callers use it only for its files, as the
    /// earlier one of the next start. With a change, the save is loaded, altered and written again
    /// by the present code; without one, A keeps the text of the first version.
    /// </summary>
    private static EngineTest WithFirstVersionSave(Action<KRTPlayerPrefs>? change = null)
    {
        using var machine = EngineTest.Start(static () => { });
        machine.Machine.Clock.Advance(3600);
        Files.WriteText(KRTFileSaveLoad.FILENAME_A, SaveFixture.FirstVersionSave);
        if (change is null)
            return machine;
        var store = new KRTPlayerPrefs("");
        store.LoadPrefs();
        change(store);
        store.SavePrefs();
        return machine;
    }

    /// <summary>
    /// The views that open with the game are dismissed after 3 seconds, so that they do not stand
    /// in the way of the test, and a short run lets the table settle.
    /// </summary>
    private static GameTest AtTable(EngineTest earlier, string options = "")
    {
        GameTest game = GameTest.Start(options, earlier);
        game.RunUntil(static () => GameManager.AsGM is { isInitialized: true });
        game.Run(3);
        KRTUIManager.instance.DismissAllViewsImmediately();
        game.Run(0.2);
        return game;
    }

    /// <summary>
    /// Without an earlier engine the game starts on no files of another test. Opening views are
    /// left alone.
    /// </summary>
    private static GameTest Started(EngineTest? earlier = null)
    {
        GameTest game = GameTest.Start(earlier: earlier);
        game.RunUntil(static () => GameManager.AsGM is { isInitialized: true });
        return game;
    }
}
