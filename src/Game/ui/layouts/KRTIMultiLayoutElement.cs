namespace KRT.UI;

/// <summary>A layout variant of a screen.</summary>
public interface KRTIMultiLayoutElement
{
    SceneObject Object { get; }

    /// <summary>The kind of screen this variant is for.</summary>
    KRTLayout layoutType { get; set; }
}
