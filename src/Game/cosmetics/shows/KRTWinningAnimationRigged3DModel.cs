using KRT.Extensions;

namespace KRT.Common;

/// <summary>A winning animation that hides the table's cards and plays a rigged model made of cards.</summary>
public sealed class KRTWinningAnimationRigged3DModel : KRTWinningAnimationBase
{
    private const float LONGEST = 9, UNITS = 10;

    private readonly KRTWinningAnimationRig rig;
    private readonly Clip animationToPlay;
    private readonly float animationDuration, modelYRotation;

    /// <param name="animationToPlay">The clip that animates the model's joints; it loops.</param>
    /// <param name="loopTime">The total duration in seconds; 0 uses the clip's length.</param>
    /// <param name="modelYRotation">In degrees.</param>
    public KRTWinningAnimationRigged3DModel(
        KRTDeck deck, KRTWinningAnimationRig rig, Clip animationToPlay, Rect playfieldRect, Rect screenRect, Rect cardRect,
        float loopTime, float modelYRotation)
        : base(deck, playfieldRect, screenRect, cardRect)
    {
        (this.rig, this.animationToPlay, this.modelYRotation) = (rig, animationToPlay, modelYRotation);
        animationDuration = loopTime > 0 ? loopTime : MathF.Min(animationToPlay.Length, LONGEST);
    }

    /// <summary>Null unless the animation is running.</summary>
    public KRTWinningAnimationRigged3DModelController? controller { get; private set; }

    public override void StartSequence(Action? onCompleted)
    {
        if (isRunning)
            return;
        base.StartSequence(onCompleted);
        isRunning = true;
        SetAllCardsVisibility(visible: false, shadowVisible: false);
        StartAnimationTimer(animationDuration + 1);
        controller = new SceneObject("RiggedModel", deck.Object.Parent).Add<KRTWinningAnimationRigged3DModelController>();
        controller.Transform.LocalScale = new Vector3(screenRect.SmallerDimension() / UNITS);
        controller.InitializeCardModel(rig, screenRect);
        controller.RotateAroundY(modelYRotation);
        // The model must also slide out of sight on a wide screen.
        controller.outroSlideDistance = MathF.Max(
            controller.outroSlideDistance, screenRect.Width / screenRect.SmallerDimension() * UNITS * 0.8f);
        if (centerOnRectParameters)
            controller.PositionAndScaleToFitRects(screenRect, playfieldRect);
        controller.PlayAnimation(animationToPlay, animationDuration, () => CancelSequence(performCallback: true, immediate: true));
    }

    public override void CancelSequence(bool performCallback, bool immediate)
    {
        if (!immediate && controller is not null)
            controller.PlayOutro(0, () => Cleanup(performCallback));
        else
            Cleanup(performCallback);
    }

    // The outro's callback may still arrive after the model was destroyed.
    public override void Cleanup(bool performCallback)
    {
        if (!isRunning)
            return;
        base.Cleanup(performCallback);
        controller?.Object.Destroy();
        controller = null;
    }

    public override float GetDuration() => animationDuration;

    public override float GetCancelDuration() => controller?.GetOutroTime() ?? 0.5f;
}
