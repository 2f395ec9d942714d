using KRT.Common;
using KRT.UI;
using Page = KRT.UI.KRTCustomizePickerController.CustomizationPage;
using Transformation = KRT.Common.KRTImagePickerCropTransformation;
using Type = KRT.UI.KRTCustomizePickerController.CustomizationType;

namespace Wendrel.Tests.Cosmetics;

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

        using Bitmap turned = (Transformation.DEFAULT_TRANSFORMATION with { rotation = 90 }).Cut(photo, 40, 40);
        Assert.True(turned[30, 30].R > 0.9f && turned[10, 30].R < 0.1f);
        using Bitmap moved = (Transformation.DEFAULT_TRANSFORMATION with { offset = new Vector2(-0.5f, 0) }).Cut(photo, 40, 40);
        Assert.True(moved[30, 30].R > 0.9f && moved[10, 30].R < 0.1f);
    }

    [Theory]
    [InlineData(PickFailure.Cancelled, null)]
    [InlineData(PickFailure.NoDialog, "didn’t open")]
    [InlineData(PickFailure.Unreadable, "isn’t a picture")]
    public void A_pick_that_fails_says_why_unless_it_was_cancelled(PickFailure failure, string? words)
    {
        using GameTest game = TableButtonsTests.StartAtTable("");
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
        using GameTest game = TableButtonsTests.StartAtTable("");
        game.Machine.Platform.NextPicture = _photo;
        KRTUIManager ui = KRTUIManager.instance;
        ui.ShowThemesPickerMenu(Page.BasicCustomization, Type.Backgrounds)!.OnCustomImageButtonPressed();
        WaitFor(game, () => ui.GetTopmostUI() is KRTCustomImagePreviewController);
        game.Run(1);
        game.Click("acceptButton");
        WaitFor(game, () => !ui.IsViewDisplayed());
        Assert.IsType<KRTCustomBackgroundDefinition>(KRTGameLogic.instance!.CurrentBackground);
        game.Run(1);
        Assert.False(File.Exists(_photo));
        game.Close();

        using var next = GameTest.Start("", game);
        next.RunUntil(static () => GameManager.AsGM is { isInitialized: true });
        Assert.IsType<KRTCustomBackgroundDefinition>(KRTGameLogic.instance!.CurrentBackground);
    }

    // Pictures are read by another thread, in real time.
    private static void WaitFor(GameTest game, Func<bool> condition) => game.RunUntil(
        () =>
        {
            Thread.Sleep(5);
            return condition();
        }, 60);
}
