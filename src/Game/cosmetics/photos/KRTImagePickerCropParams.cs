namespace KRT.Common;

/// <summary>What is to be cut out of a photo. Card backs use the portrait transformation.</summary>
public sealed class KRTImagePickerCropParams(
    KRTImagePickerResults photo, KRTImagePickerCropTransformation portraitTransformation,
    KRTImagePickerCropTransformation landscapeTransformation)
{
    public KRTImagePickerCropParams(KRTImagePickerResults photo, KRTImagePickerCropTransformation transformation)
        : this(photo, transformation, transformation) { }

    public Texture previewImage => photo.previewTexture;

    public string sourceImagePath => photo.pickedFile;

    /// <summary>Pixels of the landscape background; the portrait one has them the other way round.</summary>
    public Vector2 screenSize => photo.screenSize;

    public KRTImagePickerCropTransformation portraitTransformation { get; } = portraitTransformation;

    public KRTImagePickerCropTransformation landscapeTransformation { get; } = landscapeTransformation;
}
