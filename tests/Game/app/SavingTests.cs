/*
 * Tests the first update and the saving of the framework's manager through SmallGame, which has no
 * table. Steps added to SmallGame run after the framework's own, and its Save delegate is called
 * as one more part of each save. A test can therefore make either of them count or throw, then
 * look at the counters or at the store.
 */
using KRT.Common;
using KRT.Timer;

namespace Wendrel.Tests;

public class SavingTests
{
    [Fact]
    public void A_first_update_that_fails_goes_on_where_it_failed()
    {
        using EngineTest game = SmallGame.Start();
        // The steps are added before the first frame, because SmallGame copies its list when the
        // framework gathers the steps of the first update.
        int steps = 0, tries = 0;
        SmallGame.Current.Steps.AddRange(
        [
            () => steps++,
            () =>
            {
                if (++tries < 3)
                    throw new InvalidOperationException("not yet");
            },
        ]);
        // Two frames make two failing tries, and the third frame succeeds. The step before it ran
        // once, so a retry begins at the step that threw.
        game.Step(2);
        Assert.False(SmallGame.Current.isInitialized);
        game.Step();
        Assert.True(SmallGame.Current.isInitialized);
        Assert.Equal((1, 3), (steps, tries));
        game.ExpectError("DoFirstUpdateFailed");
        game.ExpectError("able to recover after 2 attempts");
    }

    [Fact]
    public void Saves_keep_a_second_apart_but_for_the_last_one()
    {
        using EngineTest game = SmallGame.Start();
        // The counter goes in after two seconds, so that saves made by the start are not counted.
        game.Run(2);
        int saves = 0;
        SmallGame.Current.Save = _ => saves++;
        SmallGame.Current.SaveSoon();
        SmallGame.Current.SaveSoon();
        // The first request is written at once and the second is held back until the timers move
        // on.
        Assert.Equal(1, saves);
        KRTTimerManager.instance.DoUpdate(KRTTimeVals.ONE);
        Assert.Equal(2, saves);
        SmallGame.Current.SaveSoon();
        SmallGame.Current.SaveNow();
        // The request before SaveNow was still held back, so the two together make one more save,
        // not two.
        Assert.Equal(3, saves);
        game.Minimise();
        Assert.Equal(4, saves);
        game.Restore();
        game.Close();
        Assert.Equal(5, saves);
    }

    [Fact]
    public void A_part_that_fails_keeps_what_it_had_saved()
    {
        using EngineTest game = SmallGame.Start();
        game.Run(0.2);
        SmallGame.Current.Save = static writer =>
        {
            writer.SetInt("first", 1);
            writer.SetInt("second", 1);
        };
        SmallGame.Current.SaveNow();
        // Changed between the two saves, so that the second one has something new from a part that
        // does not fail.
        SmallGame.Current.baseSettings.backButtonUndo = true;
        SmallGame.Current.Save = static writer =>
        {
            writer.SetInt("first", 2);
            throw new InvalidOperationException("broken");
        };
        SmallGame.Current.SaveNow();
        KRTIStorageReader store = KRTStorageManager.instance.GetAndReloadStorageReader("");
        // The failing part had already written 2 under "first" when it threw, yet both its values
        // stay at 1, while the setting from the other part is saved as true.
        Assert.Equal((1, 1, true),
            (store.GetInt("first", 0), store.GetInt("second", 0), store.GetBool("BackButtonUndo", defaultValue: false)));
        game.ExpectError("SaveMyDataFailed");
    }

    [Fact]
    public void Deleting_the_data_takes_photos_cached_cards_and_damaged_saves_too()
    {
        using EngineTest game = SmallGame.Start();
        string[] files =
        [
            KRTCustomBackgroundDefinition.GetLandscapeName(), KRTCustomCardBackDefinition.GetCustomCardBackFilePath(),
            "CardAtlas.png", "CardAtlas.dat", "KRTPlayerPrefsA-damaged.txt", "preferences-damaged-2.json",
            "KRTPlayerPrefs.unreadable.txt",
        ];
        // One byte is enough, since only the existence of the files is checked.
        foreach (string file in files)
            Files.Write(file, [1]);
        SmallGame.Current.DeleteGameData(argAllowSaving: false);
        Assert.DoesNotContain(files, Files.Exists);
    }
}
