/*
 * Checks how loaded assets are counted, shared and released, first on the bare reference counter
 * and then through the loaders for resources, bundles and files. Loaders hand out handles, and
 * several handles can stand for one asset, which goes only when the last is unloaded. Counts are
 * read from the loaders' debug output. The counter frees an asset after a delay, so its test moves
 * a timer manager by hand.
 */
using KRT.Assets;
using KRT.Common;
using KRT.Timer;

namespace Wendrel.Tests;

public sealed class AssetTests : IDisposable
{
    /// <summary>
    /// xUnit creates the class anew for each test, so each one gets its own engine and ends it in
    /// Dispose.
    /// </summary>
    private readonly EngineTest _game = EngineTest.Start(static () => { });

    public void Dispose() => _game.Dispose();

    [Fact]
    public void What_somebody_uses_stays_and_what_is_soon_wanted_again_too()
    {
        // The counter's delayed release depends on this manager, and time passes for it only
        // through Pass.
        KRTTimerManager timers = new SceneObject("timers").Add<KRTTimerManager>();
        var destroyed = new List<object>();
        var counter = new KRTAssetReferenceCounter(kept => destroyed.Add(kept.asset));
        int loads = 0;
        // The number in the text tells an asset that was kept from one that was loaded again.
        string Load() => $"load {++loads}";

        counter.Take("a", Load);
        counter.Take("a", Load);
        // Two takes and one return leave a count of 1, so no amount of waiting may destroy the
        // asset.
        counter.DecrementReferenceForKey("a");
        Pass(1);
        Assert.Empty(destroyed);

        counter.DecrementReferenceForKey("a");
        // The count is 0 now, but 0.05 seconds are shorter than the delay. Taking the asset again
        // gives the first load back and calls off its release, as the next full second shows.
        Pass(0.05f);
        Assert.Equal("load 1", counter.Take("a", Load));
        Pass(1);
        Assert.Empty(destroyed);

        counter.DecrementReferenceForKey("a");
        Pass(1);
        Assert.Equal(["load 1"], destroyed);
        // After a full second without users the asset is gone, and the next Take has to load anew.
        Assert.Equal("load 2", counter.Take("a", Load));

        void Pass(float seconds)
        {
            // The update without time comes first, so a timer requested since the last call has
            // met one update before the seconds pass.
            timers.DoUpdate(new KRTTimeVals(0, 0));
            timers.DoUpdate(new KRTTimeVals(seconds, seconds));
        }
    }

    [Theory]
    [InlineData("Assets/Resources/texts/en.txt")]
    [InlineData("Resources/texts/en")]
    [InlineData("texts/en")]
    public void All_spellings_of_a_path_share_one_asset(string path)
    {
        KRTAsset<string> first = KRTResourcesAssetLoader.LoadAsset<string>("texts/en.txt")!,
            second = KRTResourcesAssetLoader.LoadAsset<string>(path)!;
        Assert.Same(first.asset, second.asset);
        Assert.Contains("RefCount: 2", KRTResourcesAssetLoader.DebugOutputLoadedAssets(), StringComparison.Ordinal);
        first.Unload();
        // The second call on the same handle must do nothing. Otherwise the count would drop from
        // 2 to 0 and take the asset away from the other handle.
        first.Unload();
        Assert.Contains("RefCount: 1", KRTResourcesAssetLoader.DebugOutputLoadedAssets(), StringComparison.Ordinal);
        Assert.Null(first.asset);
    }

    [Fact]
    public void Unloading_frees_the_loaders_own_asset_and_none_that_others_use()
    {
        // Lets the text file pass as a texture and makes a new one per load, so the two loads
        // below can be told apart.
        Content.Register<Texture>([".txt"], static (_, _) => new RenderTarget(1, 1));
        Texture shared = Content.Load<Texture>("texts/en")!;
        KRTAsset<Texture> handle = KRTResourcesAssetLoader.LoadAsset<Texture>("texts/en")!;
        Texture own = handle.asset!;
        handle.Unload();
        Assert.Equal((true, false), (shared.IsAlive, own.IsAlive));
    }

    [Fact]
    public void Handles_of_a_bundle_give_back_what_they_took()
    {
        KRTAsset<string> one = KRTAssetBundleAssetLoader.LoadAsset<string>("texts", "en.txt")!;
        KRTAsset<string> all = KRTAssetBundleAssetLoader.LoadAllAssetsFromBundle<string>("texts")!;
        // Both handles count for the same asset, although one named the file and the other asked
        // for the whole bundle.
        Assert.Contains("texts/en Type: String RefCount: 2", KRTAssetBundleAssetLoader.DebugOutputLoadedAssets(), StringComparison.Ordinal);
        all.Unload();
        Assert.Equal(
            """
            KRTAssetBundleAssetLoader - OpenAssets: 1 OpenAssetBundles: 1
            Open Assets (1):
            Asset: String:texts/en Type: String RefCount: 1
            Open AssetBundles (1):
            AssetBundle: texts RefCount: 1
            """.ReplaceLineEndings("\n"),
            KRTAssetBundleAssetLoader.DebugOutputLoadedAssets());
        // The last handle releases the asset and with it the bundle. Its own text still tells what
        // it once stood for.
        one.Unload();
        Assert.Contains("OpenAssets: 0 OpenAssetBundles: 0", KRTAssetBundleAssetLoader.DebugOutputLoadedAssets(), StringComparison.Ordinal);
        Assert.Equal("[KRTAssetBundleAsset-BundlePath:texts-AssetPath:en.txt-Type:String-Loaded:False", one.ToString());
    }

    [Fact]
    public void A_missing_thing_is_reported_and_a_missing_file_is_not()
    {
        Assert.Null(KRTResourcesAssetLoader.LoadAsset<string>("texts/none"));
        // Only this first miss is announced as an error. The empty path gives null, and the
        // missing file gives a handle without an asset.
        _game.ExpectError("texts/none");
        Assert.Null(KRTResourcesAssetLoader.LoadAsset<string>(""));
        Assert.Null(KRTFileAssetLoader.LoadTexture("photo.jpg").asset);
    }
}
