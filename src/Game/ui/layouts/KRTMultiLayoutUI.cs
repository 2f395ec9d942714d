namespace KRT.UI;

/// <summary>The base of a screen's controller: it owns one variant per kind of screen and shows the one that matches.</summary>
public abstract class KRTMultiLayoutUI<T> : Component where T : class, KRTIMultiLayoutElement
{
    /// <summary>The variants of the screen's template, in the order written.</summary>
    public List<Template> layoutTemplates = [];

    /// <summary>The variant that is shown.</summary>
    public virtual T? currentlyDisplayedElement { get; protected set; }
}
