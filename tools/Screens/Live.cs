/*
 * Runs the game without a visible window and turns its screens into PNG files. Starting sets up
 * the engine, a simulation with a fixed clock and a first deal; the walk then passes actions to
 * Keep, which opens a screen, lets game time pass, saves the picture and clears the views. Helpers
 * play deals, wait for conditions or arrange rare states. Everything acts on the one running game
 * through its static instances, so state left by one step carries over to the next.
 */
using KRT.Common;
using KRT.CrossPromotion;
using KRT.Localization;
using KRT.Timer;
using KRT.UI;
using Page = KRT.UI.KRTCustomizePickerController.CustomizationPage;
using Type = KRT.UI.KRTCustomizePickerController.CustomizationType;

namespace Wendrel.Tools.Screens;

/// <summary>Walks through the screens of the live game in one window and saves a screenshot of each.</summary>
internal sealed partial class Live(string folder, int width, int height, float density) : IDisposable
{
    /// <summary>
    /// Counted in game time: it is multiplied by the simulation's frame rate, so a slow machine
    /// does not time out sooner.
    /// </summary>
    private const int LongestWaitSeconds = 60;

    /// <summary>
    /// Holds the names that came up, including those skipped by the filter, which is why unknown
    /// names are reliable only at the end.
    /// </summary>
    private readonly HashSet<string> _offered = [];
    private readonly SdlWindow _window = OffscreenRenderer.OpenWindow("Live");
    /// <summary>
    /// Set by Start, like the simulation below; the helpers that draw or step the game need it to
    /// have run.
    /// </summary>
    private OffscreenRenderer _renderer = null!;
    private Simulation _simulation = null!;

    public bool Dark { get; init; }

    public bool LeftHanded { get; init; }

    public string Language { get; init; } = "en";

    /// <summary>The names of the screenshots to take; empty for all.</summary>
    public IReadOnlyList<string> Names { get; init; } = [];

    /// <summary>The names that matched nothing, once the walk or the film has ended.</summary>
    public IEnumerable<string> UnknownNames => Names.Except(_offered);

    private static WendrelUIManager UI => WendrelUIManager.gameInstance!;

    private static GameManager Game => GameManager.AsGM!;

