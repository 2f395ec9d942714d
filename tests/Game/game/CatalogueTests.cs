/*
 * Checks the catalogue of card and background designs: that its pictures exist, that its numbers
 * are unique, and which design stands in when the wanted one is inactive, unknown or unreadable.
 * Further tests cover the choice of resolution and the part of a picture that a window shows.
 * Simple rules are tested on definitions built by hand or loaded in a bare engine. What reaches
 * the playfield is tested in a started game, where GameLogic applies the background.
 */
using KRT.Common;

namespace Wendrel.Tests;

public class CatalogueTests
{
    [Fact]
    public void Every_design_has_its_pictures_and_a_number_of_its_own()
    {
        using var game = EngineTest.Start(static () => { });
        WendrelCustomizationOptions designs = WendrelCustomizationOptions.Load();
        IEnumerable<KRTResourceDefinition>[] kinds =
            [designs.cardFaces, designs.cardBacks, designs.backgrounds, designs.cardspotBackgrounds, designs.cardShadows];
        Assert.All(kinds, static kind =>
        {
            // Each kind needs exactly one default to fall back on. Numbers must be unique within a
            // kind, but two kinds may use the same one.
            Assert.Single(kind, static design => design.IsDefault);
            Assert.Distinct(kind.Select(static design => design.UniqueId));
        });
        foreach (KRTResourceDefinition design in kinds.SelectMany(static kind => kind))
        {
            IEnumerable<string> shown = design.GetCustomizationUIAssetNames(KRT.UI.KRTLayout.LayoutOrientations.Landscape);
            // An empty name stands for no picture and is passed over; any other must lead to a
            // readable one.
            Assert.All(design.GetResourceFileNames().Concat(shown).Where(static name => name.Length > 0),
                name => Assert.NotNull(design.ReadPicture(name)));
        }
        Assert.True(designs.IsResourceDefinitionForDarkMode(designs.GetCardFaceForId(10)));
    }

    [Fact]
    public void What_cannot_be_chosen_gives_way_to_the_default()
    {
        using var game = EngineTest.Start(static () => { });
        WendrelCustomizationOptions designs = WendrelCustomizationOptions.Load();
        designs.GetCardBackForId(1)!.IsActive = false;
        // Back 1 has just been made inactive and 77 is not in the catalogue, so both give the
        // default 0, while 2 is returned as asked.
        Assert.Equal((0, 2, 0), (Back(1), Back(2), Back(77)));
        Assert.Equal(0, designs.GetCustomBackground()!.UniqueId);
        using var photo = new Bitmap(4, 6);
        // The photo's existence decides: without a file the custom background above fell back to
        // 0, and with this one the custom card back is returned under its own number.
        Files.Write("CustomBack.png", photo.Encode(PictureFormat.Png));
        Assert.Equal(int.MinValue, designs.GetCustomCardBack()!.UniqueId);
        // A dynamic background with a number already in use takes over that number, here 1, while
        // the new number 50 goes to the end of the list.
        designs.AddDynamicBackgrounds([new() { UniqueId = 1, name = "New" }, new() { UniqueId = 50 }]);
        Assert.Equal(("New", 50), (designs.GetBackgroundForId(1)!.name, designs.GetCustomizationBackgrounds()[^1].UniqueId));

        int Back(int id) => designs.GetCardBackForIdOrDefault(id)!.UniqueId;
    }

    [Fact]
    public void The_log_says_why_a_card_has_no_picture()
    {
        var log = new List<LogEntry>();
        using var game = EngineTest.Start(() => Log.Written.Add(log.Add));
        WendrelCustomizationOptions designs = WendrelCustomizationOptions.Load();
        var photo = new KRTCustomCardBackDefinition();
        Files.Write("CustomBack.png", [1]);
        // Set after Load, so the fault cannot touch the loading of the designs. The read then
        // fails before the single byte could be judged as a picture, and the log gives first the
        // cause and then the consequence.
        game.Files.FailReads = true;
        CardPictures.Painting(new Vector2(102, 152), designs.cardFaces[0], photo, designs.cardShadows[0], further: null);
        Assert.Equal(
            [
                new(LogLevel.Warning, "The photo CustomBack.png cannot be read: Simulated fault reading CustomBack.png"),
                new(LogLevel.Warning, "The design \"CustomCardBack\" has no picture \"CustomBack.png\"."),
            ],
            log);
    }

    [Theory]
    [InlineData(102, 152, "2x")]
    [InlineData(150, 220, "3x")]
    [InlineData(20, 30, "1x")]
    public void The_resolution_that_is_nearest_serves_and_rather_a_larger_one(int width, int height, string folder)
    {
        using var game = EngineTest.Start(static () => { });
        var back = new KRTCardBackDefinition { assetBundleName = "back", definitions = [Variant("1x"), Variant("2x"), Variant("3x")] };
        // The wanted size is static and thus common to all definitions, so it must be set before
        // the path is asked for.
        KRTCardLayoutDefinition.matchWidthHeight = new Vector2(width, height);
        Assert.Equal(folder + "/back", back.GetRelativeAssetBundlePath());

        static KRTCardLayoutDefinition Variant(string folder) => new() { layoutSubFolder = folder };
    }

