namespace KRT.UI;

/// <summary>Paints lines of text into one texture.</summary>
public interface KRTINativeTextRendererLogic
{
    /// <summary>Answers once.</summary>
    void RenderText(string[] argStrings, float argFontSize, float argMaxWidth, KRTNativeTextHandler.OnNativeTextRendered argOnRendered);
}
