/*
 * Lets a trophy view load itself from fields set beforehand, then makes a second load fail on an
 * empty asset format, which must be reported and still leave a picture.
 */
using KRT.UI;
using KRT.UI.DailyChallenges;

namespace Wendrel.Tests;

/// <summary>A trophy that loads itself, with no script to do it.</summary>
public class TrophyViewTests
{
    [Fact]
    public void A_trophy_loads_the_month_and_metal_of_its_template()
    {
        using GameTest game = GameFixture.StartAtTable("");
        // The fields are set inside the callback because nothing here calls the first load: the
        // view has to find them when it is enabled.
        KRTTrophyMonthView trophy = new SceneObject("Trophy").Add<KRTTrophyMonthView>(static view =>
        {
            view.trophyMain = new SceneObject("Cup", KRTUIManager.instance.uiRoot.Object).Add<Image>();
            view.loadModeType = KRTTrophyMonthView.PlayModeLoadMode.LoadConfigOnEnable;
            view.currMonth = Month.May;
            view.currTrophyColor = KRTTrophyMonthView.TrophyType.Gold;
        });
        Assert.Equal((Month.May, trophy.data.goldMaterial), (trophy.loadedMonth, trophy.trophyMain.Color));

        trophy.data.trophyFormat = "";
        trophy.LoadTrophy(Month.June, KRTTrophyMonthView.TrophyType.Gold, withWreath: false, isDisabled: false);
        game.ExpectError("asset path is empty");
        Assert.NotNull(trophy.trophyMain.Sprite);
    }
}
