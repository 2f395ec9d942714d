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
        SDL.SDL3.SDL_SetHint(SDL.SDL3.SDL_HINT_AUDIO_DRIVER, "dummy"u8);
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
