using KRT.Common;

namespace Wendrel.Tests.Foundation;

/// <summary>The whole game over a save that went wrong: it always opens, and loses no more than it must.</summary>
public class SaveScenarioTests
{
    [Fact]
    public void A_value_of_another_type_costs_only_its_own_part_and_is_kept_aside()
    {
        using GameTest first = Started();
        DateTime installed = GameManager.AsGM!.freshInstallDateTime;
        first.Close();

        using (var machine = EngineTest.Start(static () => { }, earlier: first))
        {
            var store = new KRTPlayerPrefs("");
            store.LoadPrefs();
            store.SetString(KRTUserSettings.HANDEDNESS_KEY, "odd");
            store.SavePrefs();
        }

        using GameTest next = Started(first);
        Assert.Equal(installed, GameManager.AsGM!.freshInstallDateTime);
        Assert.True(next.Files.Exists(KRTStorageManager.UNREADABLE_COPY));
        next.Close();

        using GameTest last = Started(next);
        next.ExpectError("Handedness", times: 2);
    }

    [Fact]
    public void A_killed_game_goes_on_from_its_last_save()
    {
        using GameTest first = Started();
        GameManager.AsGM!.baseSettings.backButtonUndo = true;
        first.Minimise();
        first.Restore();
        GameManager.AsGM!.baseSettings.backButtonUndo = false;
        first.Kill();
        using GameTest next = Started(first);
        Assert.False(GameManager.AsGM!.isFreshInstall);
        Assert.True(GameManager.AsGM!.baseSettings.backButtonUndo);
    }

    [Fact]
    public void With_both_files_damaged_the_copy_in_the_preferences_opens()
    {
        using GameTest first = Started();
        DateTime installed = GameManager.AsGM!.freshInstallDateTime;
        first.Close();
        foreach (string path in KRTFileSaveLoad.GetPossibleFilePaths("", fileAFirst: true).Where(first.Files.Exists))
            first.Files.Damage(path);
        using GameTest next = Started(first);
        Assert.False(GameManager.AsGM!.isFreshInstall);
        Assert.Equal(installed, GameManager.AsGM!.freshInstallDateTime);
        next.ExpectError(["The file is corrupt", "FileDecryptionFail", "SavedFileNotFound"]);
    }

    [Fact]
    public void On_a_full_disk_the_game_still_opens_and_closes()
    {
        using GameTest first = Started();
        first.Close();
        first.Files.FailWrites = true;
        using GameTest full = Started(first);
        Assert.False(GameManager.AsGM!.isFreshInstall);
        full.Close();
        full.Files.FailWrites = false;
        using GameTest next = Started(full);
        Assert.False(GameManager.AsGM!.isFreshInstall);
        full.ExpectError(["FileSaveWriteException", "PlayerPrefsSaveException", "All attempts to save", "preferences were not saved"]);
    }

    private static GameTest Started(GameTest? earlier = null)
    {
        GameTest game = GameTest.Start(earlier: earlier);
        game.RunUntil(static () => GameManager.AsGM is { isInitialized: true });
        return game;
    }
}
