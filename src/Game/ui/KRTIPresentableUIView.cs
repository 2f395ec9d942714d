namespace KRT.UI;

/// <summary>A view on the stack.</summary>
public interface KRTIPresentableUIView;
