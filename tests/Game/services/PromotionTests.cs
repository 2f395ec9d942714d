/*
 * Checks the promotion of other games: how a network's answer is sorted and stored, and how the
 * trays, offers and buttons made from it behave on different screens. Most tests call Connect,
 * which restores a manager with cached pictures, then pass JSON to HandleConfig and call
 * LoadLocalCpxConfig, which makes the stored answer current. CreateResultsTray does all this and
 * also registers a results tray with the UI manager, where the results and weekly screens find it.
 * Spot and Offer build the records, and PhoneWith decides which games count as installed. The
 * device, the UI manager and the files are shared state, so a game must be started before the
 * helpers run.
 */
using System.Net;
using System.Text.Json;
using KRT.Common;
using KRT.CrossPromotion;
using KRT.Networking;
using KRT.UI;

namespace Wendrel.Tests;

public class PromotionTests
{
    /// <summary>
    /// Base64 text that Connect decodes and writes as the file of both cached pictures.
    /// </summary>
    private const string PICTURE = "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==";

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_network_fills_trays_and_makes_offers(bool scrolling)
    {
        using GameTest game = GameFixture.StartAtTable("");
        // Game "b" is installed, so it must move behind "a" although the answer lists it first.
        KRTUtil.device = new PhoneWith("b");
        KRTCrossPromoManager promotions = Connect();
        promotions.resultsScreenTrayEnabled = true;
        // Places are matched by tag: the numbered tags name the positions in the toolbar's tray
        // and in the results tray.
        promotions.crossPromoAdTags = ["tray-1", "tray-2", "results-tray-1", "results-tray-2"];
        string config = JsonSerializer.Serialize(new
        {
            getx = new[] { Offer("old", "2026-01-01", "2026-02-01"), Offer("now", "2026-03-02", "2026-03-02") },
            tray = new { badgeId = "spring", promotions = new[] { Spot("b"), Spot("a"), Spot("a") with { titleText = "" } } },
            resultscreen = new { resetIndexId = "1", promotions = new[] { Spot("b"), Spot("a") } },
        });
        promotions.HandleConfig(
            new KRTRESTResponse { responseStatus = KRTResponseStatus.Completed, statusCode = HttpStatusCode.OK, content = config });
        // The load types are flags, so both parts are read in one call. It has to follow
        // HandleConfig, which stores what is read here.
        promotions.LoadLocalCpxConfig(KRTCrossPromoManager.LoadConfigTypes.Burst | KRTCrossPromoManager.LoadConfigTypes.TrayResults);

        // What the player has already comes last.
        Assert.Equal(1, promotions.GetNumberOfHighPriorityPromos());
        Dictionary<string, string> places = promotions.GetCrossPromoTrayAnalyticParameters(false);
        Assert.Equal(("app a", "app b"), (places["tray-1"], places["tray-2"]));
        Assert.False(promotions.ShouldBadgeCrossPromoTray());

        // Six in the evening on the only day of the offer: an end date covers its whole day, so
        // the offer is still valid, and a day later it is not.
        var day = new DateTime(2026, 3, 2, 18, 0, 0);
        Assert.Equal("now", promotions.GetValidGetXPromoForDate(day)!.id);
        Assert.Null(promotions.GetValidGetXPromoForDate(day.AddDays(1)));
        Assert.True(promotions.DisplayGetXPromo(promotions.GetValidGetXPromoForDate(day)!));
        game.Run(0.5);
        // The placeholder in the title has been replaced by the name of this game.
        Assert.Equal("Like Wendrel?", EngineTest.Text("titleText"));
        // Once shown, the offer is used up, even for the same day.
        Assert.Null(promotions.GetValidGetXPromoForDate(day));
        KRTUIManager.instance.DismissAllViewsImmediately();

        KRTCrossPromoResultScreenTray tray = KRTUIManager.instance.templateDefs.resultsScreenCrossPromoTrayPath.LoadFromResources()!
            .Create<KRTCrossPromoResultScreenTray>(KRTUIManager.instance.uiRoot.Object);
        // The tray is filled first, then attached and placed, and only then opened.
        tray.SetupCrossPromoTray(keepToolbarTags: false, null);
        tray.AttachCrossPromoTray();
        tray.UpdateTrayOpenedPosition(true);
        tray.OpenCrossPromoTray(true);
        game.Run(2);
        Assert.True(tray.TrayIsOpen());
        Assert.Equal("app a", EngineTest.Text("crossPromoButtons"));
        // Reopening straight after closing, with no step between, leaves two animations to sort
        // out. Detaching must still end with a closed tray.
        tray.CloseCrossPromoTray(true);
        tray.OpenCrossPromoTray(true);
        game.Run(1);
        tray.DetachCrossPromoTray();
        Assert.False(tray.TrayIsOpen());

        KRTToolbarController toolbar = KRTUIManager.instance.toolBar!;
        toolbar.SetupCrossPromoTray(scrolling);
        toolbar.ShowToolbarButton(KRTToolbarButtons.Help, show: false);
        toolbar.ShowToolbarButton(KRTToolbarButtons.MoreGames, show: true);
        game.Step();
        Assert.False(toolbar.IsCrossPromoTrayOpen());
        game.Click("moreGamesButton");
        game.Run(1);
        Assert.True(toolbar.IsCrossPromoTrayOpen());
        // Swapping width and height turns the screen. The open tray must carry over to the layout
        // for the new orientation, so it is looked up again through currentlyDisplayedElement.
        game.Resize(Window.Height, Window.Width);
        game.Run(1);
        Assert.True(toolbar.currentlyDisplayedElement.crossPromoTray!.trayContentContainer.Object.ActiveInTree);
        // A click 20 pixels from two edges lands outside the tray, which closes it.
        game.ClickAt(new Vector2(20, Window.Height - 20));
        game.Run(1);
        Assert.False(toolbar.IsCrossPromoTrayOpen());

        // Nobody else's words reach the player.
        game.Files.Write(KRTCrossPromoManager.cpxConfigFilepath,
            System.Text.Encoding.UTF8.GetBytes(config.Replace("app a", "app x", StringComparison.Ordinal)));
        promotions.LoadLocalCpxConfig(KRTCrossPromoManager.LoadConfigTypes.TrayResults);
        Assert.Equal("app a", promotions.GetCrossPromoTrayAnalyticParameters(false)["tray-1"]);
    }

