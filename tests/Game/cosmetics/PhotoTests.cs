using KRT.Common;
using KRT.UI;
using Page = KRT.UI.KRTCustomizePickerController.CustomizationPage;
using Transformation = KRT.Common.KRTImagePickerCropTransformation;
using Type = KRT.UI.KRTCustomizePickerController.CustomizationType;

namespace Wendrel.Tests;

public sealed class PhotoTests : IDisposable
{
    private readonly string _photo = Path.Combine(Path.GetTempPath(), $"wendrel-{Guid.NewGuid():N}.png");

    public PhotoTests()
    {
        using var picture = new Bitmap(400, 300);
        picture.Clear(Color.White);
        File.WriteAllBytes(_photo, picture.Encode(PictureFormat.Png));
    }

    public void Dispose() => File.Delete(_photo);

    [Theory]
    [InlineData(2048, 4551, 2.9629f, 1)]
    [InlineData(1600, 1200, 1, 1)]
    public void A_photo_fills_its_area(float width, float height, float x, float y)
    {
        Vector2 scale = KRTImagePickerHandler.GetBestFitCropTransformation(new Vector2(width, height), new Vector2(4000, 3000)).scale;
        Assert.Equal(x, scale.X, 1e-3);
        Assert.Equal(y, scale.Y, 1e-3);
    }

    [Fact]
    public void Cutting_turns_and_moves_the_photo_as_shown()
    {
        using var photo = new Bitmap(40, 40);
        using var corner = new Bitmap(20, 20);
        corner.Clear(Color.White);
        photo.Clear(Color.Black);
        photo.Draw(corner, Matrix3x2.CreateTranslation(0, 20));

        using Bitmap turned =
            PhotoCutter.CreateCustomImage(photo, Transformation.DEFAULT_TRANSFORMATION with { rotation = 90 }, 40, 40);
        Assert.True(turned[30, 30].R > 0.9f && turned[10, 30].R < 0.1f);
        using Bitmap moved =
            PhotoCutter.CreateCustomImage(photo, Transformation.DEFAULT_TRANSFORMATION with { offset = new Vector2(-0.5f, 0) }, 40, 40);
        Assert.True(moved[30, 30].R > 0.9f && moved[10, 30].R < 0.1f);
    }

    [Theory]
    [InlineData(PickFailure.Cancelled, null)]
    [InlineData(PickFailure.NoDialog, "didn’t open")]
    [InlineData(PickFailure.Unreadable, "isn’t a picture")]
    public void A_pick_that_fails_says_why_unless_it_was_cancelled(PickFailure failure, string? words)
    {
        using GameTest game = GameFixture.StartAtTable("");
        game.Machine.Platform.NextPickFailure = failure;
        KRTUIManager ui = KRTUIManager.instance;
        KRTCustomizePickerController picker = ui.ShowThemesPickerMenu(Page.BasicCustomization, Type.Backgrounds)!;
        game.Run(1);
        picker.OnCustomImageButtonPressed();
        game.Run(1);
        if (words is null)
            Assert.Same(picker, ui.GetTopmostUI());
        else
            Assert.Contains(words, EngineTest.Text("mainText"), StringComparison.Ordinal);
    }

    [Fact]
    public void A_picked_photo_becomes_the_background_and_stays()
    {
        using GameTest game = GameFixture.StartAtTable("");
        Pick(game, Type.Backgrounds);
        game.Click("acceptButton");
        WaitFor(game, static () => !KRTUIManager.instance.IsViewDisplayed());
        Assert.IsType<KRTCustomBackgroundDefinition>(KRTGameLogic.instance!.CurrentBackground);
        game.Run(1);
        Assert.False(File.Exists(_photo));
        game.Close();

        using var next = GameTest.Start("", game);
        next.RunUntil(static () => GameManager.AsGM is { isInitialized: true });
        Assert.IsType<KRTCustomBackgroundDefinition>(KRTGameLogic.instance!.CurrentBackground);
    }

