namespace KRT.UI;

/// <summary>Dims through the manager's one dimmer, when there is one.</summary>
public interface KRTIDimmableViewShared : KRTIDimmableView;