    [Theory]
    [InlineData("1600x1000@96", false, true)]
    [InlineData("1080x2340@420", false, true)]
    [InlineData("2340x1080@420", false, false)]
    [InlineData("2340x1080@420", true, true)]
    public void The_results_make_room_for_the_tray_where_it_fits(string screen, bool withAlternates, bool fits)
    {
        using GameTest game = GameFixture.StartAtTable("--screen " + screen);
        KRTUIManager ui = KRTUIManager.instance;
        KRTCrossPromoResultScreenTray tray = CreateResultsTray();

        KRTResultsController results = Content.Load<Template>("screens/results")!.Create<KRTResultsController>(ui.uiRoot.Object);
        // Set after CreateResultsTray, which turns the alternates on, and before Init, so that the
        // results are built from the wanted templates.
        KRTCrossPromoManager.instance.useAlternateResultScreenUIForCrossPromoTray = withAlternates;
        Assert.Equal(ui.UIToScreenSpace(KRTCrossPromoButton.IMAGE_SIZE), ui.GetCrossPromoResultsImagePixelSize());
        results.Init(KRTUIManager.currentLayout, ui.supportedLayouts);
        ui.ShowView(results);
        game.Run(1);
        Assert.Equal((withAlternates, fits), (results.usingAlternateTemplates, tray.TrayIsOpen()));
        // The results move up by half the tray's height, which centres them in the space that is
        // left: a tray of 200 units would move them by 100. Without a tray they stay at 0.
        Assert.Equal(fits ? tray.GetResultsTrayHeight(true) / 2 : 0, results.currentlyDisplayedElement.Rect.AnchoredPosition.Y);

        // The tray makes way for a winning animation's preview.
        KRTGameLogic.instance!.winningAnimations!.RestoreAllAnimsUpToPack(1);
        KRTAnimationCollectionMenuController collection = ui.ShowAnimationCollectionMenu()!;
        game.Run(1);
        collection.currentlyDisplayedElement.SetScrollToPackIndex(0);
        game.Step();
        game.Click("collectedButton");
        Assert.False(IsTrayShown());
        collection.HandleBackButtonPressed();
        game.Run(1);
        // Going back restores the tray only where it was open before the preview.
        Assert.Equal(fits, IsTrayShown());
        // Asks whether any tray below is active in the tree, since an inactive parent hides a tray
        // that is itself still switched on.
        bool IsTrayShown() => tray.Object.AllBelow<KRTCrossPromoTray>().Any(static shown => shown.Object.ActiveInTree);

        Assert.False(GameTest.Sees("crossPromoButton"));
        results.EnableCrossPromoButton();
        results.TriggerCrossPromoImpression();
        results.ReloadCrossPromoAd();
        Assert.True(results.currentlyDisplayedElement.crossPromoButton.Object.ActiveInTree);
        game.Resize(Window.Height, Window.Width);
        game.Run(1);
        // After turning, an upright phone without alternates lies on its side and loses its tray,
        // so all three terms are false. The phone that began on its side now stands upright and
        // gains one, by way of !fits. With alternates the tray fits both ways.
        Assert.Equal(ui.isTablet || withAlternates || !fits, GameTest.Sees("trayContentContainer"));
    }

