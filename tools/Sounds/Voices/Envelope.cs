namespace Wendrel.Tools.Sounds.Voices;

/// <summary>An envelope of attack, hold and decay: "ring" is the time in which it fades by 60 dB.</summary>
internal readonly struct Envelope(Layer layer, double attack, double hold, double ring)
{
    private readonly double _attack = layer["attack", attack], _hold = layer["hold", hold], _ring = layer["ring", ring];

    /// <summary>Seconds until it is silent.</summary>
    public double Length => _attack + _hold + _ring * 1.1;

    public double At(double time)
    {
        if (time < _attack)
            return 0.5 - 0.5 * Math.Cos(Math.PI * time / _attack);
        time -= _attack + _hold;
        return time <= 0 ? 1 : Math.Pow(0.001, time / _ring);
    }
}
