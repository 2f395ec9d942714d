namespace KRT.UI;

/// <summary>What a toast says and what happens around it. Two are equal when they say the same under the same sign.</summary>
public class KRTToastConfig(
    string argText, ToastImages argIcon, float argShowDuration, Action? argTappedCB = null, Action? argDismissedCB = null,
    bool argShouldUnderlineTextIfTappable = false, Action? argShowingCB = null) : IEquatable<KRTToastConfig>
{
    public string text = argText;
    public bool shouldUnderlineTextIfTappable = argShouldUnderlineTextIfTappable;
    public ToastImages icon = argIcon;

    /// <summary>Seconds of the game's time, without the ways in and out.</summary>
    public float showDuration = argShowDuration;

    /// <summary>Runs on a click; without it the toast cannot be clicked.</summary>
    public Action? tappedCB = argTappedCB;

    public Action? dismissedCB = argDismissedCB;
    public Action? showingCB = argShowingCB;
    public bool canBeDismissedEarly = true;

    // Heights above the lower edge; 0 leaves the toast where its template puts it.
    public float portraitYPosition;
    public float landscapeYPosition;

    /// <summary>Whether it is still worth showing when its turn comes.</summary>
    public virtual bool IsStillValid() => true;

    /// <summary>Whether it has no place on the screen just now. It stays in line, and others pass it; once shown it stays.</summary>
    public virtual bool MustWait() => false;

    public virtual bool Equals(KRTToastConfig? other) => other is not null && other.text == text && other.icon == icon;

    public override bool Equals(object? obj) => Equals(obj as KRTToastConfig);

    public override int GetHashCode() => HashCode.Combine(text, icon);

    public static bool operator ==(KRTToastConfig? a, KRTToastConfig? b) => a is null ? b is null : a.Equals(b);

    public static bool operator !=(KRTToastConfig? a, KRTToastConfig? b) => !(a == b);
}