    [Fact]
    public void A_full_tray_scrolls_to_its_first_game_by_itself()
    {
        using GameTest game = GameFixture.StartAtTable("");
        // Eight games are more than the tray shows at once, so there is something to scroll.
        KRTCrossPromoResultScreenTray tray = CreateResultsTray(games: 8);
        KRTToolbarController toolbar = KRTUIManager.instance.toolBar!;
        toolbar.SetupCrossPromoTray(argScrolling: true);
        toolbar.ToggleCrossPromoTray();
        // The cast also checks that argScrolling chose the scrolling kind of tray.
        AssertScrollsBack((KRTCrossPromoTrayScrolling)toolbar.currentlyDisplayedElement.crossPromoTray!, seconds: 0.5);
        toolbar.ForceAllCrossPromoTraysClosed();

        KRTUIManager.instance.ShowResultsUI(argPerformNewRecordAnimations: false, argOnShown: null).SetCrossPromoTrayAutoScrolling(true);
        // The results open their tray after a delay of their own, so the measuring starts only
        // once it is open, and with a shorter first wait.
        game.RunUntil(tray.TrayIsOpen);
        AssertScrollsBack(tray.Object.Below<KRTCrossPromoTray>()!, seconds: 0.2);

        void AssertScrollsBack(KRTCrossPromoTray opened, double seconds)
        {
            ScrollView scroll = opened.Object.Below<ScrollView>()!;
            game.Run(seconds);
            // Caught on the way: the view starts away from its first game and must be neither
            // there yet nor still beyond the middle. After another 1.5 seconds it has to rest at
            // 0.
            Assert.InRange(scroll.Position.X, 0.05f, 0.5f);
            game.Run(1.5);
            Assert.Equal(0, scroll.Position.X, 0.001f);
            // The middle of the screen lies above the tray, so a click there must not be taken for
            // one on it.
            Assert.False(opened.IsScreenPointOnTray(new Vector2(Window.Width, Window.Height) / 2));
        }
    }

    [Theory]
    [InlineData("1600x1000@96", true, true)]
    [InlineData("1600x1000@96", false, false)]
    [InlineData("1080x2340@420", true, true)]
    [InlineData("1080x1800@420", true, false)]
    [InlineData("2340x1080@420", true, false)]
    public void The_weekly_hub_opens_the_tray_after_a_win_where_it_fits(string screen, bool afterWin, bool opens)
    {
        using GameTest game = GameFixture.StartAtTable("--screen " + screen);
        KRTUIManager ui = KRTUIManager.instance;
        GameFixture.BeginWeeklyEvents(new KRTDictionaryStorage());
        // The tray has to be registered before the popup opens, because the popup is given none.
        KRTCrossPromoResultScreenTray tray = CreateResultsTray();
        if (afterWin)
            ui.ShowWeeklyEventsGameWonPopup(static () => { }, static () => { });
        else
            ui.ShowWeeklyEventsPopup();
        game.Run(1);
        Assert.Equal(opens, tray.TrayIsOpen());
        // As with the results, the contents move up by half the tray's height, or stay at 0 when
        // it is closed.
        Assert.Equal(opens ? tray.GetResultsTrayHeight(true) / 2 : 0, GameTest.Find("contentsContainer")!.Rect.AnchoredPosition.Y);

        game.Resize(Window.Height, Window.Width);
        game.Run(1);
        // A tray that had opened stays in view after turning only on a tablet. Where none had
        // opened, nothing is asserted about the turned screen.
        if (opens)
            Assert.Equal(ui.isTablet, GameTest.Sees("trayContentContainer"));
        game.Click("buttonClose");
        game.Run(1);
        // Closing the popup must release the tray in every case, also when it never opened.
        Assert.False(tray.trayIsAttached);
    }

