using KRT.Common;

namespace KRT.UI;

/// <summary>Lines of text in one texture, each found by its own text.</summary>
public sealed class KRTNativeTextAtlas : KRTAtlas
{
    public KRTNativeTextAtlas(string[] argStrings, Texture argTexture, KRTRect[] argRects) : base(argTexture)
    {
        for (int i = 0; i < argRects.Length; i++)
        {
            // Equal names share one picture.
            if (!ContainsSprite(argStrings[i]))
                Add(argStrings[i], argRects[i]);
        }
    }
}
