using KRT.Animations;

namespace KRT.Goals;

/// <summary>
/// The two looks of a cell in the goal progress bar, or of the bonus: a plain one, and a bright one that covers it once completed.
/// </summary>
internal readonly record struct KRTGoalFaces(SceneObject plain, CanvasGroup bright)
{
    public void Show(bool isBright)
    {
        plain.Active = !isBright;
        bright.Object.Active = isBright;
        bright.Alpha = isBright ? 1 : 0;
    }

    /// <summary>Starts the cross-fade.</summary>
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
