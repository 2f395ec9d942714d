using KRT.Extensions;

namespace KRT.Common;

/// <summary>The cards of the table go, and a figure made of cards comes on.</summary>
public sealed class KRTWinningAnimationRigged3DModel : KRTWinningAnimationBase
{
    private const float LONGEST = 9, UNITS = 10;

    private readonly KRTWinningAnimationRig rig;
    private readonly Clip animationToPlay;
    private readonly float animationDuration, modelYRotation;

    /// <param name="animationToPlay">Moves the figure's joints, again and again.</param>
    /// <param name="loopTime">Of the whole show, in seconds; 0 for as long as the clip.</param>
    /// <param name="modelYRotation">Degrees.</param>
    public KRTWinningAnimationRigged3DModel(
        KRTDeck deck, KRTWinningAnimationRig rig, Clip animationToPlay, Rect playfieldRect, Rect screenRect, Rect cardRect, float loopTime, float modelYRotation)
        : base(deck, playfieldRect, screenRect, cardRect)
    {
        (this.rig, this.animationToPlay, this.modelYRotation) = (rig, animationToPlay, modelYRotation);
        animationDuration = loopTime > 0 ? loopTime : MathF.Min(animationToPlay.Length, LONGEST);
    }

    /// <summary>None unless the show runs.</summary>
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
        // Out of sight on a wide screen too.
        controller.outroSlideDistance = MathF.Max(controller.outroSlideDistance, screenRect.Width / screenRect.SmallerDimension() * UNITS * 0.8f);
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

    // A figure that is gone may still hear that its way out has ended.
    public override void Cleanup(bool performCallback)
    {
        if (!isRunning)
            return;
        base.Cleanup(performCallback);
        controller?.Object.Destroy();
        controller = null;
    }

    public override float GetDuration() => animationDuration;

    public override float GetCancelDuration() => controller?.outroTime ?? 0.5f;
}
