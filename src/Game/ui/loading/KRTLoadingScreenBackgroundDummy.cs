using KRT.Animations;

namespace KRT.UI;

/// <summary>A copy of the loading screen's background that covers everything until it is faded out.</summary>
public class KRTLoadingScreenBackgroundDummy : Component
{
    public CanvasGroup canvasGroup = null!;
    public float fadeOutTime = 0.5f;

    [Unbound("The background is the same in every orientation.")]
    public KRTOrientationAnchors[] orientationAnchors = [];

    /// <summary>True until the fade-out has ended.</summary>
    public bool isVisible { get; set; }

    public void Show()
    {
        Object.Active = true;
        isVisible = true;
        foreach (KRTOrientationAnchors anchors in orientationAnchors)
            anchors.UpdateOrientationAnchors();
    }

    public void Dismiss(bool argImmediately, Action? argOnDismissed)
    {
        if (argImmediately)
            Hide();
        else
            KRTCanvasGroupAlphaTweener.GetPooledTween(1, 0, canvasGroup, fadeOutTime, 0, KRTTweenerBase.TweenEasing.Linear, Hide).Start();

        void Hide()
        {
            Object.Active = false;
            isVisible = false;
            argOnDismissed?.Invoke();
        }
    }
}
