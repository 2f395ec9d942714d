using KRT.Common;

namespace KRT.UI;

/// <summary>
/// Shows one name from a <see cref="KRTNativeTextAtlas"/>, scaled to this element's height, or smaller if it is too wide.
/// </summary>
public class KRTNameImage : Component
{
    private Vector2 _fittedInto;

    public Image image = null!;

    /// <param name="argTexture">The atlas's texture.</param>
    /// <param name="argRect">The name's UV rectangle in the texture.</param>
    public void SetImageData(Texture argTexture, Rect argRect)
    {
        (int width, int height) = (argTexture.Width, argTexture.Height);
        var pixels = new Rect(argRect.X * width, argRect.Y * height, argRect.Width * width, argRect.Height * height);
        image.Sprite = new Sprite(argTexture, pixels);
        Object.Active = true;
        Fit();
    }

    public void Show(KRTAtlasSprite argName) => SetImageData(argName.atlas.atlasTexture!, argName.spriteRect);

    /// <summary>Also releases the texture, so that its atlas can be disposed.</summary>
    public void Hide()
    {
        image.Sprite = null;
        Object.Active = false;
    }

    // The available width shrinks when a number beside the name grows.
    protected override void OnLateFrame()
    {
        if (Rect.Area.Size != _fittedInto)
            Fit();
    }

    private void Fit()
    {
        _fittedInto = Rect.Area.Size;
        if (image.Sprite is { Size: var size })
            image.Rect.SetSize(size * Math.Max(0, Math.Min(_fittedInto.X / size.X, _fittedInto.Y / size.Y)));
    }
}
