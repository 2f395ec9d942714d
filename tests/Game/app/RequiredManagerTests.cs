/*
 * Destroys one manager after the scene is built but before any frame is stepped, then expects the
 * first update to fail with an error that names the missing manager.
 */
using KRT.Goals;
using KRT.Localization;

namespace Wendrel.Tests;

public class RequiredManagerTests
{
    [Fact]
    public void A_missing_manager_is_named_and_fails_the_start()
    {
        using var game = EngineTest.Start(static () =>
        {
            KRTLocalization.SetLanguage(KRTLocalization.SYSTEM_LANGUAGE_CODE, save: false);
            GameScene.Create();
            KRTGoalsManager.instance.Object.Destroy();
        });
        game.Step(5);
        game.ExpectError("CRITICAL ERROR - No KRTGoalsManager on GameManager!");
        Assert.True(GameManager.AsGM.isStartFailing);
        game.ExpectError("DoFirstUpdateFailed");
    }
}
