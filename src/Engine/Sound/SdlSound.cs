/*
 * Plays sounds through SDL audio streams. The output device is opened once, by the first Open, and
 * each voice has a stream of its own that is bound to the device only while it should sound. Play
 * stores a wave and turns its times into sample counts; SDL then calls OnWanted on its own thread,
 * which finds the voice through a GCHandle and has Feed push silence first and samples after it.
 * Both threads use _wave, _next and _silence, so Play and Stop change them with the stream locked.
 * Without a device a voice has no stream, and Play, Stop and Dispose return at once.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Felt;

/// <summary>The machine's loudspeakers, opened with the first voice. Without any, voices are silent.</summary>
internal sealed unsafe class SdlSound : ISoundDevice
{
    private SDL_AudioDeviceID _device;
    /// <summary>
    /// Set before the attempt, so a machine without sound is asked and logged once, not again for
    /// each voice.
    /// </summary>
    private bool _tried;

    public bool Paused
    {
        get;
        set
        {
            field = value;
            if (_device == 0)
                return;
            if (value)
                SDL_PauseAudioDevice(_device);
            else
                SDL_ResumeAudioDevice(_device);
        }
    }

    public ISoundVoice Open()
    {
        if (!_tried)
        {
            _tried = true;
            // With no format given, SDL chooses the device's own; a bound stream converts to it.
            if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
                _device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
            if (_device == 0)
                Log.Info($"No sound: {SDL_GetError()}");
        }
        return new Voice(_device);
    }

    public void Dispose()
    {
        if (_device != 0)
            SDL_CloseAudioDevice(_device);
        if (_tried)
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        _device = 0;
    }

    /// <summary>SDL asks for samples on its own thread, with the stream locked; this class locks it for its changes.</summary>
    private sealed class Voice : ISoundVoice
    {
        private readonly SDL_AudioDeviceID _device;
        private readonly SDL_AudioStream* _stream;
        private readonly GCHandle _self;
        private SoundWave? _wave;
        private int _next, _silence;
        private bool _loop, _paused, _bound, _disposed;

        public Voice(SDL_AudioDeviceID device)
        {
            _device = device;
            if (device == 0)
                return;
            var form = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_S16LE, channels = 2, freq = 48000 };
            _stream = SDL_CreateAudioStream(&form, &form);
            // The handle keeps the voice from being collected while native code holds its address,
            // so a voice must be disposed to be released.
            _self = GCHandle.Alloc(this);
            SDL_SetAudioStreamGetCallback(_stream, &OnWanted, GCHandle.ToIntPtr(_self));
        }

        public float Volume { set => SDL_SetAudioStreamGain(_stream, value); }

        public float Speed { set => SDL_SetAudioStreamFrequencyRatio(_stream, value); }

        public bool Loop { set => _loop = value; }

        public bool Paused
        {
            set
            {
                _paused = value;
                // Unbinding keeps _next and the queued samples, so a resumed sound goes on where
                // it stopped. Without a wave there is nothing to bind.
                Bind(!value && _wave is not null);
            }
        }

        public void Play(SoundWave wave, double from, double delay)
        {
            if (_stream is null)
                return;
            SDL_LockAudioStream(_stream);
            SDL_ClearAudioStream(_stream);
            var form = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_S16LE, channels = wave.Channels, freq = wave.Rate };
            // The null leaves the output side as it is; only the input side follows the wave.
            SDL_SetAudioStreamFormat(_stream, &form, null);
            _wave = wave;
            // The cast comes before the multiplication, so the index falls on the first channel of
            // a frame: 0.5 s at 44100 Hz in stereo gives 22050 * 2 = 44100.
            _next = (int)(from * wave.Rate) * wave.Channels;
            _silence = (int)(delay * wave.Rate) * wave.Channels;
            SDL_UnlockAudioStream(_stream);
            Bind(!_paused);
        }

        public void Stop()
        {
            if (_stream is null)
                return;
            Bind(false);
            SDL_LockAudioStream(_stream);
            _wave = null;
            SDL_ClearAudioStream(_stream);
            SDL_UnlockAudioStream(_stream);
        }

        public void Dispose()
        {
            if (_stream is null || _disposed)
                return;
            _disposed = true;
            // The stream goes first, as its callback resolves the handle until then.
            SDL_DestroyAudioStream(_stream);
            _self.Free();
        }

        // Only bound streams cost the device any work.
        private void Bind(bool bind)
        {
            if (_stream is null || _bound == bind)
                return;
            _bound = bind;
            if (bind)
                SDL_BindAudioStream(_device, _stream);
            else
                SDL_UnbindAudioStream(_stream);
        }

        /// <summary>
        /// SDL counts in bytes of the input format, and a sample has two: 4096 bytes become
        /// Feed(2048), counted over all channels.
        /// </summary>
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
                // The last block may take _silence below 0, which counts as done: 1500 puts 1024
                // and then 476, leaving -548.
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
                // A loop goes on within the same call, so no gap is heard. An empty wave must end
                // here, since it would never lower samples and the loop would not finish.
                if (_loop && wave.Samples.Length > 0)
                    continue;
                // The last samples wait for followers to be blended with, unless told that none come.
                _wave = null;
                SDL_FlushAudioStream(_stream);
            }
        }
    }
}
