namespace Felt;

public interface ISoundDevice : IDisposable
{
    /// <summary>Pauses all voices, as while the window is minimised.</summary>
    bool Paused { get; set; }

    ISoundVoice Open();

    /// <summary>Runs in each frame, with <see cref="Time.Seconds"/>.</summary>
    void Step(double seconds);
}

/// <summary>A voice plays one sound at a time; the device mixes all of its voices.</summary>
public interface ISoundVoice : IDisposable
{
    float Volume { set; }

    /// <summary>The playback speed: 2 is an octave higher and half as long.</summary>
    float Speed { set; }

    bool Loop { set; }

    bool Paused { set; }

    /// <summary>Restarts at a position within the sound, after a delay. Both are in seconds.</summary>
    void Play(SoundWave wave, double from, double delay);

    void Stop();
}