    [Fact]
    public void The_weekly_button_gives_way_to_the_tray_of_the_toolbar()
    {
        using GameTest game = GameFixture.StartAtTable("");
        GameFixture.BeginWeeklyEvents(new KRTDictionaryStorage());
        Connect();
        KRTToolbarController toolbar = KRTUIManager.instance.toolBar!;
        toolbar.SetupCrossPromoTray(argScrolling: false);
        // The first toggle opens the tray and must hide the weekly button; the second closes it
        // and brings the button back.
        foreach (bool isVisible in (bool[])[false, true])
        {
            toolbar.ToggleCrossPromoTray();
            game.Run(1);
            Assert.Equal(isVisible, KRTUIManager.instance.weeklyEventsPlayfieldButton!.currentlyDisplayedElement.buttonRoot.Object.Active);
        }
    }

    [Fact]
    public void Empty_records_are_skipped_and_the_others_stay()
    {
        using GameTest game = GameFixture.StartAtTable("");
        KRTCrossPromoManager promotions = Connect();
        // A null in front shows that an empty record is stepped over and does not end the reading
        // of the list.
        var spots = new { promotions = new[] { null, Spot("a") } };
        var answer = new KRTRESTResponse
        {
            responseStatus = KRTResponseStatus.Completed,
            statusCode = HttpStatusCode.OK,
            content = JsonSerializer.Serialize(
                new { getx = new[] { null, Offer("now", "2026-03-01", "2026-03-03") }, tray = spots, resultscreen = spots }),
        };
        promotions.HandleConfig(answer);
        promotions.LoadLocalCpxConfig(KRTCrossPromoManager.LoadConfigTypes.Burst | KRTCrossPromoManager.LoadConfigTypes.TrayResults);
        // The second answer is compared with the active offers.
        promotions.HandleConfig(answer);
        // 2 March lies inside the range from 1 to 3 March, so the offer must still be found after
        // the same answer has been handled twice.
        Assert.Equal("now", promotions.GetValidGetXPromoForDate(new DateTime(2026, 3, 2))!.id);
        Assert.Equal(1, promotions.GetNumberOfHighPriorityPromos());
    }

    [Fact]
    public void A_promoted_game_stands_first_in_the_play_menu_once_that_is_switched_on()
    {
        using GameTest game = GameFixture.StartAtTable("");
        KRTCrossPromoPlayMenuManager promotions = new SceneObject("Promotion").Add<KRTCrossPromoPlayMenuManager>();
        int clicks = 0;
        // Set before the first attach, so the missing button there is due to featureSupported
        // alone.
        promotions.currentPromo = new() { mainText = "Moorspade", downloadButtonColor = Color.White, clickAction = () => clicks++ };
        KRTUIManager.instance.ShowPlayMenu();
        KRTPlayMenuElements menu = KRTUIManager.instance.playMenu!.currentlyDisplayedElement;
        promotions.AttachCrossPromoButtonIfNeeded(menu.layoutType, menu.buttonParent.Object);
        Assert.False(promotions.IsCrossPromoButtonActive(menu.layoutType));

        promotions.featureSupported = true;
        promotions.AttachCrossPromoButtonIfNeeded(menu.layoutType, menu.buttonParent.Object);
        game.Run(1);
        Assert.True(promotions.IsCrossPromoButtonActive(menu.layoutType));
        // Being child 0 of the button parent is what puts the promoted game first.
        Assert.Equal("Moorspade", menu.buttonParent.Object.Children[0].Get<KRTCrossPromoPlayMenuButtonUI>()!.mainText.Text);
        game.Click("downloadButton");
        game.Click("clickArea");
        // The download button and the area around it share one action, so each click counts once.
        Assert.Equal(2, clicks);

        promotions.DetachCrossPromoButton();
        // The button is looked for after a step, which gives the removal time to take effect.
        game.Step();
        Assert.False(GameTest.Sees("downloadButton"));
    }

