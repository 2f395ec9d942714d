/*
 * Checks the log view, the mail made from the log, the debug input dialog and the frame time
 * report. The views are created from the manager's templates and driven by clicks and typed text,
 * then read through their labels. The mail tests need no view, as they call a static method with
 * prepared lines. Tests that open a view also close it, and the log and report tests end by
 * checking that no errors were logged.
 */
using KRT.Common;
using KRT.UI;

namespace Wendrel.Tests;

/// <summary>The views that only developers open.</summary>
public sealed class ToolViewsTests : IDisposable
{
    private readonly GameTest _game = GameFixture.StartAtTable("--screen 1600x1000@96");

    private static KRTUIManager UI => KRTUIManager.instance;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_log_shows_the_newest_first_and_finds_words_in_any_letter_case()
    {
        KRTLogViewController log = UI.InstantiateMultiLayoutUI<KRTLogViewController>(UI.templateDefs.debugLogViewPath)!;
        // The view does not close itself here; the Done button does what this callback says.
        log.delOnDoneButtonPressed = () => UI.DismissView(log);
        UI.ShowView(log);
        _game.Run(0.5);
        log.ForEachLayout(static e => e.LoadEntries(["saved", "an error", "dealt"]));
        Assert.Equal(["dealt", "an error", "saved"], Lines());
        _game.Click("searchInputField");
        _game.Type("ERROR");
        _game.Click("searchButton");
        Assert.Equal(["an error"], Lines());
        // Clearing removes the entries and not just the rows, because a new search afterwards
        // still finds nothing.
        _game.Click("clearButton");
        _game.Click("searchButton");
        Assert.Empty(Lines());
        _game.Click("doneButton");
        _game.Run(0.5);
        Assert.Null(log.Live());
        Assert.Empty(_game.Errors);

        // Reads the labels of active rows only, in child order, which is the order on screen.
        // Inactive children are left out, so they do not count as lines.
        string[] Lines() => [.. log.currentlyDisplayedElement.logViewLayout.Object.Children.Where(static c => c.Active)
            .Select(static c => c.Get<Label>()!.Text)];
    }

    [Theory]
    [InlineData("short", "short")]
    [InlineData("Treasure Data event", "Treasure Data event")]
    public void A_mailed_log_keeps_short_lines(string line, string mailed) =>
        Assert.Equal("(Sorted by newest first):\n\n" + mailed + "\n\n", KRTLogViewController.CreateMail([line]));

    [Fact]
    public void A_mailed_log_cuts_long_events_but_keeps_their_session()
    {
        // The event is far over the limit of 160 checked below, so the run of x is cut, yet the
        // session part from its end is kept between dots.
        string mail = KRTLogViewController.CreateMail(["Treasure Data event " + new string('x', 200) + "(a)(td_session_event=7)"]);
        Assert.Contains("... (td_session_event=7)...", mail);
        Assert.True(mail.Length < 160);
        // A single line of 40000 characters shows the cap on the whole mail: 32760, heading
        // included.
        Assert.Equal(32760, KRTLogViewController.CreateMail([new string('x', 40000)]).Length);
    }

    [Fact]
    public void A_developer_types_a_value()
    {
        KRTDebugInputDialog dialog = UI.templateDefs.debugInputDialog.LoadFromResources()!.Create<KRTDebugInputDialog>(UI.uiRoot.Object);
        string typed = "";
        dialog.SetTextAreasText("Title", "Text", "No", "Yes");
        dialog.SetButtonCallbacks(() => typed = "none", () => typed = "none");
        // The second pair must replace the first. If the old callbacks were still attached, the
        // click on the right button could leave "none" instead of the typed value.
        dialog.SetButtonCallbacks(dialog.Close, () => typed = dialog.inputField.Text);
        UI.ShowView(dialog);
        _game.Run(0.1);
        _game.Click("inputField");
        _game.Type("42");
        _game.Click("rightButton");
        Assert.Equal("42", typed);
        Assert.Equal("Yes", GameTest.Text("rightButton"));
        _game.Click("leftButton");
        _game.Run(0.1);
        Assert.False(UI.IsViewDisplayed());
        Assert.False(GameTest.Sees("leftButton"));
    }

    [Fact]
    public void The_frame_report_sorts_frames_by_how_late_they_were()
    {
        KRTFrameTimeReport report = UI.templateDefs.frameReportTool.LoadFromResources()!.Create<KRTFrameTimeReport>(UI.uiRoot.Object);
        report.ShowGatheringUI();
        _game.Run(0.1);
        // This frame comes before recording starts and must not count. If it did, the total would
        // be 5 and the maximum 1000.0.
        Record(1);
        _game.Click("buttonRecord");
        Record(0.016f, 0.034f, 0.084f, 0.016f);
        _game.Click("buttonStop");
        Assert.Equal("Min: 16.0", report.minFrameLabel.Text);
        // In milliseconds the frames are 16, 34, 84 and 16, together 150, and 150 / 4 is 37.5. The
        // two of 16 are green; 34 and 84 are the two missed ones, one orange and one red.
        Assert.Equal("Avg: 37.5", report.avgFrameLabel.Text);
        Assert.Equal("Max: 84.0", report.maxFrameLabel.Text);
        Assert.Equal("Missed: 2", report.numMissedLabel.Text);
        Assert.Equal("Total: 4", report.totalFramesLabel.Text);
        Assert.Contains("G: :2", report.greenCount.Text);
        Assert.Contains("W: :1", report.orangeCount.Text);
        Assert.Contains("B: :1", report.redCount.Text);
        _game.Run(0.1);
        _game.Click("closeButton");
        Assert.False(report.Object.Active);
        Assert.Empty(_game.Errors);

        void Record(params float[] seconds)
        {
            foreach (float time in seconds)
                report.RecordUpdate(new KRTTimeVals(time, time));
        }
    }
}
