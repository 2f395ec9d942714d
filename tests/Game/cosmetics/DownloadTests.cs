using KRT.Common;
using KRT.Networking;
using KRT.UI;

namespace Wendrel.Tests;

public class DownloadTests
{
    private const string MANIFEST = """
        {
          "promotions": [{ "promoId": "lake", "popupMinDate": "2026-03-01", "popupMaxDate": "2026-04-01",
            "popupTitle": "A lake", "popupBody": "Look!",
                           "popupImage": "https://looks.example/news.png", "badgeSettings": true, "targetBackgrounds": [500] }],
          "backgrounds": [
            { "name": "Lake", "uniqueId": 500, "displayOrder": 90, "isActive": true, "thumbnailImage": "https://looks.example/..",
              "mainAsset": { "asset1x": "https://looks.example/lake.png" },
              "scaleMode": "Crop", "rotationMode": "DontRotate", "portraitCropMode": "Center", "landscapeCropMode": "Center",
              "cropPortrait": { "xScale": 1, "yScale": 1 }, "cropLandscape": { "xScale": 1, "yScale": 1 } },
            { "name": "Faulty", "uniqueId": 501, "isActive": true, "scaleMode": "7" }
          ]
        }
        """;

    [Fact]
    public void A_new_background_is_announced_loaded_and_laid_out()
    {
        using GameTest game = GameFixture.StartAtTable("--now 2026-03-10T10:00");
        LocalManager manager = LocalManager.Create();
        Assert.False(manager.AttemptToShowDlcPromo());
        manager.Receive(MANIFEST);
        game.Run(0.1);
        LocalManager next = LocalManager.Create(manager);
        Assert.All(Files.List("dlc/images"), static file => Assert.Matches("^dlc/images/[a-z_]", file));

        Assert.True(next.AttemptToShowDlcPromo());
        game.Run(1);
        game.Click("button2");
        game.Run(1);
        Assert.False(next.AttemptToShowDlcPromo());
        var picker = Assert.IsType<KRTCustomizePickerController>(KRTUIManager.instance.GetTopmostUI());
        KRTCustomizeItem cell = picker.Object.AllBelow<KRTCustomizeItem>().Single(static item => item.Model?.UniqueId == 500);
        var lake = (KRTDynamicContentBackgroundDefinition)cell.Model!;

        next.Cache.Fails = true;
        cell.OnPointerClick();
        game.Run(0.5);
        game.Click("button1");
        Assert.True(lake is { needsMainAssetDownload: true, isDownloading: false });

        next.Cache.Fails = false;
        cell.OnPointerClick();
        Assert.True(lake.isDownloading);
        Step(game, next, 1.9);
        Assert.False(lake.shouldShowTapToView);
        Step(game, next, 0.2);
        Assert.True(lake.shouldShowTapToView);
        Assert.Equal("Click to use", cell.lblDownloadStatus!.Text);

        cell.OnPointerClick();
        game.Run(1);
        game.Click("setButton");
        game.Run(2);
        Assert.Same(lake, KRTGameLogic.instance!.CurrentBackground);
        Assert.False(lake.shouldShowTapToView);
        Assert.Same(lake, next.GetBackgroundForId(500));
    }

    [Fact]
    public void A_manifest_that_nobody_recorded_is_ignored()
    {
        using GameTest game = GameFixture.StartAtTable("");
        LocalManager manager = LocalManager.Create();
        manager.Receive(MANIFEST);
        Files.WriteText("dlc/dlc_manifest.json", MANIFEST + " ");
        Assert.Null(LocalManager.Create(manager).GetBackgroundForId(500));
        manager.Receive("no manifest");
        manager.DisableSystem();
        Assert.Empty(Files.List("dlc").Concat(Files.List("dlc/images")));
    }

    [Fact]
    public void A_recorded_manifest_that_does_not_parse_is_logged()
    {
        using GameTest game = GameFixture.StartAtTable("");
        Files.WriteText("dlc/dlc_manifest.json", "no manifest");
        var store = new KRTDictionaryStorage();
        store.SetString("dlc_last_config_md5", KRTUtil.CalcMD5FromFile("dlc/dlc_manifest.json"));
        KRTDynamicContentManager.instance.LoadMyData(store);
        Assert.Null(KRTDynamicContentManager.instance.GetBackgroundForId(500));
        game.ExpectError("Unable to load local config");
    }

    [Fact]
    public void Without_its_folder_the_manager_counts_as_absent()
    {
        using GameTest game = GameFixture.StartAtTable("");
        KRTDynamicContentManager.instance.Object.Destroy();
        game.Step();
        new SceneObject("Downloads").Add<LockedOutManager>();
        game.ExpectError("Unable to setup filesystem on device");
        Assert.Null(KRTDynamicContentManager.instance);
    }

    // Progress follows real time, which the owner passes to the manager.
    private static void Step(GameTest game, LocalManager manager, double seconds)
    {
        for (double i = 0; i < seconds; i += 0.05)
        {
            game.Run(0.05);
            manager.DoUpdate(new KRTTimeVals());
        }
    }

    private sealed class LockedOutManager : KRTDynamicContentManager
    {
        protected override KRTWebImageCache CreateImageCache(string folder) => throw new UnauthorizedAccessException(folder);
    }

    private sealed class LocalManager : KRTDynamicContentManager
    {
        private KRTNetworkingManager.RESTResponseHandler? _answer;

        public FillingCache Cache { get; private set; } = null!;

        protected override bool IsOnline => true;

        /// <summary>Takes the place of the game's own manager, with what an earlier one has saved.</summary>
        public static LocalManager Create(LocalManager? earlier = null)
        {
            var store = new KRTDictionaryStorage();
            earlier?.SaveMyData(store);
            instance?.Object.Destroy();
            Engine.Step(0.01f);
            LocalManager manager = new SceneObject("Downloads").Add<LocalManager>();
            manager.LoadMyData(store);
            manager.DoFirstUpdate();
            return manager;
        }

        public void Receive(string manifest)
        {
            DownloadManifestForNextSession();
            _answer!(new KRTRESTResponse { responseStatus = KRTResponseStatus.Completed, content = manifest });
        }

        protected override KRTWebImageCache CreateImageCache(string folder) => Cache = new FillingCache(folder);

        protected override void SendRequest(
            string address, Dictionary<string, object?> parameters, KRTNetworkingManager.RESTResponseHandler onResponse)
        {
            Assert.Equal(["v", "h", "i", "m", "signature"], parameters.Keys);
            _answer = onResponse;
        }
    }

    /// <summary>Puts what is asked for into the folder and its name into the saved list, a frame later.</summary>
    private sealed class FillingCache(string folder) : KRTWebImageCache(folder), KRTIImageDownload
    {
        public bool Fails { get; set; }

        public float progress => 1;

        public override KRTIImageDownload CacheImage(string url, int timeoutSecs, Action<string, bool>? callback)
        {
            imagesCachedThisSession.Add(Path.GetFileName(GetFilepathForUrl(url)));
            Engine.NextFrame(() =>
            {
                if (!Fails)
                    Put(GetFilepathForUrl(url));
                callback?.Invoke(url, !Fails);
            });
            return this;
        }

        private void Put(string path)
        {
            using var picture = new Bitmap(64, 64);
            Files.Write(path, picture.Encode(PictureFormat.Png));
            var store = new KRTDictionaryStorage();
            SaveMyData(store);
            store.SetString(PREFS_CACHE_COMPLETED_DOWNLOADS, store.GetString(PREFS_CACHE_COMPLETED_DOWNLOADS, "") + Path.GetFileName(path));
            LoadMyData(store);
        }
    }
}
