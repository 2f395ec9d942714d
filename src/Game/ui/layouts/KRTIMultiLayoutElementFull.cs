namespace KRT.UI;

/// <summary>A layout variant that knows how it is shown.</summary>
public interface KRTIMultiLayoutElementFull : KRTIMultiLayoutElement
{
    bool isCovering { get; }

    bool constrainToSafeArea { get; }

    Transform? GetPresentationTarget();

    KRTPresentationParams? GetPresentationParams();
}
