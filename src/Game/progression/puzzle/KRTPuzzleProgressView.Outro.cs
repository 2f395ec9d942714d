/*
 * Runs the last stage of the award, entered through StartFinalStageOfAnimations or, for a puzzle
 * completed at once, directly through StartPuzzleCompleteAnimations. An incomplete puzzle slides
 * out by itself and ends in OnAwardAnimationComplete. A completed one fades to its full image,
 * then ShowCompleteInfo brings up the text and buttons. Its buttons either slide the puzzle out
 * and finish, or slide it out and open a preview, from which ReturnFromPreview slides it back in.
 * Tweens share the list of the intro, and puzzleUi is the one view that both stages use.
 */
using KRT.Animations;
using KRT.Audio;
using KRT.Timer;
using KRT.UI;

namespace KRT.Common;

// The outro after all pieces have landed: an incomplete puzzle slides out, and a completed one stays until the player dismisses it.
public partial class KRTPuzzleProgressView
{
    /// <summary>
    /// Lets the looping particles look well under way when they restart after a resize or a
    /// preview.
    /// </summary>
    private const float LOOP_PREWARM_SECONDS = 5;

    /// <summary>
    /// CancelCurrentAwardTweeners stops both: a pending info is then shown at once, while a pending
    /// restart of the particles is dropped.
    /// </summary>
    private KRTCountdownTimer? showCompleteInfoTimer, restartLoopParticlesTimer;
    private KRTAudioRequest? puzzleCompleteLoopAudioRequest;
    private KRTPuzzleViewController? puzzleUi;
    private bool isPuzzleSlideOutAnimating;

    // Prevents a redraw after a resize, which would cover the preview.
    private bool _hasSlidOut;

    public Emitter pieceAwardParticleSystem = null!;
    public Emitter pieceAwardLandingParticleSystem = null!;
    public Emitter puzzleCompleteParticleSystem = null!;
    public Emitter puzzleCompleteLoopParticleSystem = null!;

    /// <summary>
    /// Called by the flash of the last piece, whether it plays to its end or is cancelled by a
    /// skip. The stage is set before the animations start, since AdvanceAnimation chooses by it.
    /// </summary>
    public void StartFinalStageOfAnimations()
    {
        if (IsComplete)
        {
            awardAnimStage = AwardAnimStage.OUTRO_COMPLETE;
            StartPuzzleCompleteAnimations();
        }
        else
        {
            awardAnimStage = AwardAnimStage.OUTRO_INCOMPLETE;
            StartPuzzleSlideOutAnimations(startImmediately: false, DismissPuzzleUIView,
                OnAwardAnimationComplete, reverseAnimation: false);
        }
    }

    /// <summary>Fades out the bevels and lights up the whole image.</summary>
    public void StartPuzzleCompleteAnimations()
    {
        KRTTweenerParams fade = animPuzzleFadeOutBevelsParams, lighten = animPuzzleLightenParams, darken = animPuzzleDarkenParams;
        Color lit = Color.White.WithAlpha(puzzleLightenAmount);
        // Only forgets the tweens of the intro and does not stop them. A later cancel then reaches
        // just those started from here on.
        awardTweenersStarted.Clear();
        // The full image is switched on behind the texture as the fade begins, and the faded
        // texture is switched off when it ends.
        StartAwardTweener(KRTMaterialColorTweener.GetPooledTween(
            Color.White, INVISIBLE, renderedIncompletePuzzleMaterial, fade.duration, fade.delay, fade.easing, ShowCompleteImage),
            () => completeBackgroundObject!.Active = true);
        // Pieces that have just landed are still meshes of their own outside the texture, so their
        // faces and rims fade alongside it.
        StartAwardTweener(KRTMaterialColorTweener.GetPooledTween(
            Color.White, INVISIBLE, puzzlePieceMaterial, fade.duration, fade.delay, fade.easing));
        StartAwardTweener(KRTMaterialColorTweener.GetPooledTween(
            Color.White, INVISIBLE, rimMaterial, fade.duration, fade.delay, fade.easing));
        StartAwardTweener(KRTMaterialColorTweener.GetPooledTween(
            INVISIBLE, lit, lightenMaterial, lighten.duration, lighten.delay, lighten.easing));
        // Drives the same material as the tween above, so it must not begin before that one ends:
        // 0.7 + 0.4 = 1.1 seconds, which is its delay.
        StartAwardTweener(KRTMaterialColorTweener.GetPooledTween(
            lit, INVISIBLE, lightenMaterial, darken.duration, darken.delay, darken.easing));
        StartPuzzleCompleteParticles();
        showCompleteInfoTimer = KRTTimerManager.instance.StartCountdownTimer(animShowButtonsParams.delay, _ =>
        {
            // Cleared first, so that a later cancel does not show the info a second time.
            showCompleteInfoTimer = null;
            ShowCompleteInfo();
        });
    }

