namespace Felt;

/// <summary>
/// A sound source plays one sound at a time. Its position is computed from frame time instead of being read from the device, so a game
/// behaves the same without audio hardware.
/// </summary>
public sealed class SoundSource : IDisposable
{
    private ISoundVoice? _voice;
    private double _position, _since;
    private bool _started, _paused;

    /// <summary>Setting another sound stops the current one; the new one starts with the next <see cref="Play"/>.</summary>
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

    /// <summary>The playback speed, which also sets the pitch.</summary>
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

    /// <summary>When switched off during playback, the current repetition plays to its end.</summary>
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

    // Advances the position to this frame, with the pitch and loop setting that applied until now.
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
