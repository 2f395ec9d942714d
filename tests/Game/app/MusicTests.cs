/*
 * Runs the music manager in a small engine with silent songs of ten seconds, and checks its
 * states, the order in which songs are fetched, the end of a preview and the error for a missing
 * provider. Songs supplies the music and records each name it gives. StartMusic builds a manager
 * around it, and Run moves the engine, timers, tweens and music on together.
 */
using KRT.Animations;
using KRT.Audio;
using KRT.Common;
using KRT.Timer;
using MusicState = KRT.Audio.KRTMusicManager.MusicState;

namespace Wendrel.Tests;

public class MusicTests
{
    private sealed class Songs(int count) : KRTMusicProvider
    {
        private int _next;

        public List<string> Given { get; } = [];

        public override Sound? GetNextSong()
        {
            // Wraps round after the last song: with a count of 2 the names go 1, 2, 1.
            string name = $"song {_next++ % count + 1}";
            Given.Add(name);
            return new Sound(name, static () => SilentWave.Of(10));
        }

        public override bool NoSongsLeftBeforeLooping() => _next >= count;

        public override void UnloadAllMusicClips() { }
    }

    [Fact]
    public void Songs_follow_each_other_until_the_last()
    {
        using EngineTest game = SmallGame.Start();
        var (music, songs) = StartMusic(2, crossFadeTime: 2);
        music.loop = false;
        music.PlayMusic();
        Run(game, music, 0.7);
        Assert.Equal(MusicState.Playing, music.currentState);
        Run(game, music, 7);
        Assert.Single(songs.Given);
        // The cross-fade starts 2 seconds before the song's end, at 8. The runs so far add up to
        // 7.7 seconds, and this one reaches 8.2.
        Run(game, music, 0.5);
        Assert.Equal(["song 1", "song 2"], songs.Given);
        Run(game, music, 9);
        Assert.Equal(MusicState.Playing, music.currentState);
        Run(game, music, 2);
        Assert.Equal(MusicState.Stopped, music.currentState);
        // Whoever plays again hears the list from its start.
        Assert.Equal(["song 1", "song 2", "song 1"], songs.Given);
    }

    [Fact]
    public void A_preview_ends_by_itself()
    {
        using EngineTest game = SmallGame.Start();
        var (music, _) = StartMusic(1, crossFadeTime: 0);
        music.PreviewMusic(1);
        Run(game, music, 1);
        Assert.True(music.isPlaying);
        // A second preview during the first is refused with an error and does not lengthen the
        // first, which has stopped by the 2 second mark.
        music.PreviewMusic();
        game.ExpectError("Cannot preview music");
        Run(game, music, 1);
        Assert.Equal(MusicState.Stopped, music.currentState);
    }

    [Fact]
    public void A_missing_provider_is_reported_when_the_manager_is_created()
    {
        using EngineTest game = SmallGame.Start();
        KRTMusicManager music = new SceneObject("Music").Add<KRTMusicManager>();
        game.ExpectError("No music provider set");
        music.DoFirstUpdate();
        music.PlayMusic();
        Assert.False(music.isPlaying);
    }

    private static (KRTMusicManager Music, Songs Songs) StartMusic(int count, float crossFadeTime)
    {
        var scene = new SceneObject("Music");
        scene.Add<KRTTweenManager>();
        var songs = new Songs(count);
        // The provider is set inside the callback because a missing one is reported as soon as the
        // manager is created.
        KRTMusicManager music = scene.Add<KRTMusicManager>(m => (m.musicProvider, m.crossFadeTime) = (songs, crossFadeTime));
        music.DoFirstUpdate();
        return (music, songs);
    }

    private static void Run(EngineTest game, KRTMusicManager music, double seconds)
    {
        for (int frames = (int)(seconds * 60); frames > 0; frames--)
        {
            // The engine steps first, since Time.Delta is then the length of the frame just run.
            game.Step();
            var step = new KRTTimeVals(Time.Delta, Time.Delta);
            KRTTimerManager.instance.DoUpdate(step);
            KRTTweenManager.instance.DoUpdate(step);
            music.DoUpdate(step);
        }
    }
}
