/*
 * Offers three ways of scoring as radio buttons and carries out the choice. Each entry tests
 * gameSettings to learn whether it is chosen, and picking one runs its Choose method, then renames
 * the settings menu entry and refreshes the scoring menu. The settings scoringOption and
 * vegasCumulativeEnabled hold the state together. Leaving cumulative scoring first stores the
 * running total and then lets the player erase it.
 */
using KRT.Localization;
using KRT.UI;

namespace Wendrel;

// The scoring option menu: Standard, Vegas or Vegas cumulative.
public sealed partial class GameManager
{
    private bool IsVegasCumulative => gameSettings is { scoringOption: ScoringOption.Vegas, vegasCumulativeEnabled: true };

    public void CreateScoringOptionSelection()
    {
        WendrelUIManager ui = WendrelUIManager.gameInstance;
        ui.scoringOptionMenu = ui.CreateScoringOptionMenu(
            Text(LocKey.Game.SCORING_OPTION), CreateScoringEntries(), ui.DismissScoringOptionMenu, Text(LocKey.KRT.DONE));
    }

    /// <summary>Asks whether to save or erase the cumulative total. The new scoring option applies at once either way.</summary>
    public void ShowSaveEraseCumulativePopup() => UI.ShowMessageBox(UI.CreateMessageBox()
        .SetTitle(Text(LocKey.Game.VEGAS_CUMULATIVE_OPTION)).SetMainText(Text(LocKey.Game.VEGAS_CUMULATIVE_SCORE_SAVE_MESSAGE))
        .SetImage(WARNING_IMAGE)
        .SetButton1(Text(LocKey.KRT.ERASE), EraseCumulativeScore, KRTMessageBoxController.ButtonColor.Red)
        .SetButton2(Text(LocKey.KRT.SAVE), SaveCumulativeScore, KRTMessageBoxController.ButtonColor.Blue));

    /// <summary>
    /// With Standard or Vegas set, exactly one test is true: the second and third entries differ
    /// only in vegasCumulativeEnabled, which the first ignores.
    /// </summary>
    internal List<KRTListViewEntryModelBase> CreateScoringEntries() =>
    [
        Choice(
            "standardScoringOption", LocKey.Game.SCORING_STANDARD, LocKey.Game.STANDARD_SCORING_DESCRIPTION,
            () => gameSettings.scoringOption == ScoringOption.Standard, ChooseStandard),
        Choice(
            "vegasScoringOption", LocKey.Game.SCORING_VEGAS, LocKey.Game.VEGAS_SCORING_DESCRIPTION,
            () => gameSettings is { scoringOption: ScoringOption.Vegas, vegasCumulativeEnabled: false }, ChooseVegas),
        Choice(
            "vegasCumulativeOption", LocKey.Game.VEGAS_CUMULATIVE_OPTION, LocKey.Game.VEGAS_CUMULATIVE_SCORING_DESCRIPTION,
            () => IsVegasCumulative, ChooseVegasCumulative),
    ];

    private KRTListViewEntryModelToggle Choice(
        string id, LocKey.Game name, LocKey.Game description, Func<bool> isChosen, Action choose) => new()
        {
            ID = id, name = Text(name), description = Text(description), displayAsRadioButton = true, getCheckBoxValue = isChosen,
            setCheckBoxValue = chosen =>
            {
                // Being unticked needs no work, since the entry that gets ticked writes both
                // settings.
                if (!chosen)
                    return;
                choose();
                // Built after choose has run, because GetScoringText reads the settings that
                // choose changes. Either menu may be absent, and is then skipped.
                string title = KRTLocalization.Get(LocKey.Game.SCORE_SETTINGS_TITLE, GetScoringText());
                UI.settingsMenu?.UpdateEntrySettingName("ScoringOption", title);
                WendrelUIManager.gameInstance.scoringOptionMenu?.Refresh();
            },
        };

    public string GetScoringOptionName() =>
        gameSettings.scoringOption == ScoringOption.Standard ? "Standard"
        : gameSettings.vegasCumulativeEnabled ? "VegasCumulative" : "Vegas";

    /// <summary>
    /// Gives the translated name for display, where GetScoringOptionName gives fixed English words
    /// for the same three cases.
    /// </summary>
    private string GetScoringText() => Text(
        gameSettings.scoringOption == ScoringOption.Standard ? LocKey.Game.SCORING_STANDARD
        : gameSettings.vegasCumulativeEnabled ? LocKey.Game.VEGAS_CUMULATIVE_OPTION : LocKey.Game.SCORING_VEGAS);

    private void ChooseStandard()
    {
        // Must come before the assignment below, because it reads the old settings to see whether
        // a cumulative total is being left. Going from cumulative to Standard, it finds Vegas and
        // true, saves and asks; after the assignment it would find Standard and do nothing.
        LeaveVegasCumulative();
        (gameSettings.scoringOption, gameSettings.vegasCumulativeEnabled) = (ScoringOption.Standard, false);
    }

    private void ChooseVegas()
    {
        LeaveVegasCumulative();
        (gameSettings.scoringOption, gameSettings.vegasCumulativeEnabled) = (ScoringOption.Vegas, false);
        gameLogic.vegasTotal.OnPlainVegasChosen();
    }

    /// <summary>
    /// Needs no LeaveVegasCumulative call, as the cumulative total is not being left.
    /// </summary>
    private void ChooseVegasCumulative()
    {
        (gameSettings.scoringOption, gameSettings.vegasCumulativeEnabled) = (ScoringOption.Vegas, true);
        gameLogic.vegasTotal.OnCumulativeChosen();
    }

    private void LeaveVegasCumulative()
    {
        if (!IsVegasCumulative)
            return;
        // Saved before the popup, so that quitting without an answer keeps the total.
        SaveCumulativeScore();
        ShowSaveEraseCumulativePopup();
    }

    private void SaveCumulativeScore()
    {
        // If the current game has no Vegas score, the stored total is left unchanged.
        if (gameLogic is { score: VegasScore score } logic)
            logic.SetCumulativeSavedScore(score, markDirtyAfter: false, forceSet: false);
    }

    private void EraseCumulativeScore() => gameLogic.EraseCumulativeSavedScore();
}
