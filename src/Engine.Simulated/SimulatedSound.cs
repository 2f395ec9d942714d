namespace Felt;

/// <summary>A simulated sound device, which only records what it was told to play.</summary>
public sealed class SimulatedSound : ISoundDevice
{
    public bool Paused { get; set; }

    /// <summary>Every sound started, in order.</summary>
    public List<SoundWave> Played { get; } = [];

    public ISoundVoice Open() => new Voice(this);

    public void Step(double seconds) { }

    public void Dispose() { }

    private sealed class Voice(SimulatedSound device) : ISoundVoice
    {
        public float Volume { set { } }

        public float Speed { set { } }

        public bool Loop { set { } }

        public bool Paused { set { } }

        public void Play(SoundWave wave, double from, double delay) => device.Played.Add(wave);

        public void Stop() { }

        public void Dispose() { }
    }
}
