namespace KRT.UI;

/// <summary>
/// Renders user-entered names, in any script, into a texture atlas. Each request gets exactly one callback, with its own names.
/// </summary>
public static class KRTNativeTextHandler
{
    /// <summary>A null texture means failure. There is one UV rectangle per string, in the same order.</summary>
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
