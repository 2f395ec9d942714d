namespace KRT.UI;

/// <summary>A toast's content and callbacks. Two configs are equal if their text and icon are.</summary>
public class KRTToastConfig(
    string argText, ToastImages argIcon, float argShowDuration, Action? argTappedCB = null, Action? argDismissedCB = null,
    bool argShouldUnderlineTextIfTappable = false, Action? argShowingCB = null) : IEquatable<KRTToastConfig>
{
    public string text = argText;
    public bool shouldUnderlineTextIfTappable = argShouldUnderlineTextIfTappable;
    public ToastImages icon = argIcon;

    /// <summary>Seconds of game time, not counting the show and dismiss tweens.</summary>
    public float showDuration = argShowDuration;

    /// <summary>Called on a tap; if null, the toast cannot be tapped.</summary>
    public Action? tappedCB = argTappedCB;

    public Action? dismissedCB = argDismissedCB;
    public Action? showingCB = argShowingCB;
    public bool canBeDismissedEarly = true;

    // Heights above the lower edge; 0 leaves the toast where its template puts it.
    public float portraitYPosition;
    public float landscapeYPosition;

    /// <summary>Whether the toast should still be shown when it reaches the front of the queue.</summary>
    public virtual bool IsStillValid() => true;

    /// <summary>
    /// Whether the toast cannot be shown yet. It stays queued while later toasts pass it; this is not checked once it is shown.
    /// </summary>
    public virtual bool MustWait() => false;

    public virtual bool Equals(KRTToastConfig? other) => other is not null && other.text == text && other.icon == icon;

    public override bool Equals(object? obj) => Equals(obj as KRTToastConfig);

    public override int GetHashCode() => HashCode.Combine(text, icon);

    public static bool operator ==(KRTToastConfig? a, KRTToastConfig? b) => a is null ? b is null : a.Equals(b);

    public static bool operator !=(KRTToastConfig? a, KRTToastConfig? b) => !(a == b);
}
