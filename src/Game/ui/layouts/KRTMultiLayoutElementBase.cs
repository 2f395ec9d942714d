namespace KRT.UI;

/// <summary>The base of a screen's layout variants, the "elements" classes: templates fill their fields.</summary>
public abstract class KRTMultiLayoutElementBase : Component, KRTIMultiLayoutElementFull
{
    /// <summary>What the show and dismiss tweens move.</summary>
    public Transform? presentationTarget;

    public KRTPresentationParams? presentationParams;

    /// <summary>While shown, it hides everything below it.</summary>
    public bool _isCovering;

    public bool _constrainToSafeArea;

    public virtual Transform? GetPresentationTarget() => presentationTarget;

    public virtual KRTPresentationParams? GetPresentationParams() => presentationParams;

    public virtual bool isCovering => _isCovering;

    public virtual bool constrainToSafeArea => _constrainToSafeArea;

    public virtual KRTLayout layoutType { get; set; } = new();
}