    /// <summary>
    /// The order is deliberate: wins, levels, looks and the race persist between screenshots.
    /// Statements between the Keep calls run whichever names are chosen, while a skipped action
    /// leaves its state unset.
    /// </summary>
    public void Walk()
    {
        Start();
        for (int page = 0; page < 5; page++)
            Keep($"how-to-play-{page + 1}", () => OpenHelp(page));
        // Nothing to open: this is the deal that Start left on the table.
        Keep("table", static () => { });
        Keep("hint", UI.OnHintButtonPressed, 0.7);
        Keep("mid-game", () => Play(60));
        Keep("play-menu", () => UI.ShowPlayMenu());
        Keep("leaderboard-overlay", ShowLeaderboardOverlay);
        Keep("toolbar-overlay", static () => UI.ShowVXToolbarFTUE());
        Keep("settings", UI.ShowSettingsMenu);
        Keep("settings-middle", () => ShowSettingsAt(0.5f));
        Keep("settings-end", () => ShowSettingsAt(0));
        Keep("support-report", Game.ShowCustomerSupportEmail);
        Keep("statistics", UI.ShowStatisticsMenu);
        Keep("scoring", UI.ShowScoringOptionMenu);
        Keep("boards", UI.ShowLocalLeaderboardsSettings);
        Keep("leaderboard", UI.OnLocalLeaderboardButtonPressed);
        Keep("winning-deals", () => UI.ShowWinningDealsSettingMenu(static () => 0.5f, static _ => { }));
        Keep("backgrounds", () => GameManager.ShowCustomizationFromSettings(Page.BasicCustomization, Type.Backgrounds), 2);
        Keep("card-faces", () => GameManager.ShowCustomizationFromSettings(Page.BasicCustomization, Type.CardFace), 2);
        Keep("card-backs", () => GameManager.ShowCustomizationFromSettings(Page.BasicCustomization, Type.CardBack), 2);
        Keep("theme-sets", static () => UI.CreateAndShowPremiumThemeSelector(), 2);
        Keep("card-shows", ShowCardShows);
        Keep("card-show-found", static () => UI.ShowWinAnimationCollectionPopup("Globe"), 1.5);
        Keep("avatars", () => UI.ShowAvatarSelectorView(static _ => { }, null));
        Keep("preview", () => UI.ShowCustomizePreviewer(KRTCustomizePreviewController.PreviewType.CardBack, 1, 1, 2), 2);
        Keep("finish", OfferToFinish);
        Keep("longest-box", ShowLongestBox);
        Keep("own-photo", () => ShowPhoto(Type.Backgrounds));
        Keep("own-photo-tall", () =>
        {
            ShowPhoto(Type.Backgrounds);
            _simulation.Run(1);
            ((KRTCustomImagePreviewController)UI.GetTopmostUI()!).OnRepositionPressed(KRTLayout.LayoutOrientations.Portrait);
        });
        Keep("own-card-back", () => ShowPhoto(Type.CardBack));
        foreach (KRTBackgroundDefinition cloth in GameLogic.gameInstance.playCustomizationOptions!.backgrounds)
            Keep("table-" + cloth.name.ToLowerInvariant(), () => PlayOn(cloth.UniqueId));
        Keep("theme-in-use", ShowThemeInUse, 2);
        // Undoes the designs put on for the table and theme screenshots, so the rest show the
        // usual ones.
        WearUsualLooks();
        Keep("goals-locked", UI.ShowGoalsLockedMessagePopup);
        Keep("out-of-moves", static () => GameLogic.gameInstance?.ShowOutOfMovesMessage());
        Keep("reset-statistics", UI.OnResetStatistics);
        // The same win is played again for the next screenshot, and only the wait decides whether
        // 1.2 or 4 seconds of its animation have passed.
        Keep("victory", Win, 1.2);
        Keep("card-show", Win, 4);
        Keep("experience", () => WinUntil(static () => UI.uiRoot.Object.Below<KRTVictoryExperienceAnimation>() is not null), 1.8);
        Keep("level-up", () => WinUntil(UI.IsShowingUI<KRTLevelUpController>));
        Keep("round-level", ShowRoundLevel, 1.3);
        Keep("title-forms", static () => UI.ShowGenderPickerDialog(null));
        Keep("titles", ShowTitles);
        Keep("results", () =>
        {
            WinUntil(UI.IsResultsUIShowing);
            CloseBoxOverResults();
        }, 2);
        Keep("empty-table", ShowEmptyTable, 1.8);
        Keep("statistics-won", UI.ShowStatisticsMenu);
        Keep("leaderboard-won", () => UI.ShowLocalLeaderboard(0, UI.GetLocalLeaderboardNames()));
        Keep("solution", ShowSolution, 3);
        Keep("deal-board", static () =>
            KRTDailyChallengesManager.instance.GetChallengeForDay(KRTDateTime.Today, KRTDateTime.Now, ShowDealBoard));
        Keep("play-menu-tabs", ShowPlayMenuWithEverything);
        // Takes back what the previous screenshot added to the menu, its header and the weekly
        // events button.
        KRTPlayMenuHeaderManager.instance.featureSupported = false;
        UI.playMenu!.SetPlayMenuButtonVisible(PlayMenuButtons.WeeklyEvents, visible: false);
        Keep("play-menu-joined", static () =>
            UI.ShowView(UI.InstantiateMultiLayoutUI<KRTPlayMenuController>(Content.Load<Template>("screens/play-menu-joined")!)));
        Keep("play-menu-promotion", ShowPlayMenuPromotion);
        Keep("results-puzzle", ShowPuzzleResults);
        KeepDailyChallenges();
        // The race outlasts this screenshot, as clearing removes views but does not end a match.
        // The next ones build on it until LeaveRace, and do nothing to it if this one was skipped.
        Keep("race", () => Open(static () => GameLogic.gameInstance?.RequestMultiplayerMatch(), "doneButton"), 12);
        Keep("race-lead", static () => GameLogic.gameInstance.multiplayerReplayer?.HandlePlayerMove(TakeTheLead()), 0.25);
        Keep("give-up-race", () => UI.ShowPlayMenu());
        KeepPuzzle();
        Keep("race-without-toolbar", ShowHintWithoutToolbar);
        LeaveRace();
        WalkJourneys();
        KeepGoals();
        KeepWeeklyEvents();
        KeepCommunityEvent();
        KeepLeagues();
        Keep("race-won", WinRace, 5);
    }

