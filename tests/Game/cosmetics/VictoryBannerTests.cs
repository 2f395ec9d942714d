/*
 * Plays a victory banner of three kinds to its end, or cancels it just before, and checks what is
 * seen and how often the completion callback fires. The kind is set on the game settings and the
 * UI manager before CreateVictorySequence is called. The game then runs to just short of
 * completion, past it and far beyond.
 */
using KRT.Common;
using KRT.UI;

namespace Wendrel.Tests;

public class VictoryBannerTests
{
    public enum Banner { Standard, Reduced, Quick }

    [Theory]
    [InlineData(Banner.Standard, false)]
    [InlineData(Banner.Reduced, false)]
    [InlineData(Banner.Quick, false)]
    [InlineData(Banner.Standard, true)]
    [InlineData(Banner.Reduced, true)]
    [InlineData(Banner.Quick, true)]
    public void A_banner_shows_and_goes_and_completes_unless_it_is_cancelled(Banner kind, bool isCancelled)
    {
        using GameTest game = GameFixture.StartAtTable("");
        KRTUIManager ui = KRTUIManager.instance;
        GameManager.AsGM!.baseSettings.isReducedAnimationsEnabled = kind == Banner.Reduced;
        ui.useQuickVictoryAnimation = kind == Banner.Quick;
        KRTIWinningSequence step = ui.CreateVictorySequence("You won", "Well played", newRecord: false);
        // A count, unlike a flag, would show a second call. Cancelling leaves it at 0 even with
        // performCallback true.
        int completed = 0;
        step.StartSequence(() => completed++);
        // The quick banner completes after its card animation delay, the others after their full
        // duration. Stopping 0.1 short and then running 0.2 checks both sides of that moment.
        float wait = kind == Banner.Quick ? ui.quickVictoryCardAnimationDelay : step.GetDuration();
        game.Run(wait - 0.1);
        KRTVictoryAnimation view = ui.uiRoot.Object.AllBelow<KRTVictoryAnimation>().Single(static view => view.Object.Active);
        Assert.Equal("You won", view.headerLabel!.Text);
        Assert.Equal(kind == Banner.Standard, view.particleParent is { Active: true });
        Assert.Equal(0, completed);

        if (isCancelled)
            step.CancelSequence(performCallback: true, immediate: false);
        game.Run(0.2);
        Assert.Equal(isCancelled ? 0 : 1, completed);
        // The quick banner plays on above the card show.
        Assert.Equal(kind == Banner.Quick && !isCancelled, view.Object.Active);
        game.Run(6);
        Assert.False(view.Object.Active);
        Assert.Equal(isCancelled ? 0 : 1, completed);
    }
}
