using KRT.Common;

namespace KRT.UI;

/// <summary>An atlas of rendered lines of text. Each sprite is named by its text.</summary>
public sealed class KRTNativeTextAtlas : KRTAtlas
{
    public KRTNativeTextAtlas(string[] argStrings, Texture argTexture, KRTRect[] argRects) : base(argTexture)
    {
        for (int i = 0; i < argRects.Length; i++)
        {
            // Equal strings share one sprite.
            if (!ContainsSprite(argStrings[i]))
                Add(argStrings[i], argRects[i]);
        }
    }
}
