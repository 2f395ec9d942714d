namespace KRT.Common;

/// <summary>The parameters for cropping a photo. Card backs use the portrait transformation.</summary>
public sealed class KRTImagePickerCropParams(
    KRTImagePickerResults photo, KRTImagePickerCropTransformation portraitTransformation,
    KRTImagePickerCropTransformation landscapeTransformation)
{
    public KRTImagePickerCropParams(KRTImagePickerResults photo, KRTImagePickerCropTransformation transformation)
        : this(photo, transformation, transformation) { }

    public Texture previewImage => photo.previewTexture;

    public string sourceImagePath => photo.pickedFile;

    /// <summary>The size of the landscape background in pixels; the portrait one swaps width and height.</summary>
    public Vector2 screenSize => photo.screenSize;

    public KRTImagePickerCropTransformation portraitTransformation { get; } = portraitTransformation;

    public KRTImagePickerCropTransformation landscapeTransformation { get; } = landscapeTransformation;
}