    [Fact]
    public void An_offer_that_is_only_signed_anew_stays()
    {
        var offer = new KRTCrossPromoConfig.GetXPromoJsonObject { getXId = "a", titleText = "t", skAdNetworkNonce = "1" };
        var first = new KRTCrossPromoGetXData(offer, null);
        // The nonce changes with each signing and is ignored, while a changed title counts, and so
        // does having no other offer to compare with.
        Assert.False(first.HasSignificantDifference(new KRTCrossPromoGetXData(offer with { skAdNetworkNonce = "2" }, null)));
        Assert.True(first.HasSignificantDifference(new KRTCrossPromoGetXData(offer with { titleText = "u" }, null)));
        Assert.True(first.HasSignificantDifference(null));

        // Another spelling of the same values is no difference.
        KRTCrossPromoConfig.GetXPromoJsonObject dated = Offer("a", "2026-03-01", "2026-03-03");
        // The end date means the same day in both spellings, and with day and month both 3 their
        // order does not matter. Empty strings must compare equal to fields that were not set.
        var respelled = new KRTCrossPromoGetXData(dated with { endDate = "03/03/2026", specialTags = "", skVersion = "" }, null);
        Assert.False(respelled.HasSignificantDifference(new KRTCrossPromoGetXData(dated, null)));
    }

    [Theory]
    [InlineData(49.9f, ResultsTrayOpenAnimType.Scroll, 0, 50, 50)]
    [InlineData(50, ResultsTrayOpenAnimType.Bounce, 0, 50, 50)]
    [InlineData(50, ResultsTrayOpenAnimType.None, 0, 48, 50)]
    public void Weights_choose_how_the_tray_opens(float drawn, ResultsTrayOpenAnimType expected, float plain, float scroll, float bounce)
    {
        using EngineTest game = EngineTest.Start(static () => { });
        KRTCrossPromoResultScreenTray tray = new SceneObject("Tray").Add<KRTCrossPromoResultScreenTray>();
        tray.animWeights = [plain, scroll, bounce];
        Assert.Equal(expected, tray.PickAnimation(drawn));
        // Position 9 counts once and not again, while 10 is refused at the first attempt.
        Assert.Equal([true, false, false],
            [tray.AttemptTriggerPromoImpression(9), tray.AttemptTriggerPromoImpression(9), tray.AttemptTriggerPromoImpression(10)]);
    }

    [Fact]
    public void Other_games_of_the_maker_are_counted()
    {
        using EngineTest game = EngineTest.Start(static () => { });
        // Counted before the list is extended below, since the entry is added to the very list
        // that GetInstalledGames reads.
        Assert.Equal(20, KRTCrossPromoGameList.allGames.Count);
        // With none of the games installed, a single placeholder entry is returned instead of an
        // empty result.
        Assert.Equal("parameter_nogames", Assert.Single(KRTCrossPromoGameList.GetInstalledGames()).Key);
        // This program is installed as well, but is not another game.
        ((List<KRTCrossPromoGameList.KRTCrossPromoGameData>)KRTCrossPromoGameList.allGames)
            .Add(new("This", KRTGameManagerBase.APP_IDENTIFIER, "", "", ""));
        // Both programs count as installed, yet only the other game may be returned.
        KRTUtil.device = new PhoneWith("com.brackenloft.moorspade", KRTGameManagerBase.APP_IDENTIFIER);
        Assert.Equal("parameter_moorspade", Assert.Single(KRTCrossPromoGameList.GetInstalledGames()).Key);
    }

