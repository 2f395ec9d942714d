/*
 * Has the screens prepared while the table rests, then opens the avatar screen and expects its
 * entry to have left the prepared ones, the sign that opening consumed it.
 */
namespace Wendrel.Tests;

public class FirstUsesTests
{
    [Fact]
    public void Screens_are_compiled_at_rest_and_open_from_that_plan()
    {
        using GameTest game = GameFixture.StartAtTable("");
        Engine.Host.UsesPaintWorkers = true;
        FirstUses.PrepareLater();
        game.RunUntil(static () => Screens.Current.Prepared.ContainsKey("screens/avatars"), seconds: 60);

        WendrelUIManager.gameInstance!.ShowAvatarSelectorView(static _ => { }, onBack: null);
        game.Run(1);
        Assert.DoesNotContain("screens/avatars", Screens.Current.Prepared.Keys);
    }
}
