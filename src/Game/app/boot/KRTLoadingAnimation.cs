namespace KRT.Loading;

/// <summary>The loading animation: a row of images that light up in turn.</summary>
public sealed class KRTLoadingAnimation : Component
{
    private const float TURN = 1.2f, DARK = 0.25f;

    private float _time;

    // Filled by the screen file.
    public List<Image> signs = [];

    protected override void OnFrame(float delta)
    {
        _time = (_time + delta) % TURN;
        for (int i = 0; i < signs.Count; i++)
        {
            float turns = _time / TURN - (float)i / signs.Count, away = MathF.Abs(turns - MathF.Round(turns)) * signs.Count;
            signs[i].Color = signs[i].Color.WithAlpha(DARK + (1 - DARK) * Math.Max(0, 1 - away));
        }
    }
}
