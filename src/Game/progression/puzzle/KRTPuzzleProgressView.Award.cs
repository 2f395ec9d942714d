/*
 * Plays the sequence after a win as tweens that are scheduled up front, with delays counted from
 * the same moment. Both start methods call Begin, which stores the result, has
 * UpdateStateForAnimations draw the puzzle and enters INTRO. The callback of the last flash, or of
 * the slide-in when no piece is shown, then starts the outro. Tweens go through StartAwardTweener,
 * so that CancelCurrentAwardTweeners can end them early and let their callbacks move the sequence
 * on. OnAwardAnimationComplete ends it and lets go of the stored result.
 */
using KRT.Animations;
using KRT.Audio;
using KRT.Timer;

namespace KRT.Common;

// The award animation: a new piece pops in, the puzzle slides in behind it, and the piece lands in its place.
public partial class KRTPuzzleProgressView
{
    /// <summary>
    /// The stage of the award animation: pieces arriving, the incomplete puzzle sliding out, or the completed puzzle on display.
    /// </summary>
    public enum AwardAnimStage { NOT_RUNNING, INTRO, OUTRO_INCOMPLETE, OUTRO_COMPLETE }

    /// <summary>
    /// Keeps the red, green and blue of white, so a tween between this and white changes only the
    /// alpha.
    /// </summary>
    private static readonly Color INVISIBLE = Color.White.WithAlpha(0);

    /// <summary>
    /// Holds each tween from its start until its cleanup, or until a cancel or the completed stage
    /// empties the list.
    /// </summary>
    private readonly List<KRTTweenerBase> awardTweenersStarted = [];
    private KRTPuzzleUpdateResult? puzzleUpdateResult;
    /// <summary>
    /// Taken out of the puzzle by UpdateStateForAnimations so that they can move alone. The bonus
    /// piece is null when the win earned only one.
    /// </summary>
    private KRTPuzzlePiece? newPieceObject, newBonusPieceObject;
    private AwardAnimStage awardAnimStage;
    private Action? awardAnimOnCompleteAction;
    private DateTime timeOfIntroAdvance;

    // Each string is "duration delay easing".
    public KRTTweenerParams animPiecePopInParams = KRTTweenerParams.Parse("0.45 0.1 BackOut");
    /// <summary>
    /// The delay counts from the end of the pop-in: with these values the slide begins at 0.1 +
    /// 0.45 + 0.5 = 1.05 seconds and ends at 1.65.
    /// </summary>
    public KRTTweenerParams animPuzzleSlideInParams = KRTTweenerParams.Parse("0.6 0.5 CubeOut");
    /// <summary>
    /// For the first piece the delay counts from the end of the slide-in, so it flies from 1.85 to
    /// 2.45 seconds and then flashes until 2.85.
    /// </summary>
    public KRTTweenerParams animPieceLandingParams = KRTTweenerParams.Parse("0.6 0.2 CubeInOut");
    public KRTTweenerParams animPieceFlashParams = KRTTweenerParams.Parse("0.4 0 CubeOut");
    /// <summary>
    /// This delay and the next three count from the start of StartPuzzleCompleteAnimations: the
    /// bevels fade from 0.3 to 1.1 seconds, the image lightens from 0.7 to 1.1 and darkens until
    /// 1.8, and the buttons come at 1.4.
    /// </summary>
    public KRTTweenerParams animPuzzleFadeOutBevelsParams = KRTTweenerParams.Parse("0.8 0.3");
    public KRTTweenerParams animPuzzleLightenParams = KRTTweenerParams.Parse("0.4 0.7");
    public KRTTweenerParams animPuzzleDarkenParams = KRTTweenerParams.Parse("0.7 1.1");
    public KRTTweenerParams animShowButtonsParams = KRTTweenerParams.Parse("0.3 1.4");
    /// <summary>
    /// The delay applies after the last flash; a slide started by a button skips it.
    /// </summary>
    public KRTTweenerParams animPuzzleSlideOutParams = KRTTweenerParams.Parse("0.4 0.7 CubeIn");

    public float piecePopInStartScale = 0.2f;

    /// <summary>The size to which a new piece pops in, including the room for its knobs, in sixths of the puzzle's height.</summary>
    public float piecePopInEndScale = 3;

