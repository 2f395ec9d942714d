namespace KRT.UI;

/// <summary>Furniture that is never on the stack but hides below covering views.</summary>
public interface KRTIPersistentUI : KRTIUIView;
