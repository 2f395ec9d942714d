using KRT.Animations;

namespace KRT.CrossPromotion;

/// <summary>The parameters of the buttons' bounce when a tray opens. Lengths are in canvas units, times in seconds.</summary>
public sealed record KRTTrayBounce
{
    public float startAnimDelay { get; init; } = 0.2f;

    public float buttonAnimHeight1 { get; init; } = 30;

    public float buttonAnimHeight2 { get; init; } = 12;

    public float buttonDropHeight { get; init; } = 4;

    public float buttonAnimUp1Duration { get; init; } = 0.16f;

    public float buttonAnimUp2Duration { get; init; } = 0.1f;

    public float buttonAnimDropDuration { get; init; } = 0.12f;

    public float buttonAnimInBetweenDelay { get; init; } = 0.08f;

    public KRTTweenerBase.TweenEasing buttonAnimEasing { get; init; } = KRTTweenerBase.TweenEasing.QuadOut;
}