    /// <summary>How far below its position the puzzle starts sliding in, as a fraction of its height.</summary>
    public float puzzleSlideOffsetRatio = 0.3f;

    /// <summary>How far the completed puzzle fades to white when it lights up, from 0 to 1.</summary>
    public float puzzleLightenAmount = 1;

    /// <summary>
    /// Also false when no result is stored, as after OnAwardAnimationComplete.
    /// </summary>
    private bool IsComplete => puzzleUpdateResult?.puzzleProgress?.IsCompleted() == true;

    /// <summary>
    /// Computed on each use, so a slide started after a resize follows the new height. A height of
    /// 600 gives -180.
    /// </summary>
    private Vector3 SlideOffset => new(0, -puzzleHeight * puzzleSlideOffsetRatio, 0);

    public bool IsAwardAnimationOccurring() => awardAnimStage != AwardAnimStage.NOT_RUNNING;

    /// <summary>
    /// Adds up to 0.55 + 1.1 + 0.8 + 0.4 + 1.1 = 3.95 seconds, the length of a win with one piece
    /// that leaves the puzzle incomplete. A bonus piece and the display of a completed puzzle are
    /// not counted.
    /// </summary>
    public float GetPuzzleAwardAnimationDuration() => new[]
    {
        animPiecePopInParams, animPuzzleSlideInParams, animPieceLandingParams, animPieceFlashParams, animPuzzleSlideOutParams,
    }.Sum(static step => step.delay + step.duration);

    /// <summary>Animates the pieces that a win earned. The callback runs once, when the puzzle has slid out again.</summary>
    public void StartPieceAwardAnimationSequence(KRTPuzzleUpdateResult result, Action? onCompleted)
    {
        Begin(result, onCompleted, detachNewPiece: true);
        UpdateAwardText(forPuzzleComplete: false, hasSecondPiece: result.bonusPieceAdded);
        KRTTweenerParams pop = animPiecePopInParams, slide = animPuzzleSlideInParams;
        float slideAt = pop.duration + pop.delay + slide.delay;
        StartAwardTweener(KRTScaleTweener.GetPooledTween(
            default, Vector3.One, awardText.Transform, argTweenInWorldSpace: false, pop.duration, pop.delay, pop.easing),
            () => awardText.Object.Active = true);
        SlideIn(slideAt, null, null);
        // Shrinks the text in half the time of the slide, from 1.05 to 1.35 seconds, so that it is
        // gone before the piece flies.
        StartAwardTweener(KRTScaleTweener.GetPooledTween(
            Vector3.One, default, awardText.Transform, argTweenInWorldSpace: false, slide.duration / 2, slideAt, argOnComplete: () =>
                awardText.Object.Active = false));
        // Only the last piece may start the final stage, so the first gets no callback when a
        // bonus piece follows. The returned end, 2.85 seconds, is then the bonus piece's start.
        float end = ShowPiece(newPieceObject!, 0, slideAt + slide.duration, result.bonusPieceAdded ? null : StartFinalStageOfAnimations);
        if (result.bonusPieceAdded)
            AwardSecondBonusPiece(end);
    }

    /// <summary>Animates the bonus piece after the first one.</summary>
    public void AwardSecondBonusPiece(float startDelay) => ShowPiece(
        newBonusPieceObject!, startDelay, startDelay + animPiecePopInParams.delay + animPuzzleSlideInParams.duration,
        StartFinalStageOfAnimations);

    /// <summary>Shows a puzzle that was completed all at once, without animating a piece.</summary>
    public void StartPuzzleAwardWithoutPieceAnimationSequence(KRTPuzzleUpdateResult result, Action? onCompleted)
    {
        // With nothing detached, the rendered texture holds all the pieces. The puzzle must be
        // complete, because the full image that the final stage shows is built only then.
        Begin(result, onCompleted, detachNewPiece: false);
        SlideIn(animPuzzleSlideInParams.delay, ShowPuzzleUIView, () =>
        {
            awardAnimStage = AwardAnimStage.OUTRO_COMPLETE;
            StartPuzzleCompleteAnimations();
        });
    }