    private static KRTCrossPromoResultScreenTray CreateResultsTray(int games = 2)
    {
        KRTUIManager ui = KRTUIManager.instance;
        KRTCrossPromoManager promotions = Connect();
        promotions.resultsScreenTrayEnabled = promotions.useAlternateResultScreenUIForCrossPromoTray = true;
        // Gives one general tag and two per game, so the default of two games makes five. The tags
        // count from 1, while the app names below count from 0.
        promotions.crossPromoAdTags =
            ["results", .. Enumerable.Range(1, games).SelectMany(static i => new[] { $"tray-{i}", $"results-tray-{i}" })];
        // All records use "a", so a single cached picture serves any number of games, and the
        // analytics name alone tells them apart.
        var spots = new { promotions = Enumerable.Range(0, games).Select(static i => Spot("a") with { analyticsAppName = $"app {i}" }) };
        promotions.HandleConfig(new KRTRESTResponse
        {
            responseStatus = KRTResponseStatus.Completed,
            statusCode = HttpStatusCode.OK,
            content = JsonSerializer.Serialize(new { tray = spots, resultscreen = spots }),
        });
        promotions.LoadLocalCpxConfig(KRTCrossPromoManager.LoadConfigTypes.TrayResults);
        // Assigned to the UI manager as well as returned, because the results and weekly screens
        // look for the tray there.
        KRTCrossPromoResultScreenTray tray = ui.resultsScreenCrossPromoTray =
            ui.templateDefs.resultsScreenCrossPromoTrayPath.LoadFromResources()!.Create<KRTCrossPromoResultScreenTray>(ui.uiRoot.Object);
        tray.SetupCrossPromoTray(keepToolbarTags: false, null);
        return tray;
    }

    // Like a returning player whose images are downloaded already.
    private static KRTCrossPromoManager Connect()
    {
        var saved = new KRTDictionaryStorage();
        saved.SetString("CrossPromoCachedEndpoint", "https://example.org/promotions");
        saved.SetBool("UseCPXTray", true);
        saved.SetString("CROSS_PROMO_IMAGE_CACHE" + KRTWebImageCache.PREFS_CACHE_COMPLETED_DOWNLOADS, "a.png\u0002b.png\u0002");
        foreach (string name in (ReadOnlySpan<string>)["a", "b"])
            Files.Write($"xpromo/images/{name}.png", Convert.FromBase64String(PICTURE));
        KRTCrossPromoManager promotions = new SceneObject("Promotions").Add<KRTCrossPromoManager>();
        // Loaded last, when the files that the saved list speaks of are in place.
        promotions.LoadMyData(saved);
        return promotions;
    }

    /// <summary>
    /// The name serves as picture, bundle id and title ending at once, so PhoneWith("b") makes
    /// exactly Spot("b") an installed game. Only "a" and "b" have pictures from Connect.
    /// </summary>
    private static KRTCrossPromoConfig.SpotPromoJsonObject Spot(string name) => new()
    {
        titleText = "app " + name, analyticsAppName = "app " + name, imageUrl = $"https://example.org/{name}.png", androidBundleId = name,
        androidStoreUrl = "https://example.org/" + name, iOsStoreId = "1", kochavaAttribution = "https://example.org/k",
        clientSortWhenInstalled = true,
    };

    /// <summary>
    /// Dates are passed as text, as they would stand in the JSON, and both ends belong to the
    /// offer. The picture is "a" whatever the id, so it is in the cache.
    /// </summary>
    private static KRTCrossPromoConfig.GetXPromoJsonObject Offer(string id, string start, string end) => new()
    {
        getXId = id, titleText = "Like <!GameName!>?", descriptionText = "Try this", startDate = start,
        endDate = end, analyticsAppName = id,
        imageUrl = "https://example.org/a.png", androidStoreUrl = "https://example.org/a", kochavaAttribution = "https://example.org/k",
    };

    /// <summary>
    /// Reports just the listed identifiers as installed, so an empty list means a phone without any
    /// of the games.
    /// </summary>
    private sealed class PhoneWith(params string[] programs) : KRTDevice
    {
        public override bool IsInstalled(string packageIdentifier) => programs.Contains(packageIdentifier);
    }
}
