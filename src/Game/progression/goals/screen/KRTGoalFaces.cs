using KRT.Animations;

namespace KRT.Goals;

/// <summary>A cell of the goals' strip, or the bonus: a plain face, and a bright one over it once it is reached.</summary>
internal readonly record struct KRTGoalFaces(SceneObject plain, CanvasGroup bright)
{
    public void Show(bool isBright)
    {
        plain.Active = !isBright;
        bright.Object.Active = isBright;
        bright.Alpha = isBright ? 1 : 0;
    }

    /// <summary>Starts the cross-fade. The tween goes back to its pool after the callback.</summary>
    public KRTCanvasGroupAlphaTweener Fade(bool toBright, float duration, Action? onFaded = null)
    {
        KRTGoalFaces faces = this;
        plain.Active = true;
        bright.Object.Active = true;
        KRTCanvasGroupAlphaTweener tween = KRTCanvasGroupAlphaTweener.GetPooledTween(
            toBright ? 0 : 1, toBright ? 1 : 0, bright, duration, 0, KRTTweenerBase.TweenEasing.IOSEaseInOut, () =>
            {
                faces.Show(toBright);
                onFaded?.Invoke();
            });
        tween.Start();
        return tween;
    }
}