    [Fact]
    public void A_background_is_framed_and_cut_for_the_display_whatever_the_window_does()
    {
        using GameTest game = GameFixture.StartAtTable("");
        game.Machine.Window.DisplaySize = (1920, 1080);
        game.Resize(1000, 1000);
        Pick(game, Type.Backgrounds);
        game.Resize(1600, 1000);
        var preview = (KRTCustomImagePreviewController)KRTUIManager.instance.GetTopmostUI()!;
        Assert.Equal(new Vector2(1, 4 / 3f), preview.landscapeWorkingTransformation.scale);

        game.Click("portraitImageButton");
        game.Run(1);
        Vector2 frame = EngineTest.Find("backgroundFrame")!.Rect.Size;
        Assert.Equal(1080 / 1920f, frame.X / frame.Y, 1e-3);
        Transform photo = EngineTest.Find("customImage")!.Transform;
        Vector3 before = photo.Position;
        game.DragAt(new Vector2(800, 500), new Vector2(100, 100));
        Assert.True(Vector3.Distance(new Vector3(100, 100, 0), photo.Position - before) < 10, $"It moved by {photo.Position - before}");
        game.Click("doneButton");
        game.Run(1);
        game.Click("acceptButton");
        WaitFor(game, static () => !KRTUIManager.instance.IsViewDisplayed());

        using Bitmap wide = Bitmap.Decode(game.Files.Read("CustomBackground_ls.jpg"))!;
        using Bitmap tall = Bitmap.Decode(game.Files.Read("CustomBackground_por.jpg"))!;
        Assert.Equal((1920, 1080, 1080, 1920), (wide.Width, wide.Height, tall.Width, tall.Height));
    }

    [Fact]
    public void A_photo_keeps_its_zoom_and_turn_when_the_window_changes_its_shape()
    {
        using GameTest game = GameFixture.StartAtTable("");
        Pick(game, Type.Backgrounds);
        var preview = (KRTCustomImagePreviewController)KRTUIManager.instance.GetTopmostUI()!;
        game.Click("landscapeImageButton");
        game.Run(1);
        float before = Zoom();
        Vector2 middle = new Vector2(Window.Width, Window.Height) / 2;
        game.Machine.Window.Send(new WindowEvent(WindowEventKind.Wheel, middle, Wheel: new Vector2(0, 3)));
        game.Step();
        game.Click("rotateButton");
        float zoomed = Zoom();
        Assert.True(zoomed > before);
        Assert.True(Input.IsMultiTouch);

        game.Resize(700, 950);
        Assert.Equal(zoomed, Zoom(), 1e-3);
        game.Click("doneButton");
        game.Run(1);
        Assert.Equal(90, preview.landscapeWorkingTransformation.rotation);
        Assert.False(Input.IsMultiTouch);

        static float Zoom() => EngineTest.Find("customImage")!.Rect.Size.X / EngineTest.Find("backgroundFrame")!.Rect.Size.X;
    }

    [Theory]
    [InlineData(1440, 900, 1920 / 1080f)]
    [InlineData(960, 1080, 1080 / 1920f)]
    public void The_previewer_crops_a_photo_and_does_not_stretch_it(int width, int height, float ratio)
    {
        using GameTest game = StartWithPhotoBackground(width, height);
        Preview(game);
        SceneObject picture = EngineTest.Find("backgroundImage")!;
        Vector2 photo = picture.Rect.Size, window = picture.Parent!.Rect.Size;
        Assert.Equal(ratio, photo.X / photo.Y, 1e-3);
        Assert.Equal(1, Math.Min(photo.X / window.X, photo.Y / window.Y), 1e-3);
    }

    [Fact]
    public void Table_and_previewer_each_take_the_photo_for_the_windows_new_shape()
    {
        using GameTest game = StartWithPhotoBackground(1440, 900);
        Preview(game);
        game.Resize(960, 1080);
        Vector2 previewed = EngineTest.Find("backgroundImage")!.Get<Image>()!.Sprite!.Size;
        Texture table = GameLogic.gameInstance.playfield.background!.Object.Get<MeshRenderer>()!.Material!.Texture!;
        Assert.Equal((new Vector2(108, 192), 108, 192), (previewed, table.Width, table.Height));
    }