    public void Dispose() => _window.Dispose();

    private static void ShowPlayMenuPromotion()
    {
        UI.ShowPlayMenu();
        KRTPlayMenuElements menu = UI.playMenu!.currentlyDisplayedElement;
        KRTCrossPromoPlayMenuManager promotions = new SceneObject("Promotion").Add<KRTCrossPromoPlayMenuManager>();
        promotions.featureSupported = true;
        promotions.AttachCrossPromoButtonIfNeeded(menu.layoutType, menu.buttonParent.Object);
        // The menu is reused, and removes the button itself only when the feature is enabled.
        KRTTimerManager.instance.StartCountdownTimer(2, _ => promotions.DetachCrossPromoButton());
    }

    /// <summary>Screenshots of the puzzle, which is dormant.</summary>
    private void KeepPuzzle()
    {
        // Created while the race may still be running; its puzzle progress carries over from one
        // award to the next.
        KRTPuzzleManager puzzles = new SceneObject("Puzzles").Add<KRTPuzzleManager>();
        puzzles.DoFirstUpdate();
        Keep("puzzle-piece", () => Award(1), 0.9);
        Keep("puzzle-landed", () => Award(1), 2.9);
        Keep("puzzle-lit", () => Award(puzzles.currPuzzleProgress!.puzzleShape.numPieces), 4);
        Keep("puzzle-finished", () => Award(puzzles.currPuzzleProgress!.puzzleShape.numPieces), 5.5);
        puzzles.puzzleProgressView.OnAwardAnimationComplete();
        Keep("puzzle-gallery", static () => UI.ShowPuzzleGallery(""));
        Keep("puzzle-detail", () => Open(static () => UI.ShowPuzzleGallery(""), "cell"));

        void Award(int pieces)
        {
            var result = new KRTPuzzleUpdateResult { pieceAdded = true, puzzleProgress = puzzles.currPuzzleProgress };
            // Stops at the number asked for or when the puzzle is complete. With 9 pieces of which
            // 2 are there, asking for 9 awards 7. The result keeps the index of the last piece
            // only.
            for (; pieces > 0 && !result.puzzleProgress!.IsCompleted(); pieces--)
                result.pieceAddedIndex = puzzles.AwardNewPiece();
            // The previous award animation has to end first: one call lands its pieces, the second slides it away.
            KRTPuzzleProgressView view = puzzles.puzzleProgressView;
            view.CancelCurrentAwardTweeners();
            view.CancelCurrentAwardTweeners();
            view.StartPieceAwardAnimationSequence(result, null);
        }
    }

    private void Start()
    {
        // Clears what an earlier game in this process left in the engine before a new one is set
        // up.
        Engine.Reset();
        // Drawing to the window is skipped while time passes and switched on only to take a
        // picture, which saves rendering frames nobody looks at.
        _renderer = new OffscreenRenderer(new GlRenderer(_window)) { SkipsWindow = true };
        // The fixed clock makes today's deal, the calendar and the schedules the same on each run.
        var options = new StartOptions { Screen = (width, height, density), Now = new DateTime(2026, 3, 12, 10, 0, 0) };
        _simulation = new Simulation(options, earlier: null, _renderer);
        // Set before the engine starts, so the game finds the language as it starts up.
        _simulation.Platform.Language = Language;
        Engine.Start(_simulation.Host);
        Log.Written.Add(static e =>
        {
            if (e.Level >= LogLevel.Warning)
                Console.WriteLine($"  {e.Level}: {e.Text}");
        });
        Startup.Begin();
        WaitFor("the game to start", static () => GameManager.AsGM is { isInitialized: true });
        // Being initialized is not the end of the opening; these seconds let it play out before
        // its views are dismissed.
        _simulation.Run(8);
        Clear();
        if (Dark)
            WearDarkMode();
        if (LeftHanded)
            Game.SetRightHandMode(false);
        // Leaves a dealt game on the table, which the first screenshots and the overlays rely on.
        UI.OnPlayMenuRandomDealPressed();
        _simulation.Run(5);
        Clear();
    }

