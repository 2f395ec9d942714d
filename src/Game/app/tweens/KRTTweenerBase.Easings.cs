/*
 * Maps linear progress to eased progress. SampleTween clamps the factor to 0 to 1 and calls
 * EaseValue, which picks the function for the style; an unlisted style returns the factor
 * unchanged. For the power and Back families the In function defines the curve: Out mirrors it as
 * 1 - In(1 - t), and InOut joins a half-size In to a half-size Out at 0.5.
 */
namespace KRT.Animations;

public abstract partial class KRTTweenerBase
{
    /// <summary>The easing function of a tween. The numeric values are stored in screens and themes.</summary>
    public enum TweenEasing
    {
        /// <summary>
        /// Numbers follow from position: Linear is 0, CubeIn 4, QuarticInOut 24. Inserting or
        /// reordering a member would change what stored values mean, so new ones belong at the end.
        /// </summary>
        Linear, BackIn, BackOut, BackInOut, CubeIn, CubeOut, CubeInOut, ElasticIn, ElasticOut, ElasticInOut, ExpoIn, ExpoOut, ExpoInOut,
        QuadIn, QuadOut, QuadInOut, SineIn, SineOut, SineInOut, IOSEaseIn, IOSEaseOut, IOSEaseInOut, QuarticIn, QuarticOut, QuarticInOut,
    }

    public const float TWO_PI = 6.2831855f, HALF_PI = 1.5707964f;

    /// <summary>Returns the eased factor. The Back and Elastic easings overshoot the range from 0 to 1.</summary>
    public static float EaseValue(TweenEasing argEaseStyle, float argTweenFactor) => argEaseStyle switch
    {
        TweenEasing.BackIn => BackIn(argTweenFactor),
        TweenEasing.BackOut => BackOut(argTweenFactor),
        TweenEasing.BackInOut => BackInOut(argTweenFactor),
        TweenEasing.CubeIn => CubeIn(argTweenFactor),
        TweenEasing.CubeOut => CubeOut(argTweenFactor),
        TweenEasing.CubeInOut => CubeInOut(argTweenFactor),
        TweenEasing.ElasticIn => ElasticIn(argTweenFactor, 1),
        TweenEasing.ElasticOut => ElasticOut(argTweenFactor, 1),
        TweenEasing.ElasticInOut => ElasticInOut(argTweenFactor, 1),
        TweenEasing.ExpoIn => ExpoIn(argTweenFactor),
        TweenEasing.ExpoOut => ExpoOut(argTweenFactor),
        TweenEasing.ExpoInOut => ExpoInOut(argTweenFactor),
        TweenEasing.QuadIn => QuadIn(argTweenFactor),
        TweenEasing.QuadOut => QuadOut(argTweenFactor),
        TweenEasing.QuadInOut => QuadInOut(argTweenFactor),
        TweenEasing.SineIn or TweenEasing.IOSEaseIn => SineIn(argTweenFactor),
        TweenEasing.SineOut or TweenEasing.IOSEaseOut => SineOut(argTweenFactor),
        TweenEasing.SineInOut or TweenEasing.IOSEaseInOut => SineInOut(argTweenFactor),
        TweenEasing.QuarticIn => QuarticIn(argTweenFactor),
        TweenEasing.QuarticOut => QuarticOut(argTweenFactor),
        TweenEasing.QuarticInOut => QuarticInOut(argTweenFactor),
        _ => argTweenFactor,
    };

    /// <summary>
    /// Negative until t is about 0.63: t = 0.5 gives about -0.088, which pulls the value back
    /// before it moves forward. BackOut therefore rises to about 1.088 at 0.5.
    /// </summary>
    public static float BackIn(float t) => (float)((double)t * t * (2.70158f * (double)t - 1.70158f));

    public static float BackOut(float t) => 1 - BackIn(1 - t);

    public static float BackInOut(float t) => t <= 0.5f ? BackIn(2 * t) / 2 : 1 - BackIn(2 - 2 * t) / 2;

    public static float CubeIn(float t) => t * t * t;

    public static float CubeOut(float t) => 1 - CubeIn(1 - t);

    /// <summary>
    /// At 0.25 this is 0.5 cubed, halved, or 0.0625; at 0.75 it is 0.9375. Both branches give 0.5
    /// at the middle.
    /// </summary>
    public static float CubeInOut(float t) => t <= 0.5f ? CubeIn(2 * t) / 2 : 1 - CubeIn(2 - 2 * t) / 2;

