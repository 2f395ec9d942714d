namespace KRT.UI;

/// <summary>A persistent view, such as the toolbar: never on the view stack, but hidden while a covering view is shown.</summary>
public interface KRTIPersistentUI : KRTIUIView;
