/*
 * Measures frames in slices and sends each slice's missed frames, memory warnings and duration as
 * one event. Initialize reads the limits and starts a wait, CountFrame counts it down and then
 * accumulates, and SendEventsAndReset closes the slice when enough real time has passed.
 * LoadMyData restores the counters of an unfinished slice, and a positive loadedTotalTimeSecs
 * makes the next active CountFrame send them before anything new is counted.
 */
using System.Globalization;
using KRT.Ads;

namespace KRT.Common;

/// <summary>
/// The performance reporter counts slow frames and logs an analytics event for each time slice. It is off unless the ad params enable it. A
/// slice cut short by quitting is reported at the next launch.
/// </summary>
public sealed class KRTPerformanceReporter : KRTISaveable
{
    private const string MEMORY_COUNT_KEY = "LowMemoryEventCount";
    private const string MISSED_FRAME_COUNT_KEY = "MissedFrameCount";
    private const string TIME_RECORDED_KEY = "SecondsRecorded";
    private const string TOTAL_TIME_KEY = "TotalSecondsPlayed";
    private const string AD_PARAM_RECORD_ENABLED = "SendPerformanceEvents";
    private const string AD_PARAM_MAX_FRAME_TIME_MS = "PerformanceMaxFrameTimeMs";
    private const string AD_PARAM_TOTAL_RECORD_TIME_SECS = "PerformanceSliceTimeSecs";
    private const string PARAM_MISSED_FRAME = "MissedFrames";
    private const string PARAM_LOW_MEMORY_WARNINGS = "LowMemoryWarnings";
    private const string PARAM_RECORD_TIME = "PerfSliceTimeMins";
    private const string PARAM_TOTAL_TIME = "PerfTotalTimeMins";
    private const int DEFAULT_MAX_TIME_MS = 200;
    private const int DEFAULT_SEND_TIME_SEC = 60;
    private const int NUM_FRAMES_FROM_INITIALIZATION_TO_WAIT = 120;

    private static readonly Static<KRTPerformanceReporter> s_instance = new(static () => new KRTPerformanceReporter());

    private int numMemoryEvents, numMissedFrames, numFramesToWaitBeforeRecording = -1;
    /// <summary>
    /// A loadedTotalTimeSecs of -1 means that no slice from an earlier run is waiting to be sent.
    /// </summary>
    private float maxFrameTimeSecs, recordingTimeSecs, sendEventRecordingTimeSecs, loadedTotalTimeSecs = -1;
    private bool isInitialized, isRecording;

    public static KRTPerformanceReporter instance => s_instance.Value!;

    /// <summary>
    /// Memory warnings are counted only under the same conditions as frames: enabled, not paused
    /// and past the wait.
    /// </summary>
    public bool ShouldLogEvents => isInitialized && isRecording && numFramesToWaitBeforeRecording < 1;

    public void Initialize(KRTAdManager? adManager)
    {
        if (adManager is null || !adManager.GetAdParamBool(AD_PARAM_RECORD_ENABLED))
            return;
        // The param is in milliseconds: the default of 200 gives a limit of 0.2 seconds.
        maxFrameTimeSecs = adManager.GetAdParamInt(AD_PARAM_MAX_FRAME_TIME_MS, DEFAULT_MAX_TIME_MS) / 1000f;
        sendEventRecordingTimeSecs = adManager.GetAdParamInt(AD_PARAM_TOTAL_RECORD_TIME_SECS, DEFAULT_SEND_TIME_SEC);
        // Initialize may run again with new limits; the handler must be added only once, or each
        // warning would be counted twice.
        if (!isInitialized)
            Window.LowMemory.Add(HandleLowMemoryCallback);
        isInitialized = isRecording = true;
        numFramesToWaitBeforeRecording = NUM_FRAMES_FROM_INITIALIZATION_TO_WAIT;
    }

    /// <summary>Call once per frame, after all managers have updated.</summary>
    public void CountFrame(KRTTimeVals timeVals)
    {
        if (!isInitialized || !isRecording)
            return;
        // Must come before the counting, or frames of the earlier run and this one would mix in
        // one report.
        if (loadedTotalTimeSecs > 0)
            SendEventsAndReset();
        if (numFramesToWaitBeforeRecording >= 1)
        {
            numFramesToWaitBeforeRecording--;
            return;
        }
        // A frame exactly at the limit counts as missed, because game time is capped at that value.
        if (timeVals.deltaGameTime - maxFrameTimeSecs >= -0.0001f)
            numMissedFrames++;
        // Uses real time, because game time is capped and would stretch a slice that has long
        // frames.
        recordingTimeSecs += timeVals.deltaRealTime;
        if (recordingTimeSecs >= sendEventRecordingTimeSecs)
            SendEventsAndReset();
    }

    /// <summary>
    /// The counters stay, so the slice continues after Resume.
    /// </summary>
    public void Pause() => isRecording = false;

    public void Resume(int numFramesToWait)
    {
        if (isRecording)
            return;
        isRecording = true;
        // Keeps the longer wait: with 80 frames left, Resume(10) still waits for 80.
        numFramesToWaitBeforeRecording = Math.Max(numFramesToWaitBeforeRecording, numFramesToWait);
    }

    public void HandleLowMemoryCallback()
    {
        if (ShouldLogEvents)
            numMemoryEvents++;
    }

    public void SaveMyData(KRTIStorageWriter argWriter)
    {
        argWriter.SetInt(MEMORY_COUNT_KEY, numMemoryEvents);
        argWriter.SetInt(MISSED_FRAME_COUNT_KEY, numMissedFrames);
        argWriter.SetFloat(TIME_RECORDED_KEY, recordingTimeSecs);
        // A positive value marks the slice as pending at the next load.
        argWriter.SetFloat(TOTAL_TIME_KEY, (float)Time.Seconds);
    }

    public void LoadMyData(KRTIStorageReader argReader)
    {
        numMemoryEvents = argReader.GetInt(MEMORY_COUNT_KEY, 0);
        numMissedFrames = argReader.GetInt(MISSED_FRAME_COUNT_KEY, 0);
        recordingTimeSecs = argReader.GetFloat(TIME_RECORDED_KEY, 0);
        loadedTotalTimeSecs = argReader.GetFloat(TOTAL_TIME_KEY, -1);
    }

    private void SendEventsAndReset()
    {
        // A slice restored from storage reports the total time saved with it, not the current one.
        // Times are sent in minutes, so 90 seconds becomes 1.50, with the culture's decimal
        // separator.
        KRTAnalyticsManager.instance?.LogEvent(AnalyticsServices.TreasureData, KRTAnalyticsKeys.GAME_PERFORMANCE_REPORT, new()
        {
            [PARAM_MISSED_FRAME] = numMissedFrames.ToString(CultureInfo.CurrentCulture),
            [PARAM_LOW_MEMORY_WARNINGS] = numMemoryEvents.ToString(CultureInfo.CurrentCulture),
            [PARAM_RECORD_TIME] = Minutes(recordingTimeSecs),
            [PARAM_TOTAL_TIME] = Minutes(loadedTotalTimeSecs > 0 ? loadedTotalTimeSecs : Time.Seconds),
        });
        numMissedFrames = numMemoryEvents = 0;
        recordingTimeSecs = 0;
        // Without this, the next CountFrame after a restored slice would send another report at
        // once.
        loadedTotalTimeSecs = -1;

        static string Minutes(double seconds) => (seconds / 60).ToString("F2", CultureInfo.CurrentCulture);
    }
}
