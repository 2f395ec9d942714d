namespace Wendrel.Tests.App;

public class SupportMailTests
{
    [Fact]
    public void Without_a_mail_program_the_text_can_be_copied()
    {
        using GameTest game = GameTest.Start();
        game.RunUntil(static () => GameManager.AsGM is { isInitialized: true });
        game.Run(3);
        KRT.UI.KRTUIManager.instance.DismissAllViewsImmediately();
        game.Machine.Platform.OpensLinks = false;
        GameManager.AsGM!.WriteMail("help@example.org", "Cards", "My problem");
        game.Run(1);
        Assert.Contains("help@example.org", EngineTest.Text("mainText"), StringComparison.Ordinal);
        game.Click("button2");
        Assert.Equal("My problem", game.Machine.Platform.Clipboard);
    }
}
