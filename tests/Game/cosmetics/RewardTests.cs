/*
 * Checks how earned card backs and backgrounds are unlocked, announced, saved and loaded again.
 * The first test drives a running table, because an unlock switches entries of the game's shared
 * catalogue and brings up a message; the second sends a handwritten save through a load and a
 * save. Both use a private subclass that hands in its own reward definitions.
 */
using KRT.Common;
using KRT.UI;

namespace Wendrel.Tests;

public class RewardTests
{
    private const string Key = KRTVisualCustomizationUnlockableRewards.UNLOCKABLE_REWARDS_KEY;

    [Fact]
    public void A_card_back_is_offered_once_it_is_earned_and_stays_so()
    {
        using GameTest game = GameFixture.StartAtTable("--screen 1600x1000@96");
        KRTCustomizationOptions catalogue = GameLogic.gameInstance.playCustomizationOptions!;
        var souvenir = new KRTCardBackReward { rewardKey = "souvenir", cardBackId = 2 };
        var rewards = new Rewards(souvenir);
        rewards.LoadMyData(new KRTDictionaryStorage());
        Assert.False(catalogue.GetCardBackForId(2)!.IsActive);

        Assert.True(rewards.AttemptToUnlockCardBackReward("souvenir", showMessage: true));
        // The repeated unlock returns false, so a caller can tell a new reward from one already
        // earned.
        Assert.False(rewards.AttemptToUnlockCardBackReward("souvenir", showMessage: true));
        rewards.AttemptToUnlockDynamicReward(KRTVisualCustomizationRewardType.Background, "1");
        game.Run(1);
        Assert.Contains("yours to keep", EngineTest.Text("mainText"), StringComparison.Ordinal);
        game.Click("button2");
        game.Run(2);
        Assert.True(KRTUIManager.instance.IsViewTypeDisplayed(typeof(KRTCustomizePreviewController)));

        var save = new KRTDictionaryStorage();
        rewards.SaveMyData(save);
        Assert.Equal("souvenir=1,DYNAMICREWARD%1%1=1", save.GetString(Key, ""));
        // The catalogue outlives the Rewards object, so both entries are switched off by hand;
        // only the load that follows can turn them on again.
        catalogue.GetCardBackForId(2)!.IsActive = catalogue.GetBackgroundForId(1)!.IsActive = false;
        new Rewards(souvenir).LoadMyData(save);
        Assert.True(catalogue.GetCardBackForId(2)!.IsActive && catalogue.GetBackgroundForId(1)!.IsActive);
    }

    [Fact]
    public void What_cannot_be_read_counts_as_locked()
    {
        using GameTest game = GameTest.Start();
        game.RunUntil(static () => KRTGameManagerBase._dismissLoadingScreen);
        var save = new KRTDictionaryStorage();
        // Of the seven entries, the one without a name and the one without "=" are dropped, "yes"
        // becomes 0, and a stays 1 despite the later a=0.
        save.SetString(Key, "a=1,b=0,c=yes,=1,d,a=0,DYNAMICREWARD%9%7=0");
        var rewards = new Rewards();
        rewards.LoadMyData(save);
        rewards.SaveMyData(save);
        Assert.Equal("a=1,b=0,c=0,DYNAMICREWARD%9%7=0", save.GetString(Key, ""));
        game.ExpectError("Reward type is not defined");
    }

    private sealed class Rewards(params KRTVisualCustomizationReward[] all) : KRTVisualCustomizationUnlockableRewards
    {
        protected override IReadOnlyList<KRTVisualCustomizationReward> LoadRewardDefinitions() => all;
    }
}
