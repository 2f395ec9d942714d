namespace KRT.UI;

/// <summary>
/// Turns names that people typed, in whatever script, into pictures. Each request is answered once, with its own names.
/// </summary>
public static class KRTNativeTextHandler
{
    /// <summary>No texture means that it failed. The places are fractions of it, one per text in their order.</summary>
    public delegate void OnNativeTextRendered(Texture? argTexture, KRTRect[] argRects);

    public delegate void OnNativeTextAtlasCreated(KRTNativeTextAtlas? argAtlas);

    private static readonly Static<KRTINativeTextRendererLogic> _logic = new(static () => new KRTTextRendererLogic());

    public static KRTINativeTextRendererLogic logic { get => _logic.Value!; set => _logic.Value = value; }

    public static void RenderTextToAtlas(
        IReadOnlyList<string>? argStrings, float argFontSize, float argMaxWidth, OnNativeTextAtlasCreated? argOnComplete)
    {
        if (argStrings is not { Count: > 0 })
        {
            argOnComplete?.Invoke(null);
            return;
        }
        string[] strings = [.. argStrings];
        logic.RenderText(strings, argFontSize, argMaxWidth, (texture, rects) =>
            argOnComplete?.Invoke(texture is null ? null : new KRTNativeTextAtlas(strings, texture, rects)));
    }
}
