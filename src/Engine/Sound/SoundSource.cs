namespace Felt;

/// <summary>
/// Plays one sound at a time. Where it stands is reckoned from frame time and not asked of the device, so a game
/// behaves the same without a sound card.
/// </summary>
public sealed class SoundSource : IDisposable
{
    private ISoundVoice? _voice;
    private double _position, _since;
    private bool _started, _paused;

    /// <summary>A new sound is heard from the next <see cref="Play"/> on; the old one ends.</summary>
    public Sound? Sound
    {
        get;
        set
        {
            if (field == value)
                return;
            Stop();
            field = value;
        }
    }

    /// <summary>From 0 to 1.</summary>
    public float Volume
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            if (_voice is not null)
                _voice.Volume = field;
        }
    } = 1;

    /// <summary>How fast it plays, and with that how high.</summary>
    public float Pitch
    {
        get;
        set
        {
            UpdatePosition();
            field = Math.Clamp(value, 0.05f, 20);
            if (_voice is not null)
                _voice.Speed = field;
        }
    } = 1;

    /// <summary>Switched off while playing, it lets the running pass end.</summary>
    public bool Loop
    {
        get;
        set
        {
            UpdatePosition();
            field = value;
            if (_voice is not null)
                _voice.Loop = value;
        }
    }

    /// <summary>True from <see cref="Play"/> to the end of the sound, without a break while it loops.</summary>
    public bool IsPlaying
    {
        get
        {
            UpdatePosition();
            return _started && !_paused;
        }
    }

    /// <summary>Seconds into the sound; below 0 while a delayed start waits.</summary>
    public double Position
    {
        get
        {
            UpdatePosition();
            return _position;
        }
    }

    /// <summary>Plays from the beginning, after a delay in seconds.</summary>
    public void Play(double delay = 0)
    {
        if (Sound is not { } sound)
            return;
        _voice ??= Engine.Host.Sound.Open();
        (_voice.Volume, _voice.Speed, _voice.Loop, _voice.Paused) = (Volume, Pitch, Loop, false);
        _voice.Play(sound.Wave, 0, delay);
        (_position, _since, _started, _paused) = (-delay * Pitch, Time.Running, true, false);
    }

    public void Stop()
    {
        if (_started)
            _voice?.Stop();
        (_position, _started, _paused) = (0, false, false);
    }

    public void Pause() => SetPaused(true);

    public void Resume() => SetPaused(false);

    public void Dispose()
    {
        Stop();
        _voice?.Dispose();
        _voice = null;
    }

    private void SetPaused(bool paused)
    {
        UpdatePosition();
        if (!_started || _paused == paused)
            return;
        _paused = paused;
        _voice!.Paused = paused;
    }

    // Brings the position up to this frame with the speed and the loop that held until now.
    private void UpdatePosition()
    {
        double passed = Time.Running - _since;
        _since += passed;
        if (!_started || _paused || passed == 0)
            return;
        _position += passed * Pitch;
        float length = Sound!.Length;
        if (_position < length)
            return;
        if (Loop && length > 0)
            _position %= length;
        else
            (_position, _started) = (0, false);
    }
}
