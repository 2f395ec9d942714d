namespace KRT.UI;

/// <summary>A button with a label, and further graphics that follow its state in colours of their own.</summary>
public class KRTTextButton : Button
{
    /// <summary>A graphic with the colours it takes in each state of the button.</summary>
    public sealed class TransitionTarget
    {
        public Graphic graphic = null!;
        public StateColors colors = new();
    }

    [Unbound("Our buttons tint one graphic.")]
    public TransitionTarget[] additionalTransitionTargets = [];

    public Label label = null!;

    protected override void OnCreate()
    {
        base.OnCreate();
        foreach (TransitionTarget target in additionalTransitionTargets)
            Tints.Add(new Tint(target.graphic, target.colors));
    }
}
