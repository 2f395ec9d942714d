namespace KRT.UI;

/// <summary>A view that uses the UI manager's shared dimmer, if there is one.</summary>
public interface KRTIDimmableViewShared : KRTIDimmableView;
