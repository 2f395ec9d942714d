namespace KRT.UI;

/// <summary>Renders lines of text into one texture.</summary>
public interface KRTINativeTextRendererLogic
{
    /// <summary>Calls back exactly once.</summary>
    void RenderText(string[] argStrings, float argFontSize, float argMaxWidth, KRTNativeTextHandler.OnNativeTextRendered argOnRendered);
}
