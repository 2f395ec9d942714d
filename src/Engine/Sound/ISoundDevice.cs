namespace Felt;

public interface ISoundDevice : IDisposable
{
    /// <summary>Holds everything that plays where it is, while nobody sees the program.</summary>
    bool Paused { get; set; }

    ISoundVoice Open();

    /// <summary>Runs in each frame, with <see cref="Time.Seconds"/>.</summary>
    void Step(double seconds);
}

/// <summary>One of the many that can be heard at once.</summary>
public interface ISoundVoice : IDisposable
{
    float Volume { set; }

    /// <summary>How fast it plays: 2 is an octave higher and half as long.</summary>
    float Speed { set; }

    bool Loop { set; }

    bool Paused { set; }

    /// <summary>Starts anew at a time within the sound, after a wait.</summary>
    void Play(SoundWave wave, double from, double delay);

    void Stop();
}