    /// <summary>A tap skips to the next stage; a screen size change redraws the puzzle.</summary>
    public void AdvanceAnimation(bool isScreenSizeChange)
    {
        // The player's first piece cannot be skipped.
        if (!isScreenSizeChange && KRTPuzzleManager.instance.GetNumPiecesEarned() <= 1)
            return;
        // A tap during OUTRO_COMPLETE matches no case: the player leaves that stage through the
        // buttons.
        switch (awardAnimStage)
        {
            case AwardAnimStage.INTRO:
                // The skip can come before the slide-in has begun, while the container is still
                // hidden.
                puzzleContainer.Object.Active = true;
                // Must come before the cancel, whose callbacks can lead to ShowCompleteInfo, which
                // shows the buttons of this view.
                ShowPuzzleUIView();
                // The callback of the last flash or slide-in runs here, so the stage is an outro
                // after this call.
                CancelCurrentAwardTweeners();
                // Nothing is detached this time, so the new pieces become part of the texture.
                Redraw();
                if (IsComplete)
                    StartPuzzleCompleteParticles();
                timeOfIntroAdvance = KRTDateTime.Now;
                break;
            // A resize within a quarter of a second after a skip only redraws. A later one
            // dismisses the puzzle, as a tap does.
            case AwardAnimStage.OUTRO_INCOMPLETE when isScreenSizeChange && (KRTDateTime.Now - timeOfIntroAdvance).TotalSeconds <= 0.25:
                Redraw();
                break;
            case AwardAnimStage.OUTRO_INCOMPLETE:
                DismissPuzzleUIView();
                // Runs the callback of the slide-out, which calls OnAwardAnimationComplete, so the
                // sequence ends here without waiting for the slide.
                CancelCurrentAwardTweeners();
                break;
            case AwardAnimStage.OUTRO_COMPLETE when isScreenSizeChange && !_hasSlidOut:
                Redraw();
                // The redraw leaves the complete image hidden, so it has to be shown again.
                ShowCompleteImage();
                PlayParticleSystem(puzzleCompleteLoopParticleSystem, default, LOOP_PREWARM_SECONDS);
                break;
        }
    }

    /// <summary>Stops the running tweens and timers. The tweens' callbacks still run, and a pending completion info is shown.</summary>
    public void CancelCurrentAwardTweeners()
    {
        // Works on a copy, because the callbacks can start tweens of the next stage. Those enter
        // the emptied list and are not cancelled with the old ones.
        KRTTweenerBase[] tweeners = [.. awardTweenersStarted];
        awardTweenersStarted.Clear();
        foreach (KRTTweenerBase tweener in tweeners)
        {
            if (!tweener.tweenCompleted)
                tweener.Remove(argTweenValueToEnd: false);
        }
        // Read after the loop, because a callback there may have just started this timer. Skipping
        // the intro of a completed puzzle therefore shows the buttons at once instead of after 1.4
        // seconds.
        KRTCountdownTimer? info = showCompleteInfoTimer;
        showCompleteInfoTimer = null;
        if (info is not null)
        {
            info.Stop();
            ShowCompleteInfo();
        }
        restartLoopParticlesTimer?.Stop();
        restartLoopParticlesTimer = null;
    }

    public void OnAwardAnimationComplete()
    {
        if (!IsAwardAnimationOccurring())
            return;
        KRTGameManagerBase.instance.RemoveFrameRateLimiterBlocker(IsAwardAnimationOccurring);
        PerformCleanup(argIsResizeOnly: false);
        puzzleUpdateResult = null;
        // Cleared before the call, so that a callback which starts another award does not have its
        // new action wiped.
        Action? completed = awardAnimOnCompleteAction;
        awardAnimOnCompleteAction = null;
        completed?.Invoke();
    }

    private void Begin(KRTPuzzleUpdateResult result, Action? onCompleted, bool detachNewPiece)
    {
        // Stored first, because UpdateStateForAnimations and IsComplete read it.
        puzzleUpdateResult = result;
        awardAnimOnCompleteAction = onCompleted;
        KRTGameManagerBase.instance.AddFrameRateLimiterBlocker(IsAwardAnimationOccurring);
        UpdateStateForAnimations(argDetachNewPiece: detachNewPiece, argIsResizeOnly: false);
        Object.Index = int.MaxValue;
        // Stays hidden until SlideIn begins; otherwise the puzzle would stand in its final place
        // during the delay.
        puzzleContainer.Object.Active = false;
        awardAnimStage = AwardAnimStage.INTRO;
    }

