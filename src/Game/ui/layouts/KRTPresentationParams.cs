using KRT.Animations;

namespace KRT.UI;

/// <summary>A view's show and dismiss animations. A screen file names one of the four presets in <see cref="Parse"/>.</summary>
public sealed class KRTPresentationParams
{
    public KRTPresentationParameter _presentParameters = new(
        KRTPresentationParameter.DEFAULT_DURATION, KRTTweenerBase.TweenEasing.Linear, KRTAnchor.Bottom, KRTAnchor.Center);

    public KRTPresentationParameter _dismissParameters = new(
        KRTPresentationParameter.DEFAULT_DURATION, KRTTweenerBase.TweenEasing.Linear, KRTAnchor.Center, KRTAnchor.Bottom);

    public KRTPresentationParameter presentParameters => _presentParameters;

    public KRTPresentationParameter dismissParameters => _dismissParameters;

    public static KRTPresentationParams Parse(string name) => name switch
    {
        "slide-up" => Slide(KRTAnchor.Bottom),
        "slide-side" => Slide(KRTAnchor.Right),
        "pop" => new()
        {
            _presentParameters = new(Load("pop-in"), KRTTweenerBase.TweenEasing.Linear),
            _dismissParameters = new(Load("pop-out"), KRTTweenerBase.TweenEasing.Linear),
        },
        "none" => new()
        {
            _presentParameters = new(0, KRTTweenerBase.TweenEasing.Linear, KRTAnchor.Center, KRTAnchor.Center),
            _dismissParameters = new(0, KRTTweenerBase.TweenEasing.Linear, KRTAnchor.Center, KRTAnchor.Center),
        },
        _ => throw new FormatException("It is slide-up, slide-side, pop or none."),
    };

    private static KRTPresentationParams Slide(KRTAnchor argFrom) => new()
    {
        _presentParameters = new(0.25f, KRTTweenerBase.TweenEasing.CubeOut, argFrom, KRTAnchor.Center),
        _dismissParameters = new(0.2f, KRTTweenerBase.TweenEasing.QuadIn, KRTAnchor.Center, argFrom),
    };

    private static Clip Load(string argName) => Content.Load<Clip>("clips/" + argName)!;
}
