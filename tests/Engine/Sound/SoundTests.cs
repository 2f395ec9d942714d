using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Wendrel.Tests;

public sealed class SoundTests : IDisposable
{
    private readonly EngineTest _app = EngineTest.Start(static () => { });
    private readonly SoundSource _source = new() { Sound = new Felt.Sound("second", static () => SilentWave.Of(seconds: 1)) };

    public void Dispose() => _app.Dispose();

    [Fact]
    public void A_sound_plays_from_the_call_to_its_end()
    {
        _source.Play();
        Assert.True(_source.IsPlaying);
        _app.Run(0.95);
        Assert.True(_source.IsPlaying);
        _app.Run(0.1);
        Assert.False(_source.IsPlaying);
        Assert.Single(_app.Machine.Sound.Played);
    }

    [LinuxFact]
    public void The_device_is_open_only_around_sounds_in_a_window_that_is_seen()
    {
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        using var device = new SdlSound();
        using ISoundVoice voice = device.Open();
        voice.Loop = true;
        voice.Play(_source.Sound!.Wave, 0, 0);
        device.Step(100);
        Assert.True(device.IsOpen);
        device.Paused = true;
        Assert.False(device.IsOpen);
        device.Paused = false;
        Assert.True(device.IsOpen);
        voice.Stop();
        device.Step(105);
        Assert.True(device.IsOpen);
        device.Step(130);
        Assert.False(device.IsOpen);
        voice.Play(_source.Sound.Wave, 0, 0);
        Assert.True(device.IsOpen);
    }

    /// <summary>SDL's disk driver stands for the sound server. On a full disk its device is lost as with a server that ends.</summary>
    [LinuxFact]
    public void Voices_play_on_when_the_sound_server_comes_late_or_is_restarted()
    {
        string file = Path.GetTempFileName();
        using var heard = new FileStream(
            file, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite, bufferSize: 0, FileOptions.DeleteOnClose);
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "disk"u8);
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, "/missing/server"u8);
        using var device = new SdlSound();
        using ISoundVoice loop = device.Open(), unheard = device.Open(), next = device.Open();
        (loop.Volume, loop.Speed, loop.Loop) = (0.5f, 2, true);
        loop.Play(new SoundWave([.. Enumerable.Repeat<short>(8000, 1000), .. Enumerable.Repeat<short>(-8000, 1000)], 1, 22_050), 0, 0);
        unheard.Play(new SoundWave([.. Enumerable.Repeat<short>(30_000, 1000)], 1, 22_050), 0, 0);
        Assert.False(PlaysAt(10));

        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, file);
        Assert.False(PlaysAt(19));
        Assert.True(PlaysAt(20));
        AssertOnlyLoopIsHeard();

        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, "/dev/full"u8);
        device.Paused = true;
        device.Paused = false;
        Assert.True(SpinWait.SpinUntil(static () => SDL_GetAudioPlaybackDevices() is { Count: 0 }, 10_000));
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, file);
        Assert.True(SpinWait.SpinUntil(() => PlaysAt(40), 10_000));
        AssertOnlyLoopIsHeard();

        // No samples are requested between these steps.
        for (double seconds = 41; device.IsOpen && seconds < 100; seconds += 0.2)
            device.Step(seconds);
        Assert.False(device.IsOpen);
        Assert.True(SpinWait.SpinUntil(() => PlaysAt(100), 10_000));
        AssertOnlyLoopIsHeard();

        bool PlaysAt(double seconds)
        {
            device.Step(seconds);
            next.Play(_source.Sound!.Wave, 0, 0);
            return device.IsOpen;
        }

        void AssertOnlyLoopIsHeard()
        {
            var samples = new short[20_000];
            Assert.True(SpinWait.SpinUntil(() => heard.Length >= samples.Length * sizeof(short), 10_000));
            heard.Position = 0;
            heard.ReadExactly(MemoryMarshal.AsBytes(samples.AsSpan()));
            heard.SetLength(0);
            Assert.InRange(samples.Max(), 3900, 5000);
            Assert.InRange(Enumerable.Range(2, samples.Length - 2).Count(i => samples[i] > 0 != samples[i - 2] > 0), 16, 24);
        }
    }

    [Fact]
    public void Pitch_changes_how_long_it_takes()
    {
        _source.Pitch = 2;
        _source.Play();
        _app.Run(0.25);
        _source.Pitch = 0.5f;
        _app.Run(0.9);
        Assert.True(_source.IsPlaying);
        _app.Run(0.15);
        Assert.False(_source.IsPlaying);
    }

    [Fact]
    public void Ending_a_loop_lets_the_running_pass_end()
    {
        _source.Loop = true;
        _source.Play();
        for (int i = 0; i < 25; i++)
        {
            _app.Run(0.1);
            Assert.True(_source.IsPlaying);
        }
        _source.Loop = false;
        _app.Run(0.45);
        Assert.True(_source.IsPlaying);
        _app.Run(0.1);
        Assert.False(_source.IsPlaying);
    }

    [Fact]
    public void Time_spent_paused_or_waiting_does_not_shorten_it()
    {
        _source.Play(delay: 0.5);
        _app.Run(1);
        _source.Pause();
        Assert.False(_source.IsPlaying);
        _app.Run(5);
        _source.Resume();
        Assert.Equal(0.5, _source.Position, 0.01);
        _app.Run(0.4);
        Assert.True(_source.IsPlaying);
        _app.Run(0.2);
        Assert.False(_source.IsPlaying);
    }

    [Fact]
    public void Files_that_are_no_sound_are_refused()
    {
        byte[] file = SilentWave.Of(1);
        Assert.Equal(1, SoundWave.Read(file).Length, 0.001);
        Assert.Throws<InvalidDataException>(() => SoundWave.Read(file.AsSpan(0, 40)));
        Assert.Throws<InvalidDataException>(() => SoundWave.Read("RIFF"u8));
        file[34] = 24;
        Assert.Throws<InvalidDataException>(() => SoundWave.Read(file));
    }
}
