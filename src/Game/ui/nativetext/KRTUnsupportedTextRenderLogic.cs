namespace KRT.UI;

/// <summary>For systems that cannot render text into a texture: every request fails at once.</summary>
public sealed class KRTUnsupportedTextRenderLogic : KRTINativeTextRendererLogic
{
    public void RenderText(
        string[] argStrings, float argFontSize, float argMaxWidth, KRTNativeTextHandler.OnNativeTextRendered argOnRendered) =>
        argOnRendered(null, []);
}
