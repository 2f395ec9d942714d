using KRT.Extensions;

namespace KRT.UI;

/// <summary>Shows or hides a panel by sliding one of its points to a point of another rectangle.</summary>
public class KRTToggleableContainer : Component
{
    public enum ContainerType { RootCanvas, Parent, RectTransform }

    public enum ConstraintType { Unconstrained, Horizontal, Vertical }

    /// <summary>Where the panel lies when it is shown, or when it is hidden.</summary>
    public sealed class ContainerConfig
    {
        public ContainerType targetContainer = ContainerType.Parent;
        public PivotPreset localPivot = PivotPreset.MiddleCenter;
        public PivotPreset targetPivot = PivotPreset.MiddleCenter;
        public ConstraintType constraint;
        public RectTransform? targetRectTransform;
    }

    public ContainerConfig showParameters = new();
    public ContainerConfig hideParameters = new();
    public float toggleAnimationDuration = 0.25f;
    public CanvasGroup? fadeCanvasGroup;
}