    /// <summary>
    /// Takes one screenshot, unless names were given and this is not among them. The wait is in
    /// seconds of game time and picks the moment of an animation.
    /// </summary>
    private void Keep(string name, Action open, double wait = 1)
    {
        // Recorded before the filter, so that a name counts as known even if its picture is not
        // taken.
        _offered.Add(name);
        if (Names.Count > 0 && !Names.Contains(name))
            return;
        open();
        _simulation.Run(wait);
        Save(name);
        // Comes after saving and gives the next screenshot a table without views on it.
        Clear();
    }

    /// <summary>Steps the game until a condition holds; throws after a timeout.</summary>
    private void WaitFor(string what, Func<bool> isThere, Action? eachFrame = null)
    {
        // The condition is tested before each step, so nothing moves if it holds already. At 60
        // frames per second the limit is 3600 steps.
        for (int frame = 0; !isThere(); frame++)
        {
            if (frame == LongestWaitSeconds * _simulation.FramesPerSecond)
            {
                string top = WendrelUIManager.gameInstance?.GetTopmostUI()?.GetType().Name ?? "none";
                throw new TimeoutException($"Waited {LongestWaitSeconds} s of game time for {what}. Topmost view: {top}.");
            }
            // Runs only when the condition has just failed, and before the step, so its effect is
            // part of the next test.
            eachFrame?.Invoke();
            _simulation.Step();
        }
    }

    /// <summary>Draws the current frame again without skipping the window's draw calls, and reads it back.</summary>
    private Bitmap TakePicture()
    {
        // The skipped draw calls are needed for this one paint. No time passes here, so the
        // picture shows the very state the last step left.
        _renderer.SkipsWindow = false;
        Painter.Paint(target: null);
        _renderer.SkipsWindow = true;
        return _renderer.ReadFrame();
    }

    /// <summary>The setting darkens only the panels; a player who turns it on gets the dark table and cards with it.</summary>
    private static void WearDarkMode()
    {
        GameLogic logic = GameLogic.gameInstance!;
        KRTCustomizationOptions options = logic.playCustomizationOptions!;
        logic.ChangeBackground(options.GetDarkModeBackgroundDefinition()!);
        logic.ChangeCardVisuals(options.GetDarkModeCardFaceDefinition(), options.GetDarkModeCardBackDefinition(), forceReload: false);
        Game.SetDarkModeOption(true);
    }

    private void WearUsualLooks()
    {
        // An id that matches no design makes each lookup fall back to its default.
        const int NoSuchDesign = -1;
        Wear(NoSuchDesign);
        // The defaults also replace the dark table and cards, so these have to be put on again.
        if (Dark)
            WearDarkMode();
    }

    private void Save(string name)
    {
        using Bitmap picture = TakePicture();
        // A dark, left-handed run in French gives names such as table-800x600-dark-left-fr.png;
        // English adds nothing.
        string ending = (Dark ? "-dark" : "") + (LeftHanded ? "-left" : "") + (Language == "en" ? "" : "-" + Language);
        string file = $"{name}-{width}x{height}{ending}.png";
        // The folder has to exist, and a file of the same name is overwritten.
        File.WriteAllBytes(Path.Combine(folder, file), picture.Encode(PictureFormat.Png));
        Console.WriteLine(file);
        // Checked while the screen is still open, so the faults printed under a file name belong
        // to that picture.
        foreach (string fault in Engine.World.Roots.SelectMany(OverflowCheck.FindOverflows))
            Console.WriteLine($"  {fault}");
    }

    /// <summary>Opens a screen and presses one of its buttons.</summary>
    private void Open(Action open, string button)
    {
        open();
        // Gives the view time to build its buttons. The search below takes the first with this
        // name and throws if there is none.
        _simulation.Run(0.5);
        ((Component)UI.GetTopmostUI()!).Object.AllBelow<Button>().First(b => b.Object.Name == button).Click();
    }