    [Fact]
    public void A_photo_card_back_has_round_corners_and_a_rim()
    {
        using GameTest game = GameFixture.StartAtTable("");
        Pick(game, Type.CardBack);
        game.Click("doneButton");
        WaitFor(game, static () => !KRTUIManager.instance.IsViewDisplayed());
        Assert.IsType<KRTCustomCardBackDefinition>(KRTGameLogic.instance!.CurrentCardBack);
        using Bitmap back = Bitmap.Decode(game.Files.Read("CustomBack.png"))!;
        Assert.Equal(0, back[1, 1].A);
        Assert.Equal(Color.White, back[204, 304]);
        Assert.InRange(back[8, 304].B, 0.9f, 0.95f);
    }

    [Theory]
    [InlineData(Type.Backgrounds, "acceptButton", "CustomBackground_por.jpg")]
    [InlineData(Type.CardBack, "doneButton", "CustomBack.png")]
    public void A_photo_that_cannot_be_saved_changes_nothing_and_says_so(Type use, string button, string file)
    {
        using GameTest game = GameFixture.StartAtTable("");
        GameManager.AsGM!.baseSettings.isDarkModeEnabled = true;
        game.Files.FailWritesTo = name => name == file;
        Pick(game, use);
        game.Click(button);
        WaitFor(game, () => game.Errors.Count > 0);
        game.ExpectError(file);
        game.Run(1);
        Assert.Contains("couldn’t be saved", EngineTest.Text("mainText"), StringComparison.Ordinal);
        game.Click("button1");
        game.Run(1);
        Assert.IsType<KRTCustomizePickerController>(KRTUIManager.instance.GetTopmostUI(), exactMatch: false);
        Assert.True(GameManager.AsGM.baseSettings.isDarkModeEnabled);
        Assert.DoesNotContain(game.Files.List(""), static name => name.StartsWith("CustomBack", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData(false, "doesn’t have access")]
    [InlineData(true, "A system setting closes")]
    public void A_system_that_stands_in_the_way_is_named(bool endsHiddenPrograms, string words)
    {
        using GameTest game = GameFixture.StartAtTable("");
        KRTUtil.device = new ClosedDevice(endsHiddenPrograms);
        KRTUIManager.instance.ShowThemesPickerMenu(Page.BasicCustomization, Type.CardBack)!.OnCustomImageButtonPressed();
        game.Run(1);
        Assert.Contains(words, EngineTest.Text("mainText"), StringComparison.Ordinal);
    }

    // The photo was cut for a display of 1920x1080.
    private static GameTest StartWithPhotoBackground(int width, int height)
    {
        GameTest game = GameFixture.StartAtTable("");
        using var wide = new Bitmap(192, 108);
        using var tall = new Bitmap(108, 192);
        game.Files.Write(KRTCustomBackgroundDefinition.GetLandscapeName(), wide.Encode(PictureFormat.Jpeg));
        game.Files.Write(KRTCustomBackgroundDefinition.GetPortraitName(), tall.Encode(PictureFormat.Jpeg));
        game.Resize(width, height);
        KRTGameLogic.instance.ChangeBackground(KRTGameLogic.instance.playCustomizationOptions!.GetCustomBackground()!);
        return game;
    }

    private static void Preview(GameTest game)
    {
        KRTGameLogic logic = KRTGameLogic.instance;
        KRTUIManager.instance.ShowCustomizePreviewer(
            KRTCustomizePreviewController.PreviewType.Background, logic.CurrentBackground, logic.CurrentCardFace, logic.CurrentCardBack);
        game.Run(1);
    }

    private void Pick(GameTest game, Type use)
    {
        game.Machine.Platform.NextPicture = _photo;
        KRTUIManager ui = KRTUIManager.instance;
        ui.ShowThemesPickerMenu(Page.BasicCustomization, use)!.OnCustomImageButtonPressed();
        WaitFor(game, () => ui.GetTopmostUI() is KRTCustomImagePreviewController or KRTCustomImageRepositionerController);
        game.Run(1);
    }

    // Photos are read by another thread, in real time.
    private static void WaitFor(GameTest game, Func<bool> condition) => game.RunUntil(
        () =>
        {
            Thread.Sleep(5);
            return condition();
        }, 60);

    private sealed class ClosedDevice(bool endsHiddenPrograms) : KRTDevice
    {
        public override bool EndsHiddenPrograms => endsHiddenPrograms;

        public override bool HasPermission(string permission) => false;
    }
}