    public static float QuadIn(float t) => t * t;

    public static float QuadOut(float t) => 1 - QuadIn(1 - t);

    public static float QuadInOut(float t) => t <= 0.5f ? QuadIn(2 * t) / 2 : 1 - QuadIn(2 - 2 * t) / 2;

    public static float QuarticIn(float t) => t * t * t * t;

    public static float QuarticOut(float t) => 1 - QuarticIn(1 - t);

    public static float QuarticInOut(float t) => t <= 0.5f ? QuarticIn(2 * t) / 2 : 1 - QuarticIn(2 - 2 * t) / 2;

    public static float SineIn(float t) => (float)(1 - Math.Cos(t * HALF_PI));

    public static float SineOut(float t) => (float)Math.Sin(t * HALF_PI);

    public static float SineInOut(float t) => (float)(0.5 - 0.5 * Math.Cos(Math.PI * t));

    /// <summary>
    /// EaseValue sends the IOS styles straight to the Sine functions, so changing these three
    /// wrappers does not alter a tween that uses those styles.
    /// </summary>
    public static float IOSEaseIn(float t) => SineIn(t);

    public static float IOSEaseOut(float t) => SineOut(t);

    public static float IOSEaseInOut(float t) => SineInOut(t);

    /// <summary>
    /// Starts at 2 to the power -10, about 0.001, rather than exactly 0, and reaches 1 at t = 1.
    /// </summary>
    public static float ExpoIn(float t) => (float)Math.Pow(2, 10 * (t - 1));

    /// <summary>
    /// The formula alone would stop at about 0.999, so the end is returned as an exact 1.
    /// </summary>
    public static float ExpoOut(float t) => t >= 1 ? 1 : (float)(1 - Math.Pow(2, -10 * t));

    public static float ExpoInOut(float t)
    {
        if (t >= 1)
            return 1;
        // Runs from -1 to 1 and is 0 at the middle, where both halves give 0.5.
        float c = 2 * t - 1;
        return (float)(t < 0.5f ? 0.5 * Math.Pow(2, 10 * c) : 0.5 * (2 - Math.Pow(2, -10 * c)));
    }

    /// <summary>
    /// A sine wave whose amplitude grows from about 0.001 to 1 as v goes from -1 to 0. Both ends
    /// are returned exactly, and argElasticity must not be 0 because it is a divisor.
    /// </summary>
    public static float ElasticIn(float t, float argElasticity)
    {
        if (t == 0 || t / argElasticity == 1)
            return t == 0 ? 0 : 1;
        float v = t / argElasticity - 1;
        return (float)-(Math.Pow(2, 10 * v) * Wave(v, argElasticity, 0.3f * argElasticity));
    }

    /// <summary>
    /// The wave fades out around 1. With elasticity 1, t = 0.15 gives about 1.354, the kind of
    /// overshoot that KRTTargetTweenerBase clamps.
    /// </summary>
    public static float ElasticOut(float t, float argElasticity)
    {
        if (t == 0 || t / argElasticity == 1)
            return t == 0 ? 0 : 1;
        float v = t / argElasticity;
        return (float)(Math.Pow(2, -10 * v) * Wave(v, argElasticity, 0.3f * argElasticity) + 1);
    }

    public static float ElasticInOut(float t, float argElasticity)
    {
        // v runs from 0 to 2 when t runs from 0 to argElasticity; c is negative in the growing
        // half and positive in the fading half, and both meet at 0.5.
        float v = t / (0.5f * argElasticity), c = v - 1;
        if (t == 0 || v == 2)
            return t == 0 ? 0 : 1;
        double wave = Wave(c, argElasticity, 0.45f * argElasticity);
        return (float)(v < 1 ? -0.5 * Math.Pow(2, 10 * c) * wave : 0.5 * Math.Pow(2, -10 * c) * wave + 1);
    }

    /// <summary>
    /// Shifted by a quarter period so that v = 0 gives -1, which makes ElasticIn arrive at 1 and
    /// ElasticOut leave from 0 without a jump.
    /// </summary>
    private static double Wave(float v, float elasticity, float period) => Math.Sin((elasticity * v - period / 4) * TWO_PI / period);
}
