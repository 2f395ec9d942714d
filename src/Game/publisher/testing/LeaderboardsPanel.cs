using System.Globalization;
using KRT.UI;

namespace Velquist;

/// <summary>A developer tool that requests stats and leaderboards and shows the responses.</summary>
public sealed class LeaderboardsPanel : Component
{
    private const float ROW_HEIGHT = 75, FIRST_ROW = 700;

    private readonly List<LeaderboardsPanelRow> resultRows = [];

    public TextField submitStatNameInputField = null!;
    public TextField submitStatValueInputField = null!;
    public TextField GetEntriesName = null!;
    public TextField GetEntriesCount = null!;
    public TextField GetEntriesCursor = null!;
    public KRTTextButton submitStat = null!;
    public KRTTextButton submitStatNow = null!;
    public KRTTextButton getAggregatedStat = null!;
    public KRTTextButton getTopEntries = null!;
    public KRTTextButton getMoreEntriesBefore = null!;
    public KRTTextButton getMoreEntriesAfter = null!;
    public KRTTextButton getPlayerSurroundingEntries = null!;
    public KRTTextButton getCurrentPlayerEntry = null!;
    public KRTTextButton getInfo = null!;
    public KRTTextButton exit = null!;
    public Label textResult = null!;
    public SceneObject LeaderboardsPanelContent = null!;
    public Template ResultRowTemplate = null!;

    /// <summary>Shows a page of entries. Its first and last rows offer the cursors for further requests.</summary>
    public void renderEntries(LeaderboardEntriesResult result)
    {
        Clear();
        if (result.status != LeaderboardStatus.Ok)
        {
            showResultMessage($"Error result, status: {result.status}");
            return;
        }
        foreach (LeaderboardEntry entry in result.page?.leaderboardEntries ?? [])
            AddRow(entry);
        if (resultRows.Count == 0)
            return;
        resultRows[^1].ShowCursor(result.page!.endCursor, TakeCursor);
        resultRows[0].ShowCursor(result.page.startCursor, TakeCursor);
    }

    public void showResultMessage(string text)
    {
        Clear();
        textResult.Object.Active = true;
        textResult.Text = text;
    }

    protected override void OnStart()
    {
        submitStatNameInputField.Text = "SAMPLE_STAT";
        submitStatValueInputField.Text = "10";
        GetEntriesName.Text = "SAMPLE_LEADERBOARD";
        GetEntriesCount.Text = "10";
        SdkTester.Bind(submitStat, () =>
        {
            Stats.SubmitStat(Item);
            showResultMessage("Stat fired and forgotten!");
        });
        SdkTester.Bind(submitStatNow, () => Show(Stats.SubmitStatNow(Item), result => showResultMessage(
            $"SubmitStatNow status: {result.status}({(int)result.status})" +
            (result.submittedStat is { } own ? $"\nsubmittedStat = ({own.name}, {own.value})" : "") +
            (result.aggregatedStat is { } all ? $"\naggregatedStat = ({all.name}, {all.value})" : ""))));
        SdkTester.Bind(getAggregatedStat, () => Show(Stats.GetAggregatedStat(submitStatNameInputField.Text), result => showResultMessage(
            $"GetAggregatedStat status: {result.status}" + (result.aggregatedStat is { } stat ? $"\n({stat.name}, {stat.value})" : ""))));
        SdkTester.Bind(getTopEntries, () => ShowEntries(Leaderboards.GetTopEntries));
        SdkTester.Bind(getMoreEntriesBefore, () => ShowMoreEntries(FetchDirection.Before));
        SdkTester.Bind(getMoreEntriesAfter, () => ShowMoreEntries(FetchDirection.After));
        SdkTester.Bind(getPlayerSurroundingEntries, () => ShowEntries(Leaderboards.GetEntriesAroundCurrentPlayer));
        SdkTester.Bind(getCurrentPlayerEntry, () => Show(Leaderboards.GetCurrentPlayerEntry(GetEntriesName.Text), result =>
        {
            Clear();
            if (result.entry is { } entry)
                AddRow(entry);
            else
                showResultMessage($"Error result, status: {result.status}");
        }));
        SdkTester.Bind(getInfo, () => Show(Leaderboards.GetLeaderboardInfo(GetEntriesName.Text), result => showResultMessage(
            result.leaderboardInfo is { } info
                ? $"Status: {result.status}, Count: {info.count}, Name: {info.name}" : $"Error result, status: {result.status}")));
        SdkTester.Bind(exit, () => Object.Active = false);
    }

    private Stats.StatItem Item =>
        new(submitStatNameInputField.Text, long.Parse(submitStatValueInputField.Text, CultureInfo.InvariantCulture));

    private void ShowMoreEntries(FetchDirection direction) =>
        ShowEntries((name, count) => Leaderboards.GetMoreEntries(name, count, GetEntriesCursor.Text, direction));

    private void ShowEntries(Func<string, int, Task<LeaderboardEntriesResult>> request)
    {
        if (int.TryParse(GetEntriesCount.Text, CultureInfo.InvariantCulture, out int count))
            Show(request(GetEntriesName.Text, count), renderEntries);
        else
            VqLog.Log("Invalid leaderboard count value " + GetEntriesCount.Text);
    }

    private void Show<T>(Task<T> request, Action<T> show)
    {
        Run(Await());

        IEnumerator<Wait> Await()
        {
            yield return Wait.Until(() => request.IsCompleted);
            show(request.GetAwaiter().GetResult());
        }
    }

    private void AddRow(LeaderboardEntry entry)
    {
        LeaderboardsPanelRow row = ResultRowTemplate.Create<LeaderboardsPanelRow>(LeaderboardsPanelContent);
        row.Rect.AnchoredPosition = new Vector2(0, -ROW_HEIGHT * resultRows.Count - FIRST_ROW);
        row.Show(entry);
        resultRows.Add(row);
    }

    private void TakeCursor(string cursor) => GetEntriesCursor.Text = cursor;

    private void Clear()
    {
        resultRows.ForEach(static row => row.Object.Destroy());
        resultRows.Clear();
        textResult.Object.Active = false;
    }
}