    /// <param name="reverseAnimation">Slides the puzzle back in, after the background preview.</param>
    public void StartPuzzleSlideOutAnimations(bool startImmediately, Action? onBegan, Action? onCompleted, bool reverseAnimation)
    {
        // Ignores a second button press while the puzzle is still moving.
        if (isPuzzleSlideOutAnimating)
            return;
        isPuzzleSlideOutAnimating = true;
        _hasSlidOut = !reverseAnimation;
        KRTTweenerParams slide = animPuzzleSlideOutParams;
        float delay = startImmediately ? 0 : slide.delay;
        Vector3 from = reverseAnimation ? SlideOffset : default, to = reverseAnimation ? default : SlideOffset;
        // The alpha at the start and at the end: 1 to 0 when sliding out, 0 to 1 when sliding back
        // in.
        float shown = reverseAnimation ? 0 : 1, hidden = 1 - shown;
        Material picture = IsComplete ? renderedCompletePuzzleMaterial : renderedIncompletePuzzleMaterial;
        // For a completed puzzle these materials have already faded out with the bevels.
        if (!IsComplete)
        {
            Fade(puzzlePieceMaterial, Color.White);
            Fade(rimMaterial, Color.White);
        }
        StartAwardTweener(
            KRTPositionTweener.GetPooledTween(from, to, puzzleContainer, argTweenInWorldSpace: false, slide.duration, delay, slide.easing));
        Fade(picture, Color.White);
        // Multiplying by the frame's own alpha keeps a translucent frame translucent: 0.8 fades to
        // 0, and back to 0.8 rather than 1. This tween shares the timing of the others and carries
        // the callbacks for all of them.
        StartAwardTweener(KRTMaterialColorTweener.GetPooledTween(
            frameColor.WithAlpha(frameColor.A * shown), frameColor.WithAlpha(frameColor.A * hidden), puzzleBorderMaterial,
            slide.duration, delay,
            argOnComplete: () =>
            {
                // Reset before the callback, so that the callback may start another slide.
                isPuzzleSlideOutAnimating = false;
                onCompleted?.Invoke();
            }), onBegan);
        if (!IsComplete)
            return;
        foreach (Label words in (ReadOnlySpan<Label>)[awardText, puzzleNameText])
        {
            // Moves the texts into the container so that they slide with the picture.
            words.Object.SetParent(puzzleContainer.Object, keepWorld: false);
            StartAwardTweener(KRTUIGraphicColorTweener.GetPooledTween(
                Color.White.WithAlpha(shown), Color.White.WithAlpha(hidden), words, slide.duration, delay));
        }
        puzzleUi.Live()?.SetButtonsVisiblity(argVisible: reverseAnimation, argAnimate: true);
        if (!startImmediately)
            return;
        if (reverseAnimation)
        {
            // Waits until the puzzle is back in place before the particles and the sound resume.
            restartLoopParticlesTimer = KRTTimerManager.instance.StartCountdownTimer(slide.duration, _ =>
            {
                restartLoopParticlesTimer = null;
                PlayParticleSystem(puzzleCompleteLoopParticleSystem, default, LOOP_PREWARM_SECONDS);
                SetPuzzleCompleteLoopAudioActive(true);
            });
        }
        else
        {
            SetPuzzleCompleteLoopAudioActive(false);
            StopParticleSystem(puzzleCompleteParticleSystem);
            StopParticleSystem(puzzleCompleteLoopParticleSystem);
        }

        void Fade(Material material, Color color) => StartAwardTweener(KRTMaterialColorTweener.GetPooledTween(
            color.WithAlpha(shown), color.WithAlpha(hidden), material, slide.duration, delay));
    }

    /// <summary>Shows the view that blocks taps on the playfield and later holds the buttons for a completed puzzle.</summary>
    public void ShowPuzzleUIView()
    {
        KRTUIManager ui = KRTUIManager.instance;
        // Called for each piece that pops in and again on a skip, so an existing view is kept.
        if (puzzleUi.Live() is not null)
            return;
        KRTPuzzleViewController? view = ui.InstantiateMultiLayoutUI<KRTPuzzleViewController>(ui.templateDefs.puzzleViewTemplate);
        if (view is null)
            return;
        puzzleUi = view;
        // The view goes away as the slide begins, and the award ends when the slide does.
        view.SetCancelButtonAction(() =>
        {
            StartPuzzleSlideOutAnimations(startImmediately: true, DismissPuzzleUIView,
                OnAwardAnimationComplete, reverseAnimation: false);
            KRTCoreAudioHooks.instance.puzzleCompleteDone.PlayNullCheck();
        });
        // Leaves the view in place with its buttons hidden, because the player can come back from
        // the preview.
        view.SetPreviewButtonAction(() =>
        {
            StartPuzzleSlideOutAnimations(startImmediately: true, null, ShowCustomizePreview, reverseAnimation: false);
            KRTCoreAudioHooks.instance.puzzleCompleteDone.PlayNullCheck();
        });
        ui.ShowView(view, argAddTweenIfMissing: false, argPlayDefaultSound: false);
        // Keeps the puzzle in front of the view's dimmer.
        Object.Index = int.MaxValue;
    }

