namespace KRT.UI;

/// <summary>The bin's size and the packed rectangles, in input order. A size of 0 means that they did not fit.</summary>
public readonly record struct KRTTexturePackerResults(int width, int height, KRTRect[] packedRects)
{
    public KRTRect this[int index]
    {
        get => packedRects[index];
        set => packedRects[index] = value;
    }

    /// <summary>Converts the rectangles from pixels to fractions of the bin.</summary>
    public void NormalizePackedRects()
    {
        for (int i = 0; i < packedRects.Length; i++)
        {
            KRTRect r = packedRects[i];
            packedRects[i] = new KRTRect(r.x / width, r.y / height, r.width / width, r.height / height);
        }
    }
}