    private void OpenHelp(int page)
    {
        GameManager.ShowHowToPlay(0);
        // Waits once after opening and once after each press. For page 2 that is three waits and
        // two presses, so a press never meets a page that has just begun to turn.
        for (_simulation.Run(0.5); page > 0; page--, _simulation.Run(0.5))
            ((TutorialViewController)UI.GetTopmostUI()!).OnNextButtonPressed();
    }

    /// <summary>Selects the background, card face and card back with this id; each falls back to its default.</summary>
    private static void Wear(int id)
    {
        GameLogic logic = GameLogic.gameInstance!;
        KRTCustomizationOptions options = logic.playCustomizationOptions!;
        logic.ChangeBackground(options.GetBackgroundForIdOrDefault(id)!);
        logic.ChangeCardVisuals(options.GetCardFaceForIdOrDefault(id), options.GetCardBackForIdOrDefault(id), forceReload: false);
    }

    private void PlayOn(int id)
    {
        Wear(id);
        Play(40);
    }

    private void ShowThemeInUse()
    {
        // The id has to be one that the looks share, as Wear uses it for background, card face and
        // card back.
        const int Starlight = 1002;
        PlayOn(Starlight);
        UI.CreateAndShowPremiumThemeSelector();
    }

    /// <summary>
    /// No solution is that long, so the whole of it is played.
    /// </summary>
    private void Win() => Play(int.MaxValue);

    /// <summary>Wins, and dismisses level-up dialogs until the condition holds.</summary>
    private void WinUntil(Func<bool> isThere)
    {
        // The first win of a player leads to a new level.
        Game.playerProfile.ResetProgression();
        // Returns once the last move is made; the dialogs that follow are handled by the next
        // call.
        Win();
        ClickOnUntil(isThere);
    }

    /// <summary>
    /// Closes a level-up dialog on each frame that shows one. The condition is tested first, so a
    /// caller who waits for that very dialog gets it before it is closed.
    /// </summary>
    private void ClickOnUntil(Func<bool> isThere) =>
        WaitFor("what follows a win", isThere, static () => UI.GetShowingUI<KRTLevelUpController>()?.HandleDialogCloseClicked());

    /// <summary>After some wins the game invites to the daily challenge or offers reminders.</summary>
    private void CloseBoxOverResults()
    {
        // The box appears some time after the results. If something else is on top by then, it is
        // left alone.
        _simulation.Run(1.5);
        if (UI.GetTopmostUI() is KRTMessageBoxController box)
            box.Dismiss();
    }

    private static void OfferToFinish()
    {
        // Quick play finishes without asking.
        Game.gameSettings.quickPlayEnabled = false;
        // Tells the game directly that the deal can be finished, without playing up to that point.
        GameLogic.gameInstance.OnAutoCompleteReady();
    }

    private void ShowEmptyTable()
    {
        WinUntil(UI.IsResultsUIShowing);
        // The results are dismissed so that the table itself is seen, with the buttons it has
        // between two games.
        Clear();
        UI.SetUIForAfterGame();
        UI.StartPlayButtonGlow();
    }

    /// <summary>
    /// Converts a list of one short move and takes the only entry; the race screenshots use it as
    /// the player's own move.
    /// </summary>
    private static KRTMoveData TakeTheLead() => KRTMoveData.FromMiniMoveData([new KRTMiniMoveData { o = 7, c = 12, t = -1 }])![0];

    private void LeaveRace()
    {
        GameLogic logic = GameLogic.gameInstance!;
        // There is no race if its screenshot was not among the chosen names.
        if (logic.multiplayerReplayer is not { } race)
            return;
        race.OnMultiplayerMatchForfeited();
        Clear();
        UI.SetToolbarShowing(true);
        // Zero moves: this only deals a new game, to replace the one of the race.
        Play(0);
    }

    private void WinRace()
    {
        GameLogic logic = GameLogic.gameInstance!;
        Game.SetMultiplayerAvatar(0);
        logic.RequestMultiplayerMatch();
        // Gives the match time to be set up; the replayer read on the next line is expected to
        // exist by then.
        _simulation.Run(10);
        KRTMultiplayerGhostMatchReplayer race = logic.multiplayerReplayer!;
        race.HandlePlayerMove(TakeTheLead());
        // Shortens the race only for the time of the wait, which would otherwise have to cover a
        // full match within the time limit.
        Game.debugShortMultiplayerGames = true;
        WaitFor("the end of the race", race.HasMatchEnded);
        Game.debugShortMultiplayerGames = false;
    }

