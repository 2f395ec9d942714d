namespace KRT.Common;

/// <summary>Crops a photo into the image files of a background or a card back. Can run on any thread.</summary>
internal static class PhotoCutter
{
    private const int CUSTOM_CARD_BACK_WIDTH = 102, CUSTOM_CARD_BACK_HEIGHT = 152, JPEG_QUALITY = 100;

    // In a large window a card has several times as many pixels as the base size.
    private const int CARD_BACK_SHARPNESS = 4;

    public static PhotoWriter.Picture[] CropCustomBackgroundEngine(KRTImagePickerCropParams crop)
    {
        int longSide = (int)crop.screenSize.X, shortSide = (int)crop.screenSize.Y;
        using Bitmap photo = Decode(File.ReadAllBytes(crop.sourceImagePath));
        using Bitmap wide = CreateCustomImage(photo, crop.landscapeTransformation, longSide, shortSide);
        using Bitmap tall = CreateCustomImage(photo, crop.portraitTransformation, shortSide, longSide);
        return
        [
            new(KRTCustomBackgroundDefinition.GetLandscapeName(), wide.Encode(PictureFormat.Jpeg, JPEG_QUALITY)),
            new(KRTCustomBackgroundDefinition.GetLandscapeThumbnailName(), CreatePreviewThumbnail(wide)),
            new(KRTCustomBackgroundDefinition.GetPortraitName(), tall.Encode(PictureFormat.Jpeg, JPEG_QUALITY)),
            new(KRTCustomBackgroundDefinition.GetPortraitThumbnailName(), CreatePreviewThumbnail(tall)),
        ];
    }

    /// <param name="outlineDrawing">The mask: opaque inside the card.</param>
    /// <param name="rimDrawing">Drawn over the photo, so that the cards of a stack can be told apart.</param>
    public static PhotoWriter.Picture[] CropCustomCardBackEngine(KRTImagePickerCropParams crop, byte[] outlineDrawing, byte[] rimDrawing)
    {
        const int WIDTH = CUSTOM_CARD_BACK_WIDTH * CARD_BACK_SHARPNESS, HEIGHT = CUSTOM_CARD_BACK_HEIGHT * CARD_BACK_SHARPNESS;
        using Bitmap photo = Decode(File.ReadAllBytes(crop.sourceImagePath));
        using Bitmap outline = Decode(outlineDrawing, HEIGHT), rim = Decode(rimDrawing, HEIGHT);
        using Bitmap back = CreateCustomImage(photo, crop.portraitTransformation, WIDTH, HEIGHT);
        back.Mask(outline);
        back.Draw(rim, Matrix3x2.CreateScale(WIDTH / (float)rim.Width, 1));
        return [new(KRTCustomCardBackDefinition.GetCustomCardBackFilePath(), back.Encode(PictureFormat.Png))];
    }

    /// <summary>Crops the photo to a bitmap of this size.</summary>
    public static Bitmap CreateCustomImage(Bitmap photo, KRTImagePickerCropTransformation crop, int width, int height)
    {
        var area = new Vector2(width, height);
        Vector2 size = crop.SizeIn(area);
        var picture = new Bitmap(width, height);
        picture.Clear(Color.Black);
        picture.Draw(
            photo,
            Matrix3x2.CreateTranslation(-photo.Width / 2f, -photo.Height / 2f) *
            Matrix3x2.CreateScale(size.X / photo.Width, size.Y / photo.Height) *
            Matrix3x2.CreateRotation(-crop.rotation * MathF.PI / 180) *
            Matrix3x2.CreateTranslation(crop.MiddleIn(area) + area / 2));
        return picture;
    }

    private static Bitmap Decode(byte[] file, int height = 0) =>
        Bitmap.Decode(file, height) ?? throw new InvalidDataException("The photo can't be read.");

    /// <summary>Encodes the central square of the bitmap as a thumbnail.</summary>
    private static byte[] CreatePreviewThumbnail(Bitmap picture)
    {
        const int SIZE = KRTBackgroundDefinition.PREVIEW_THUMBNAIL_WIDTH;
        KRTImagePickerCropTransformation middle =
            KRTImagePickerHandler.GetBestFitCropTransformation(new Vector2(SIZE), new Vector2(picture.Width, picture.Height));
        using Bitmap small = CreateCustomImage(picture, middle, SIZE, SIZE);
        return small.Encode(PictureFormat.Jpeg, JPEG_QUALITY);
    }
}
