/*
 * Fills one results layout with its texts, table, icon, buttons and leaderboard entry. Init comes
 * first: it hides the optional parts, and the setters called afterwards show those that are
 * needed. InsertTableEntries writes the rows and keeps the data in resultsData, from which
 * StartStarRotation later picks the rows that get a star. StopStarRotation ends those animations
 * together with the rows' counting sound.
 */
using System.Text;
using KRT.Extensions;

namespace KRT.UI;

// The content of one layout.
public partial class KRTResultsElements
{
    /// <summary>
    /// The table inserted last, by InsertTableEntries or InsertTableEntriesForSpecialEventResult;
    /// null until then, which makes StartStarRotation do nothing.
    /// </summary>
    private KRTResultsData? resultsData;

    public void Init()
    {
        // A flasher that is already assigned is kept; otherwise it is looked up on button two.
        nextDealFlasher ??= buttonTwo.Object.Get<KRTImageFlasher>();
        leaderboardContainer.Active = subHeaderLabel.Object.Active = false;
        leaderboardSubheaderLabel.Object.Active = subHeaderParentObject.Active = false;
        SetActive(subHeaderDescriptionLabel.Object, active: false);
        defaultResultsContainer.Active = true;
        SetActive(specialEventsResultsContainer, active: false);
        SetActive(specialEventsMapText.Object, active: false);
    }

    public void SetHeaderText(string argText)
    {
        // Empty text hides the header, whereas Show activates its label even for empty text.
        headerLabel.Object.Active = argText.Length > 0;
        headerLabel.Text = argText;
    }

    /// <summary>A new high score uses the highlighted labels; any other text uses the plain one.</summary>
    public void SetSubHeaderText(string argText, bool argNewHighScore)
    {
        subHeaderParentObject.Active = argNewHighScore;
        leaderboardSubheaderLabel.Object.Active = !argNewHighScore;
        if (!argNewHighScore)
            leaderboardSubheaderLabel.Text = argText;
        // Without a high score the loop runs over an empty list, so the highlighted labels keep
        // their old text under the hidden parent.
        foreach (Label label in argNewHighScore ? subHeaderLabelsBlue : [])
            label.Text = argText;
    }

    public void SetInfoText(string argText) => Show(subHeaderLabel, argText);

    public void SetSubInfoText(string argText) => Show(subHeaderDescriptionLabel, argText);

    public void InsertTableEntries(KRTResultsData argData)
    {
        resultsData = argData;
        leftColumnTitle.Text = argData.leftColumnTitle;
        rightColumnTitle.Text = argData.rightColumnTitle;
        // The layout's rows set the limit. With 3 rows and 2 entries the third row is hidden; with
        // 3 rows and 5 entries the last two entries are not shown.
        for (int i = 0; i < resultRows.Length; i++)
        {
            bool hasRow = i < argData.resultRows.Count;
            resultRows[i].SetVisible(hasRow);
            // All rows count up together, so only the first plays the sound.
            if (hasRow)
                resultRows[i].Configure(argData.resultRows[i], i == 0 && Object.Active);
        }
    }

    public void SetButtonOneText(string argText) => buttonOne.label.Text = argText;

    public void SetButtonTwoText(string argText) => buttonTwo.label.Text = argText;

    /// <summary>
    /// Adds to the button's actions and does not replace them, so calling this twice with one
    /// action registers it twice. The same holds for button two and the puzzle piece button.
    /// </summary>
    public void SetButtonOneCallback(Action argCallback) => buttonOne.Clicked.Add(argCallback);

    public void SetButtonTwoCallback(Action argCallback) => buttonTwo.Clicked.Add(argCallback);

    public void SetupPuzzlePieceButton(Action argCallback) => puzzlePieceButton.Clicked.Add(argCallback);

    public void SetNextDealButtonFlashing(bool argFlash) =>
        nextDealFlasher?.SetFlashing(argFlash, 0.8f, 1.5f, 0.2f, argBlockFrameRateLimiter: true);

    public void SetResultIcon(KRTResultIcons argIcon)
    {
        // The enum value is the array index, so resultIcons must keep the order of KRTResultIcons.
        // A value beyond the array's end hides all icons.
        for (int i = 0; i < resultIcons.Length; i++)
            resultIcons[i].Active = i == (int)argIcon;
        bool isCrown = argIcon is KRTResultIcons.Crown or KRTResultIcons.JeweledCrown or KRTResultIcons.CrownPerfectLate or
            KRTResultIcons.CrownPerfectOnTime;
        // The crown view is separate from the icon array and must be switched off for icons that
        // aren't crowns, or an earlier crown would stay visible.
        crownView.Object.Active = isCrown;
        if (isCrown)
            crownView.LoadCrownForResultsType(argIcon);
    }

    /// <summary>Shows the leaderboard button. Repeated calls add their actions.</summary>
    public void SetupLeaderboardButton(int argCount, Action argAction, LeaderboardImages argImage)
    {
        leaderboardContainer.Active = true;
        leaderboardButtonView.SwapTo(argImage);
        leaderboardButton.Clicked.Add(argAction);
        // A count of zero attaches no badge but doesn't remove an earlier one;
        // ClearLeaderboardButtonBadge does that.
        if (argCount > 0)
            KRTBadge.Attach(leaderboardButton);
    }

    public void ClearLeaderboardButtonBadge() => KRTBadge.Remove(leaderboardButton);

    /// <summary>Keeps the leaderboard button below any modular content.</summary>
    public void PositionLeaderboardButton()
    {
        Layout.Update();
        leaderboardContainer.SetParent(contentsContainer.Object, keepWorld: false);
        // The largest index asks for the last place, however many siblings there are.
        leaderboardContainer.Index = int.MaxValue;
    }

    public void SetPuzzlePieceTimerEnabled(bool argEnabled) => puzzlePieceTimerContainer.Active = argEnabled;

    public void SetTimeLeftSB(StringBuilder argText) => textCountdownTimer.Set(argText);

    public void StartStarRotation()
    {
        if (!performNewRecordAnimations || resultsData is not { } data)
            return;
        // The data may hold more entries than the layout has rows, or fewer, so the smaller count
        // bounds both lookups.
        for (int i = 0; i < Math.Min(resultRows.Length, data.resultRows.Count); i++)
        {
            // A row with a leaderboard rank gets no star even for a new record, since the star
            // takes the place of the rank label.
            if (data.resultRows[i] is { leaderboardRank: KRTResultsElementsRow.NO_RANK, newPersonalRecord: true })
                resultRows[i].StartStarRotation(objectRotationDuration);
        }
    }

    public void StopStarRotation()
    {
        // Goes through all rows without checking the data, because stopping a row also ends its
        // counting sound and does no harm where no star was started.
        foreach (KRTResultsElementsRow row in resultRows)
            row.StopStarRotation();
    }

    private static void Show(Label? label, string text)
    {
        if (label is null)
            return;
        label.Object.Active = true;
        label.Text = text;
    }

    private static void SetActive(SceneObject? part, bool active)
    {
        if (part is not null)
            part.Active = active;
    }
}