    private static void ShowDealBoard(KRTDealBase? deal)
    {
        // The sample names include Greek letters, a single dot and an empty name, to show how the
        // rows cope with them.
        deal!.scoreLeaderboard.entries.AddRange(
            [new("Marlow", 7385, 212, 104), new("Ωμέγα", 6420, 247, 131), new(".", 5980, 260, 140), new("", 5100, 301, 152)]);
        UI.ShowLeaderboardForWinningDeal(
            deal, argShowSMHTWButton: true, "Leaderboard", "March 12", UI.GetLeaderboardNames(), UI.GetYourBestHeaders());
    }

    private static void ShowPlayMenuWithEverything()
    {
        KRTPlayMenuHeaderManager.instance.featureSupported = true;
        UI.ShowPlayMenu();
        UI.playMenu!.SetPlayMenuButtonVisible(PlayMenuButtons.WeeklyEvents, visible: true);
        // Applied to each layout of the menu, so the icons and the badge do not depend on which
        // one is displayed.
        UI.playMenu.ForEachLayout(static e =>
        {
            e.SetPuzzlePieceIconsEnabled(true);
            e.SetWeeklyEventsBadge(enabled: true, Content.Load<Sprite>("Images/Events/Weekly_Badges/winter-harbour"));
        });
    }

    private static void ShowPuzzleResults()
    {
        // The results screen is opened without a win and then given the header, icon and timer of
        // a puzzle piece.
        KRTResultsController results = UI.ShowResultsUI(argPerformNewRecordAnimations: false, null);
        results.SetHeaderText(KRTLocalization.Get(LocKey.KRT.RESULTS));
        results.SetResultIcon(KRTResultIcons.PuzzlePiece);
        results.SetPuzzlePieceTimerEnabled(true);
    }

    private static void ShowRoundLevel()
    {
        // The profile gets the same level as the dialog, so both agree.
        Game.playerProfile.SetPlayerProgressionLevel(20);
        UI.ShowLevelUpDialog(20, KRTProgressionManager.instance.GetRewardTextForPlayerLevel(20), null);
    }

    private void ShowTitles()
    {
        // The longest title there is.
        Game.playerProfile.SetPlayerProgressionLevel(155);
        Game.playerProfile.SetExpForCurrentPlayerProgressionLevel(4555);
        KRTProgressionManager levels = KRTProgressionManager.instance;
        levels.SetTitleGenderSelected(KRTGender.Female);
        levels.LoadSerializationString("24,26,");
        // Compares the titles by the length of the text in the current language, so the choice can
        // differ between languages. The level, gender and loaded titles are set before this.
        levels.SetSelectedTitleID(levels.GetAllTitles().MaxBy(title => levels.GetPlayerTitleForData(title).Length)!.titleID);
        UI.ShowPlayMenu();
        // The bar with the titles belongs to the menu and needs a moment before its list can be
        // opened.
        _simulation.Run(0.5);
        UI.progressionBarController!.currentlyDisplayedElement.ToggleShowHideTitlesList();
    }

    /// <summary>Plays a winning deal, to the end or only its first moves.</summary>
    private void Play(int moves)
    {
        GameLogic logic = GameLogic.gameInstance!;
        // With quick play on, the game could finish by itself while the moves are still being fed
        // to it.
        Game.gameSettings.quickPlayEnabled = false;
        logic.DealNewWinningGame();
        // Lets the dealing animation end before the first move.
        _simulation.Run(5);
        PlaySolution(moves);
    }

    private void PlaySolution(int moves)
    {
        GameLogic logic = GameLogic.gameInstance!;
        // Plays fewer moves if the solution is shorter. Each takes 0.4 seconds and the clearing
        // another 0.5, so 60 moves take 54 seconds of game time. The current deal must be one that
        // has a solution.
        foreach (KRTMoveData move in ((WendrelDeal)logic.currDeal!).GetSolutionMoves().Take(moves))
        {
            logic.HandleMoveMade(move);
            _simulation.Run(0.4);
            // Dismiss views as a player would have to: otherwise each move would add another offer to finish.
            Clear();
        }
    }

