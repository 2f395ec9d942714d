namespace KRT.UI;

/// <summary>The size of a bin and where everything lies in it, in the order given. A size of 0 means that it did not fit.</summary>
public readonly record struct KRTTexturePackerResults(int width, int height, KRTRect[] packedRects)
{
    public KRTRect this[int index]
    {
        get => packedRects[index];
        set => packedRects[index] = value;
    }

    /// <summary>Turns pixels into fractions of the bin.</summary>
    public void NormalizePackedRects()
    {
        for (int i = 0; i < packedRects.Length; i++)
        {
            KRTRect r = packedRects[i];
            packedRects[i] = new KRTRect(r.x / width, r.y / height, r.width / width, r.height / height);
        }
    }
}
