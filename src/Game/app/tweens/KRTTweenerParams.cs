namespace KRT.Animations;

/// <summary>A tween's timing, parsed from content as "duration delay easing". Only the duration is required.</summary>
public sealed class KRTTweenerParams
{
    public float duration = 1;

    public float delay;

    public KRTTweenerBase.TweenEasing easing;

    public static KRTTweenerParams Parse(string text)
    {
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var invariant = System.Globalization.CultureInfo.InvariantCulture;
        return new KRTTweenerParams
        {
            duration = float.Parse(words[0], invariant),
            delay = words.Length > 1 ? float.Parse(words[1], invariant) : 0,
            easing = words.Length > 2 ? Enum.Parse<KRTTweenerBase.TweenEasing>(words[2]) : KRTTweenerBase.TweenEasing.Linear,
        };
    }
}
