/*
 * Records the duration of each frame between a press on record and a press on stop, then shows
 * minimum, average, maximum and a colored list of the times. ShowGatheringUI opens it with an
 * empty list, the record button sets isRecording, and RecordUpdate then adds one entry per call.
 * The stop button ends recording and lets ShowReportUI compute the texts from the frames list.
 * Show switches between the gathering and report panels and between the two buttons.
 */
using System.Globalization;
using System.Text;
using KRT.Common;

namespace KRT.UI;

/// <summary>A debug report of frame times. While it is open, its owner calls <see cref="RecordUpdate"/> every frame.</summary>
public class KRTFrameTimeReport : Component
{
    /// <summary>
    /// Both values are in seconds. The budget is kept with each frame, so a change of the target
    /// rate during a recording affects only later frames.
    /// </summary>
    private readonly record struct FrameRecord(float actualDelta, float targetDelta);

    /// <summary>
    /// The two factors are multiples of a frame's budget. The shortest budget keeps targets above
    /// about 60 frames per second from tightening the limits: at 120 the budget stays 0.0166
    /// instead of 0.0083.
    /// </summary>
    private const float SHORTEST_BUDGET = 0.0166f, WARNING_FACTOR = 2, BAD_FACTOR = 5;
    /// <summary>
    /// An estimate that spares the builder from growing: "&lt;color=#FFFFFF&gt;16.7&lt;/color&gt; "
    /// takes 28 letters.
    /// </summary>
    private const int LETTERS_PER_FRAME = 30;
    private const string NOTHING = "–";

    private readonly List<FrameRecord> frames = [];
    private double nextOnTopCheckTimestamp;
    private bool initialized;

    public SceneObject parentGather = null!;
    public KRTButton buttonRecord = null!;
    public KRTButton buttonStop = null!;
    public SceneObject parentReport = null!;
    public Label runLabel = null!;
    public Label minFrameLabel = null!;
    public Label avgFrameLabel = null!;
    public Label maxFrameLabel = null!;
    public Label numMissedLabel = null!;
    public Label totalFramesLabel = null!;
    public Label frameHitPercentLabel = null!;
    public Label timesOutputLabel = null!;
    public Label greenCount = null!;
    public Label orangeCount = null!;
    public Label redCount = null!;
    public Color goodColor = Color.White;
    public Color warningColor = Color.White;
    public Color badColor = Color.White;
    public KRTButton closeButton = null!;

    public bool isRecording { get; private set; }

    protected override void OnStart() => InitializeIfNeeded();

    public void InitializeIfNeeded()
    {
        // Both OnStart and ShowGatheringUI come here. Without this check a late OnStart would add
        // the handlers again and hide a report that was just opened.
        if (initialized)
            return;
        initialized = true;
        buttonRecord.Clicked.Add(HandleRecordButtonClicked);
        buttonStop.Clicked.Add(HandleStopButtonClicked);
        closeButton.Clicked.Add(HandleCloseButtonClicked);
        Object.Active = false;
    }

    public void ShowGatheringUI()
    {
        frames.Clear();
        InitializeIfNeeded();
        // Has to follow InitializeIfNeeded, which deactivates the object on its first run.
        Object.Active = true;
        Show(recording: false, report: false);
    }

    public void HandleRecordButtonClicked()
    {
        Show(recording: true, report: false);
        isRecording = true;
    }

    public void HandleStopButtonClicked()
    {
        isRecording = false;
        ShowReportUI();
    }

    public void HandleCloseButtonClicked()
    {
        isRecording = false;
        Object.Active = false;
    }

    public void RecordUpdate(KRTTimeVals argTimeVals)
    {
        // Runs whether or not frames are being recorded, because views added later could otherwise
        // cover the report.
        if (Time.Seconds > nextOnTopCheckTimestamp)
        {
            Object.Index = int.MaxValue;
            nextOnTopCheckTimestamp++;
        }
        if (isRecording)
            frames.Add(new FrameRecord(argTimeVals.deltaGameTime, Math.Max(SHORTEST_BUDGET, 1f / Time.TargetRate)));
    }

    public void ShowReportUI()
    {
        int good = 0, warnings = 0, bad = 0;
        var times = new StringBuilder(frames.Count * LETTERS_PER_FRAME);
        foreach (FrameRecord frame in frames)
        {
            // The larger limit is tested first, since a bad frame also exceeds the warning limit.
            // With a budget of 16.7 ms, 30 ms is good, 40 ms is a warning and 90 ms is bad; a time
            // exactly on a limit falls in the milder class. Count raises the counter and passes
            // the color through.
            Color color = frame.actualDelta > BAD_FACTOR * frame.targetDelta ? Count(ref bad, badColor)
                : frame.actualDelta > WARNING_FACTOR * frame.targetDelta ? Count(ref warnings, warningColor)
                : Count(ref good, goodColor);
            times.Append(CultureInfo.InvariantCulture, $"<color=#{Hex(color)}>{frame.actualDelta * 1000:F1}</color> ");
        }
        runLabel.Text = "NONE";
        minFrameLabel.Text = "Min: " + Milliseconds(static all => all.Min());
        avgFrameLabel.Text = "Avg: " + Milliseconds(static all => all.Average());
        maxFrameLabel.Text = "Max: " + Milliseconds(static all => all.Max());
        int missed = warnings + bad;
        numMissedLabel.Text = string.Create(CultureInfo.InvariantCulture, $"Missed: {missed}");
        totalFramesLabel.Text = string.Create(CultureInfo.InvariantCulture, $"Total: {frames.Count}");
        // This is the share of missed frames, so 3 missed out of 60 give 5 percent. An empty
        // recording shows a dash instead of dividing by zero.
        frameHitPercentLabel.Text = "Percent: " +
            (frames.Count == 0 ? NOTHING : (missed / (float)frames.Count).ToString("P1", CultureInfo.InvariantCulture));
        greenCount.Text = Class(goodColor, "G: ", good);
        orangeCount.Text = Class(warningColor, "W: ", warnings);
        redCount.Text = Class(badColor, "B: ", bad);
        timesOutputLabel.Text = times.ToString();
        Show(recording: false, report: true);

        static Color Count(ref int counter, Color color)
        {
            counter++;
            return color;
        }

        static string Class(Color color, string name, int count) =>
            string.Create(CultureInfo.InvariantCulture, $"<color=#{Hex(color)}>{name}:{count}</color>");
    }

    /// <summary>
    /// Min, Average and Max throw on an empty sequence, so the dash is returned before pick is
    /// called.
    /// </summary>
    private string Milliseconds(Func<IEnumerable<float>, float> pick) => frames.Count == 0
        ? NOTHING : (pick(frames.Select(static f => f.actualDelta)) * 1000).ToString("F1", CultureInfo.InvariantCulture);

    /// <summary>
    /// Gives RRGGBB for the color tag and leaves alpha out. Adding 0.5 rounds to the nearest step:
    /// 0.5 becomes 128, or 80 in hex. Channels must lie between 0 and 1 to yield two digits each.
    /// </summary>
    private static string Hex(Color color) => string.Create(
        CultureInfo.InvariantCulture, $"{(int)(color.R * 255 + 0.5f):X2}{(int)(color.G * 255 + 0.5f):X2}{(int)(color.B * 255 + 0.5f):X2}");

    private void Show(bool recording, bool report)
    {
        parentGather.Active = !report;
        parentReport.Active = report;
        buttonRecord.Object.Active = !recording;
        buttonStop.Object.Active = recording;
    }
}