    /// <summary>Renders the existing pieces into one texture, so that they fade and slide together.</summary>
    public void UpdateStateForAnimations(bool argDetachNewPiece, bool argIsResizeOnly)
    {
        KRTPuzzleUpdateResult result = puzzleUpdateResult!;
        UpdateWithPuzzleProgress(result.puzzleProgress!, argIsResizeOnly);
        if (argDetachNewPiece)
        {
            // Must come before the rendering below, so that the texture has gaps where the new
            // pieces will land.
            newPieceObject = Detach(result.pieceAddedIndex);
            newBonusPieceObject = result.bonusPieceAdded ? Detach(result.bonusPieceIndex) : null;
        }
        // The border is left out of the texture because it fades through its own material.
        borderSceneObject!.Active = false;
        renderedIncompletePuzzleTexture?.Dispose();
        // Converts the height to pixels: 400 units at a canvas scale of 1.5 give 600.
        renderedIncompletePuzzleTexture = CreateTextureOfCurrView((int)MathF.Round(puzzleHeight * KRTCoordinatesUtil.CanvasScale));
        borderSceneObject.Active = true;
        // The texture now shows these pieces, so their meshes would be drawn twice.
        foreach (KRTPuzzlePiece piece in currPieces.Values)
            piece.Object.Destroy();
        currPieces.Clear();
        renderedIncompletePuzzleMaterial.Texture = renderedIncompletePuzzleTexture;
        backgroundObject!.Get<MeshRenderer>()!.Material = renderedIncompletePuzzleMaterial;
        if (!IsComplete)
            return;
        renderedCompletePuzzleMaterial.Texture = currPuzzleImage?.asset;
        completeBackgroundObject = AddBackground("Puzzle_Background_Complete", renderedCompletePuzzleMaterial, CroppedPart);
        // Alpha-blending white over the texture gives the same result as a screen blend with that much white.
        AddBackground("Puzzle_Lighten", lightenMaterial, KRTUtil.DEFAULT_UV_RECT).SetParent(completeBackgroundObject, keepWorld: true);
        // Puts the image behind the texture of the pieces, which reveals it by fading out.
        completeBackgroundObject.Index = 0;
        completeBackgroundObject.Active = false;

        KRTPuzzlePiece? Detach(int index)
        {
            if (GetPuzzlePieceObjectFromPieceIndex(index) is not { } piece)
                return null;
            // Keeps the piece from being destroyed with the others after the rendering.
            currPieces.Remove(index);
            // Takes the piece out of the sliding container. Keeping its world position lets
            // ShowPiece read the landing place from LocalPosition.
            piece.Object.SetParent(Object, keepWorld: true);
            piece.Object.Active = false;
            return piece;
        }
    }

    private void Redraw() => UpdateStateForAnimations(argDetachNewPiece: false, argIsResizeOnly: true);

    private void SlideIn(float delay, Action? onBegan, KRTTweenerBase.OnTweenCompletedCallback? onCompleted)
    {
        KRTTweenerParams slide = animPuzzleSlideInParams;
        StartAwardTweener(KRTPositionTweener.GetPooledTween(
            SlideOffset, default, puzzleContainer, argTweenInWorldSpace: false, slide.duration, delay, slide.easing),
            () => puzzleContainer.Object.Active = true);
        StartAwardTweener(KRTMaterialColorTweener.GetPooledTween(
            INVISIBLE, Color.White, renderedIncompletePuzzleMaterial, slide.duration, delay));
        // The three tweens share their timing, so this one alone carries the caller's callbacks.
        StartAwardTweener(KRTMaterialColorTweener.GetPooledTween(
            frameColor.WithAlpha(0), frameColor, puzzleBorderMaterial, slide.duration, delay, argOnComplete: onCompleted), onBegan);
    }

