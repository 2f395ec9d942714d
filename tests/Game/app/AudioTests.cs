/*
 * Plays sounds through hooks in a running game and counts the completion callbacks, for sounds
 * that end, repeat, are stopped, are disabled or cannot be read.
 */
using KRT.Audio;
using KRT.Common;

namespace Wendrel.Tests;

public class AudioTests
{
    [Fact]
    public void Who_waits_for_a_sound_goes_on_even_without_one()
    {
        using var game = GameTest.Start();
        game.RunUntil(() => KRTAudioManager.isAudioEnabled, 12);
        int ends = 0;
        KRTAudioHook hook = KRTCoreAudioHooks.instance.dealSound;
        float length = hook.clip!.Length;
        Assert.NotNull(hook.Play(() => ends++, delay: 0.5f));
        // Delay and clip together take 0.5 + length, so this stops 0.1 seconds short of the end
        // and the next run passes it.
        game.Run(0.4f + length);
        Assert.Equal(0, ends);
        game.Run(0.3);
        Assert.Equal(1, ends);

        hook.Play(() => ends++, timesToPlay: 3);
        game.Run(length * 2.9);
        Assert.Equal(1, ends);
        game.Run(length * 0.2 + 0.1);
        Assert.Equal(2, ends);

        KRTAudioRequest? endless = hook.Play(() => ends++, timesToPlay: KRTAudioRequest.INFINITE_LOOP);
        game.Run(length * 4);
        KRTAudioManager.instance.StopRequest(endless, callComplete: false);
        Assert.Equal(2, ends);
        // The clip outlives the stop for a while: it is still loaded after 4.9 seconds and gone
        // after 5.2.
        game.Run(4.9);
        Assert.True(hook.IsClipLoaded());
        game.Run(0.3);
        Assert.False(hook.IsClipLoaded());

        KRTGameManagerBase.instance.baseSettings.isAudioEnabled = false;
        // With audio off there is no request to return, yet the callback runs before Play returns,
        // taking the count from 2 to 3.
        Assert.Null(hook.Play(() => ends++));
        Assert.Equal(3, ends);
    }

    [Fact]
    public void A_sound_that_cannot_be_played_is_over_at_once()
    {
        using var game = GameTest.Start();
        game.RunUntil(() => KRTAudioManager.isAudioEnabled, 12);
        bool ended = false;
        new KRTAudioHook(new Sound("broken", static () => [1, 2, 3])).Play(() => ended = true);
        Assert.True(ended);
        game.ExpectError("This is no WAV file");
    }
}
