namespace KRT.Common;

/// <summary>A photo that was picked.</summary>
/// <param name="pickedFile">Our own copy of it, which may be deleted.</param>
public sealed record KRTImagePickerResults(string pickedFile, Texture previewTexture);