    /// <summary>Pops in a piece, flies it to its place and flashes it. Returns the time at which this ends.</summary>
    private float ShowPiece(KRTPuzzlePiece piece, float start, float landsAfter, Action? onLanded)
    {
        KRTTweenerParams pop = animPiecePopInParams, landing = animPieceLandingParams, flash = animPieceFlashParams;
        Transform place = piece.Transform;
        // The piece grows until its cell is piecePopInEndScale sixths of the puzzle's height. With
        // a height of 600 and cells of 100, 3 * 600 / 100 / 6 gives a scale of 3, which is 300
        // units.
        float popScale = piecePopInEndScale * puzzleHeight / puzzlePieceSize / 6;
        // The landing place has to be read before the next line moves the piece to the center.
        Vector3 target = place.LocalPosition, full = new(popScale, popScale, 1);
        place.LocalPosition = default;
        place.LocalScale = Vector3.One;
        StartAwardTweener(KRTScaleTweener.GetPooledTween(
            new Vector3(piecePopInStartScale, piecePopInStartScale, 1), full, place, argTweenInWorldSpace: false, pop.duration,
            start + pop.delay, pop.easing), () =>
        {
            piece.Object.Active = true;
            pieceAwardParticleSystem.Object.SetParent(piece.Object, keepWorld: false);
            pieceAwardParticleSystem.Object.Index = 0;
            PlayParticleSystem(pieceAwardParticleSystem, default);
            ShowPuzzleUIView();
            KRTCoreAudioHooks.instance.puzzlePieceAwarded.PlayNullCheck();
        });
        float landsAt = landsAfter + landing.delay, flashesAt = landsAt + landing.duration + flash.delay;
        // The control point is the puzzle's corner nearest the target, so the path from the center
        // bends outwards instead of running straight.
        var corner = new Vector3(target.X < 0 ? -puzzleWidth / 2 : puzzleWidth / 2, target.Y < 0 ? -puzzleHeight / 2 : puzzleHeight / 2, 0);
        StartAwardTweener(KRTBezierCurvePositionTweener.GetPooledTween(
            new KRTBezierCurve(default, corner, target), place, argTweenInWorldSpace: false, landing.duration, landsAt, landing.easing));
        // Ends together with the flight above, so its callback settles both position and scale.
        StartAwardTweener(KRTScaleTweener.GetPooledTween(
            full, Vector3.One, place, argTweenInWorldSpace: false, landing.duration, landsAt, landing.easing, () =>
        {
            if (piece.Live() is null)
                return;
            // Set by hand, because a cancelled tween stops where it is. The piece may not even
            // have popped in yet, so it is also activated.
            place.LocalPosition = target;
            place.LocalScale = Vector3.One;
            piece.Object.Active = true;
            // From here on the piece slides with the puzzle. The local position stays the same,
            // now relative to the container.
            piece.Object.SetParent(puzzleContainer.Object, keepWorld: false);
            pieceAwardParticleSystem.Stop();
            PlayParticleSystem(pieceAwardLandingParticleSystem, target);
            KRTCoreAudioHooks? sounds = KRTCoreAudioHooks.instance;
            (IsComplete ? sounds?.puzzlePieceLandedComplete : sounds?.puzzlePieceLandedIncomplete).PlayNullCheck();
        }), () => KRTCoreAudioHooks.instance.puzzlePieceLanding.PlayNullCheck());
        StartAwardTweener(KRTMaterialColorTweener.GetPooledTween(
            INVISIBLE, Color.White, piece.flash, flash.duration / 2, flashesAt, flash.easing));
        StartAwardTweener(KRTMaterialColorTweener.GetPooledTween(
            Color.White, INVISIBLE, piece.flash, flash.duration / 2, flashesAt + flash.duration / 2, flash.easing, () =>
            {
                // A cancel can stop the flash halfway, which would leave the piece white.
                piece.flash.Color = INVISIBLE;
                onLanded?.Invoke();
            }));
        return flashesAt + flash.duration;
    }

    /// <summary>Starts a tween of the award animation, which <see cref="CancelCurrentAwardTweeners"/> can end early.</summary>
    public void StartAwardTweener(KRTTweenerBase tweener, Action? onBegan = null)
    {
        // Attached before Start, so that the handler is in place whenever the tween begins.
        if (onBegan is not null)
            tweener.onTweenBegan += onBegan.Invoke;
        awardTweenersStarted.Add(tweener);
        // A cleaned-up tween no longer counts as completed, so it must leave the list.
        tweener.onTweenCleanup += _ => awardTweenersStarted.Remove(tweener);
        tweener.Start();
    }
}