    /// <summary>
    /// Without a parameter, so that it can be passed as an Action.
    /// </summary>
    public void DismissPuzzleUIView() => DismissPuzzleUIView(argShouldAnimate: true);

    public void DismissPuzzleUIView(bool argShouldAnimate)
    {
        if (puzzleUi.Live() is { } view)
            KRTUIManager.instance.DismissView(view, argAddTweenIfMissing: argShouldAnimate, argPlayDefaultSound: false);
        // Forgotten even while it animates out, so the next ShowPuzzleUIView creates a new view.
        puzzleUi = null;
    }

    /// <summary>Previews the completed puzzle's image as the background.</summary>
    public void ShowCustomizePreview()
    {
        KRTGameLogic? logic = KRTGameLogic.instance;
        KRTBackgroundDefinition? background = FindBackground(puzzleProgress.puzzleDescriptor.imageCustomizationId);
        // The first callback ends the award without any animation, since the puzzle has already
        // slid out; the second brings the puzzle back. Only the background is left visible in the
        // preview.
        KRTUIManager.instance.ShowCustomizePreviewer(
            KRTCustomizePreviewController.PreviewType.CardBack, background, logic?.CurrentCardFace, logic?.CurrentCardBack,
            () =>
            {
                DismissPuzzleUIView(argShouldAnimate: false);
                OnAwardAnimationComplete();
            },
            ReturnFromPreview)?.SetPreviewElementsVisibility(argBackground: true, argCardFaces: false, argCardBack: false);
    }

    /// <summary>Starts or stops the sound that loops while a completed puzzle is shown.</summary>
    public void SetPuzzleCompleteLoopAudioActive(bool active)
    {
        if (active)
        {
            // A sound that is already looping is kept, so repeated calls do not layer a second
            // one.
            puzzleCompleteLoopAudioRequest ??= KRTCoreAudioHooks.instance.puzzleCompleteLooping.PlayNullCheck(
                timesToPlay: KRTAudioRequest.INFINITE_LOOP);
            return;
        }
        if (puzzleCompleteLoopAudioRequest is { } sound)
            KRTAudioManager.instance.StopRequest(sound);
        puzzleCompleteLoopAudioRequest = null;
    }

    // Redraws first, because the window may have been resized during the preview.
    private void ReturnFromPreview()
    {
        Redraw();
        // Needed because the redraw builds the full image hidden, with the pieces in front.
        ShowCompleteImage();
        StartPuzzleSlideOutAnimations(startImmediately: true, null, null, reverseAnimation: true);
        // Applies the start values now, so that the redrawn puzzle is not fully opaque until the tweens' first update.
        foreach (KRTTweenerBase tweener in awardTweenersStarted)
            tweener.SampleTween(0, argIsFinished: false);
    }

    private void ShowCompleteImage()
    {
        if (completeBackgroundObject is { } picture)
            picture.Active = true;
        if (backgroundObject is { } pieces)
            pieces.Active = false;
    }

    /// <summary>
    /// Reached when the timer fires, or earlier when a cancel finds the timer still pending.
    /// </summary>
    private void ShowCompleteInfo()
    {
        KRTTweenerParams pop = animPiecePopInParams;
        puzzleUi.Live()?.SetButtonsVisiblity(argVisible: true, argAnimate: true);
        UpdateAwardText(forPuzzleComplete: true, hasSecondPiece: false);
        awardText.Object.Active = puzzleNameText.Object.Active = true;
        // Borrows the pop-in of a piece but with no delay, since the timer has already waited.
        StartAwardTweener(KRTScaleTweener.GetPooledTween(
            default, Vector3.One, awardText.Transform, argTweenInWorldSpace: false, pop.duration, 0, pop.easing));
        StartAwardTweener(KRTUIGraphicColorTweener.GetPooledTween(
            INVISIBLE, Color.White, puzzleNameText, animPuzzleSlideOutParams.duration));
        SetPuzzleCompleteLoopAudioActive(true);
    }

    public void StartPuzzleCompleteParticles()
    {
        PlayParticleSystem(puzzleCompleteParticleSystem, default);
        PlayParticleSystem(puzzleCompleteLoopParticleSystem, default);
    }

    public void PlayParticleSystem(Emitter emitter, Vector3 place, float prewarmSeconds = 0)
    {
        emitter.Transform.LocalPosition = place;
        // Scales with the puzzle: at twice the width the effect is twice as large. A resize
        // therefore takes effect only when the emitter is played again.
        emitter.Transform.LocalScale = new Vector3(puzzleWidth / particlesScaleToPuzzleWidthFactor);
        emitter.Play();
        emitter.Prewarm(prewarmSeconds);
    }

    public static void StopParticleSystem(Emitter emitter)
    {
        // Stopping ends the emission, and clearing removes the particles still in flight, which
        // would otherwise linger over the preview.
        emitter.Stop();
        emitter.Clear();
    }
}
