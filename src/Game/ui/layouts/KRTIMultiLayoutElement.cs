namespace KRT.UI;

/// <summary>One layout variant of a multi-layout view.</summary>
public interface KRTIMultiLayoutElement
{
    SceneObject Object { get; }

    /// <summary>The layout that this variant is for.</summary>
    KRTLayout layoutType { get; set; }
}
