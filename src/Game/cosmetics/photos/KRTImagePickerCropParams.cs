namespace KRT.Common;

/// <summary>What is to be cut out of a photo. Card backs use the upright one.</summary>
public sealed class KRTImagePickerCropParams(
    Texture previewImage, string sourceImagePath, KRTImagePickerCropTransformation portraitTransformation,
    KRTImagePickerCropTransformation landscapeTransformation)
{
    public KRTImagePickerCropParams(Texture previewImage, string sourceImagePath, KRTImagePickerCropTransformation transformation)
        : this(previewImage, sourceImagePath, transformation, transformation) { }

    public Texture previewImage { get; } = previewImage;

    public string sourceImagePath { get; } = sourceImagePath;

    public KRTImagePickerCropTransformation portraitTransformation { get; } = portraitTransformation;

    public KRTImagePickerCropTransformation landscapeTransformation { get; } = landscapeTransformation;
}
