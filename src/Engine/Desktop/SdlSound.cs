using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Felt;

/// <summary>
/// The SDL sound device; without audio hardware, voices are silent. An open device wakes its thread about forty times a second, even when
/// paused, so it is closed after a silence and while the window is minimised.
/// </summary>
internal sealed unsafe class SdlSound : ISoundDevice
{
    // Longer than most pauses between inputs: reopening takes a moment, and some speakers drop the first samples.
    private const double LongestSilence = 20;

    private readonly List<Voice> _voices = [];
    private SDL_AudioDeviceID _device;
    private Task _closing = Task.CompletedTask;
    private bool _tried, _hasDriver, _hasFailed;
    private double _seconds, _lastHeard;

    public bool IsOpen => _device != 0;

    public bool Paused
    {
        get;
        set
        {
            field = value;
            if (value)
                Close();
            foreach (Voice voice in _voices)
                voice.Connect();
        }
    }

    public ISoundVoice Open()
    {
        if (!_tried)
        {
            _tried = true;
            _hasDriver = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            if (!_hasDriver)
                Log.Info($"No sound: {SDL_GetError()}");
        }
        var voice = new Voice(this);
        _voices.Add(voice);
        return voice;
    }

    public void Step(double seconds)
    {
        _seconds = seconds;
        if (_voices.Exists(static voice => voice.IsAudible))
            _lastHeard = seconds;
        else if (seconds - _lastHeard > LongestSilence)
            Close();
    }

    public void Dispose()
    {
        Close();
        _closing.Wait();
        if (_tried)
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    private SDL_AudioDeviceID OpenDevice()
    {
        _lastHeard = _seconds;
        if (IsOpen || _hasFailed)
            return _device;
        _closing.Wait();
        _device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
        _hasFailed = !IsOpen;
        if (_hasFailed)
            Log.Info($"No sound: {SDL_GetError()}");
        return _device;
    }

    // Closing waits about 50 ms for the device's thread, so it runs on a background thread. The streams are unbound first, which keeps
    // that thread away from them; each resumes at its position once it is bound again.
    private void Close()
    {
        if (IsOpen)
        {
            foreach (Voice voice in _voices)
                voice.Unbind();
            SDL_AudioDeviceID device = _device;
            _closing = Task.Run(() => SDL_CloseAudioDevice(device));
        }
        _device = 0;
        _hasFailed = false;
    }

    /// <summary>
    /// A voice as an SDL stream. SDL requests samples on its own thread with the stream locked; this class takes the same lock for its
    /// changes.
    /// </summary>
    private sealed class Voice : ISoundVoice
    {
        private readonly SdlSound _owner;
        private readonly SDL_AudioStream* _stream;
        private readonly GCHandle _self;
        private SoundWave? _wave;
        private int _next, _silence;
        private bool _loop, _paused, _disposed;

        public Voice(SdlSound owner)
        {
            _owner = owner;
            if (!owner._hasDriver)
                return;
            var form = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_S16LE, channels = 2, freq = 48000 };
            _stream = SDL_CreateAudioStream(&form, &form);
            _self = GCHandle.Alloc(this);
            SDL_SetAudioStreamGetCallback(_stream, &OnWanted, GCHandle.ToIntPtr(_self));
        }

        public bool IsAudible => _wave is not null && !_paused;

        public float Volume { set => SDL_SetAudioStreamGain(_stream, value); }

        public float Speed { set => SDL_SetAudioStreamFrequencyRatio(_stream, value); }

        public bool Loop { set => _loop = value; }

        public bool Paused
        {
            set
            {
                _paused = value;
                Connect();
            }
        }

        public void Play(SoundWave wave, double from, double delay)
        {
            if (_stream is null)
                return;
            SDL_LockAudioStream(_stream);
            SDL_ClearAudioStream(_stream);
            var form = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_S16LE, channels = wave.Channels, freq = wave.Rate };
            SDL_SetAudioStreamFormat(_stream, &form, null);
            _wave = wave;
            _next = (int)(from * wave.Rate) * wave.Channels;
            _silence = (int)(delay * wave.Rate) * wave.Channels;
            SDL_UnlockAudioStream(_stream);
            Connect();
        }

        public void Stop()
        {
            if (_stream is null)
                return;
            SDL_UnbindAudioStream(_stream);
            SDL_LockAudioStream(_stream);
            _wave = null;
            SDL_ClearAudioStream(_stream);
            SDL_UnlockAudioStream(_stream);
        }

        public void Dispose()
        {
            _owner._voices.Remove(this);
            if (_stream is null || _disposed)
                return;
            _disposed = true;
            SDL_DestroyAudioStream(_stream);
            _self.Free();
        }

        public void Unbind()
        {
            if (_stream is not null)
                SDL_UnbindAudioStream(_stream);
        }

        // Only bound streams cost the device any work.
        public void Connect()
        {
            if (_stream is null)
                return;
            if (!IsAudible || _owner.Paused)
            {
                SDL_UnbindAudioStream(_stream);
                return;
            }
            SDL_AudioDeviceID device = _owner.OpenDevice();
            if (device != 0 && SDL_GetAudioStreamDevice(_stream) == 0)
                SDL_BindAudioStream(device, _stream);
        }

        [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
        private static void OnWanted(nint self, SDL_AudioStream* stream, int more, int all) =>
            ((Voice)GCHandle.FromIntPtr(self).Target!).Feed(more / sizeof(short));

        private void Feed(int samples)
        {
            if (_wave is not { } wave)
                return;
            if (_silence > 0)
            {
                short* nothing = stackalloc short[1024];
                new Span<short>(nothing, 1024).Clear();
                for (; _silence > 0 && samples > 0; samples -= 1024, _silence -= 1024)
                    SDL_PutAudioStreamData(_stream, (nint)nothing, Math.Min(1024, _silence) * sizeof(short));
            }
            while (samples > 0 && _wave is not null)
            {
                int part = Math.Min(samples, wave.Samples.Length - _next);
                fixed (short* from = wave.Samples)
                    SDL_PutAudioStreamData(_stream, (nint)(from + _next), part * sizeof(short));
                samples -= part;
                _next += part;
                if (_next < wave.Samples.Length)
                    continue;
                _next = 0;
                if (_loop && wave.Samples.Length > 0)
                    continue;
                // The resampler holds back the last samples until the stream is flushed.
                _wave = null;
                SDL_FlushAudioStream(_stream);
            }
        }
    }
}