    /// <summary>
    /// The window's shorter side divided by its longer one is 1080 / 1920 = 0.5625, the share of
    /// the square that shows. The rest, 0.4375, is the offset for Right or Top, half of it,
    /// 0.21875, for Center, and none for Bottom. The justification of the side that is shown whole
    /// has no effect.
    /// </summary>
    [Theory]
    [InlineData(1080, 1920, "Center", "Bottom", 0.21875f, 0, 0.5625f, 1)]
    [InlineData(1080, 1920, "Right", "Bottom", 0.4375f, 0, 0.5625f, 1)]
    [InlineData(1920, 1080, "Center", "Bottom", 0, 0, 1, 0.5625f)]
    [InlineData(1920, 1080, "Center", "Top", 0, 0.4375f, 1, 0.5625f)]
    public void A_square_picture_fills_every_window(int width, int height, string across, string up, float x, float y, float w, float h)
    {
        var cloth = new KRTBackgroundDefinition
        {
            horizontalJustification = Enum.Parse<KRTBackgroundDefinition.BgPortraitCropMode>(across),
            verticalJustification = Enum.Parse<KRTBackgroundDefinition.BgLandscapeCropMode>(up),
        };
        Assert.Equal(new Rect(x, y, w, h), cloth.GetUVRectForBackground(width, height));
    }

    [Fact]
    public void A_photo_that_has_vanished_leaves_the_usual_cloth()
    {
        using var game = GameTest.Start();
        game.RunUntil(static () => GameManager.AsGM is { isInitialized: true });
        GameLogic logic = GameLogic.gameInstance!;
        // Number 2 is chosen first so that the fallback can be told apart: without a photo the
        // default 0 must appear, not the background shown before.
        logic.ChangeBackground(logic.playCustomizationOptions!.GetBackgroundForId(2)!);
        logic.ChangeBackground(logic.playCustomizationOptions.GetBackgroundForId(KRTCustomBackgroundDefinition.CUSTOM_BACKGROUND_ID)!);
        Assert.Equal(0, logic.CurrentBackground!.UniqueId);
        Assert.Equal(0, logic.playfield.background!.bgDefinition!.UniqueId);
    }

    [Theory]
    [InlineData(1000, 900)]
    [InlineData(1800, 600)]
    public void A_photo_keeps_its_proportions_in_a_window_of_another_shape(int width, int height)
    {
        using var game = GameTest.Start("--screen 1600x900@96");
        GameLogic logic = GameFixture.StartTable(game);
        using var photo = new Bitmap(160, 90);
        // The photo is stored under both names, so it is found whichever orientation the window
        // has after the resize.
        Files.Write(KRTCustomBackgroundDefinition.GetLandscapeName(), photo.Encode(PictureFormat.Jpeg));
        Files.Write(KRTCustomBackgroundDefinition.GetPortraitName(), photo.Encode(PictureFormat.Jpeg));
        logic.ChangeBackground(logic.playCustomizationOptions!.GetBackgroundForId(KRTCustomBackgroundDefinition.CUSTOM_BACKGROUND_ID)!);
        game.Resize(width, height);
        Span<Vector2> corners = logic.playfield.background!.Object.Get<MeshRenderer>()!.Mesh!.Uvs;
        // Corners 0 and 2 lie diagonally opposite; the absolute value makes the result independent
        // of a flipped picture.
        Vector2 shown = Vector2.Abs(corners[2] - corners[0]);
        Assert.Equal(1, Math.Max(shown.X, shown.Y), 3);
        // One side is shown whole and the other cropped. At 1000 x 900 the shares are 0.625 and 1,
        // which leaves 100 x 90 pixels of the photo, the window's own ratio of 1.111.
        Assert.Equal(width / (float)height, 160 * shown.X / (90 * shown.Y), 3);
    }

    [Fact]
    public void The_card_backs_of_our_other_games_are_granted_at_the_start()
    {
        using var game = GameTest.Start();
        GameLogic logic = GameFixture.StartTable(game);
        KRTVisualCustomizationUnlockableRewards rewards = GameManager.AsGM!.visualCustomizationUnlockableRewards;
        // Several reward names may grant the same back, so the numbers are made distinct before
        // they are counted.
        int[] backs = [.. GameManager.AsGM.GetCrossPromoUnlockableRewardNames()
            .Select(name => rewards.GetRewardDefinition<KRTCardBackReward>(name)!.cardBackId).Distinct()];
        Assert.Equal(6, backs.Length);
        Assert.All(backs, id => Assert.True(logic.playCustomizationOptions!.GetCardBackForId(id)!.IsActive));
    }
}
