namespace KRT.UI;

/// <summary>A text button: a label, and additional graphics that are tinted by the button's state, each with its own colors.</summary>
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