    /// <summary>The fullest message box: an image, the longest text, a check box and two buttons.</summary>
    private static void ShowLongestBox() => UI.ShowMessageBox(UI.CreateMessageBox()
        .SetImage("Message Box Images/Img_Popup_Icon_AutoComplete_")
        .SetTitle(KRTLocalization.Get(LocKey.KRT.HOLD_UNDO_MESSAGE_TITLE))
        .SetMainText(string.Join(' ', Enumerable.Repeat(KRTLocalization.Get(LocKey.KRT.HOLD_UNDO_MESSAGE_DESC), 3)))
        .SetButton1(KRTLocalization.Get(LocKey.KRT.CANCEL), null, KRTMessageBoxController.ButtonColor.Grey)
        .SetButton2(KRTLocalization.Get(LocKey.KRT.OK), null, KRTMessageBoxController.ButtonColor.Blue));

    private static void ShowLeaderboardOverlay()
    {
        UI.inGameHeader!.SetDealTypeButtonVisible(true);
        UI.ShowHeaderFTUELeaderboardOverlayView(static () => { });
    }

    private static void ShowHintWithoutToolbar()
    {
        UI.SetToolbarShowing(false);
        UI.hintBanner!.ShowBannerWithText(KRTLocalization.Get(LocKey.KRT.UI_FTUE_OVERLAY_LEADERBOARD), 0.25f, 5, -1);
        UI.PositionHintBanner();
    }

    /// <summary>Acts as if the user had picked a screenshot as the photo in the system's dialog.</summary>
    private void ShowPhoto(Type use)
    {
        // The picture shows whatever is on the table now, so the preview depends on the looks worn
        // at this point.
        string photo = Path.GetTempFileName();
        using (Bitmap picture = TakePicture())
            File.WriteAllBytes(photo, picture.Encode(PictureFormat.Png));
        // Has to be set before the button is pressed, as the simulated platform hands over this
        // file in place of the dialog's choice.
        _simulation.Platform.NextPicture = photo;
        UI.ShowThemesPickerMenu(Page.BasicCustomization, use)!.OnCustomImageButtonPressed();
        // The photo is decoded on a background thread, in real time.
        for (int i = 0; i < 60; i++)
        {
            // 60 rounds of 20 milliseconds leave at least 1.2 seconds of real time for decoding,
            // and the steps let the game pick up the result.
            Thread.Sleep(20);
            _simulation.Step();
        }
        // Only now, because the file has to be there while it is being decoded.
        File.Delete(photo);
    }

    /// <summary>Shows the collection of winning animations with some collected, some still to collect and some locked.</summary>
    private static void ShowCardShows()
    {
        KRTWinningAnimations collection = GameLogic.gameInstance.winningAnimations!;
        collection.RestoreAllAnimsUpToPack(1);
        // Played animations count as collected, so these two differ from the others that the pack
        // makes available.
        collection.HandleWinningAnimationPlayed("Globe");
        collection.HandleWinningAnimationPlayed("Crown");
        UI.ShowAnimationCollectionMenu();
    }

    private void ShowSolution()
    {
        GameLogic logic = GameLogic.gameInstance!;
        logic.DealNewWinningGame();
        _simulation.Run(4);
        // The replay goes on by itself while Keep waits; Clear stops it after the picture is
        // saved.
        logic.ReplaySolutionForDeal(logic.currDeal);
    }

    private void ShowSettingsAt(float place)
    {
        UI.ShowSettingsMenu();
        _simulation.Run(0.5);
        // The position runs upwards: 0 is the end of a list and 0.5 its middle. It is set on each
        // list below the menu, after the half second in which they are laid out.
        foreach (ScrollView list in UI.settingsMenu!.Object.AllBelow<ScrollView>())
            list.Position = new Vector2(0, place);
    }

    private void Clear()
    {
        // The replay is stopped first, so it makes no further moves during the half second below.
        // That time lets the game settle after its views are gone.
        GameLogic.gameInstance?.StopReplay();
        UI.DismissAllViewsImmediately();
        _simulation.Run(0.5);
    }
}
