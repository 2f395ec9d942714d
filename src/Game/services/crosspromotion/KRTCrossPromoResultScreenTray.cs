/*
 * Creates the results screen's tray on demand and controls when it is attached, shown, opened and
 * counted. The expected order is set up, attach, open, close, detach: opening needs an attached
 * tray with at least one ready button. While no tray exists, as on a phone with too low an aspect
 * ratio, the calls do nothing or return false, zero or None. The tray calls back here to ask
 * whether a promo's impression counts and to report scrolling by the user.
 */
using KRT.Common;
using KRT.UI;

namespace KRT.CrossPromotion;

/// <summary>Owns the cross-promotion tray that the results screen attaches. One template serves every layout.</summary>
public class KRTCrossPromoResultScreenTray : Component
{
    public const int NUM_COMBINED_ANIM_WEIGHTS = 3;

    private const int MAX_COUNTED_PROMOS = 10;

    /// <summary>
    /// One flag per button index, set once its impression has counted in the current opening.
    /// Indexes from 10 up are not counted.
    /// </summary>
    private readonly bool[] promoImpressionArray = new bool[MAX_COUNTED_PROMOS];
    private KRTCrossPromoTrayScrollingResultsElement? _tray;
    private bool shouldSendScrollAnalyticsEvent, hasSentScrollAnalyticsEvent;

    public Template trayTemplate = null!;
    public float bufferAboveToolbar = 20, toggleTweenSpeed = 0.25f;

    /// <summary>The weights, in percent, of the open animations: none, scroll and bounce.</summary>
    public float[] animWeights = [0, 50, 50];

    public bool trayIsAttached { get; private set; }

    public bool isTrayInstantiated => _tray is not null;

    /// <param name="keepToolbarTags">Uses the same promo tags as the toolbar's tray.</param>
    /// <param name="closeAll">A callback that closes every tray.</param>
    public void SetupCrossPromoTray(bool keepToolbarTags, Action? closeAll)
    {
        // Tablets skip the ratio test. With the default limit of 1.75, a 16:9 phone (1.78) gets a
        // tray and a 3:2 phone (1.5) does not.
        if (!KRTUtil.IsDeviceTablet() &&
            KRTUtil.GetScreenAspectRatio() < KRTCrossPromoManager.instance.resultsScreenTrayMinAspectRatioPhone)
            return;
        // Later calls reuse the tray and ignore their arguments. The tag choice must precede Init,
        // which reads it to rewrite the buttons' tags.
        if (_tray is null)
        {
            _tray = trayTemplate.Create<KRTCrossPromoTrayScrollingResultsElement>(Object);
            _tray.SetAttemptPromoImpressionCallback(AttemptTriggerPromoImpression);
            _tray.SetOnUserInputScrollCallback(OnUserInputScroll);
            _tray.OverrideTrayWithToolbarPlacements(keepToolbarTags);
            _tray.Init(closeAll);
        }
        UpdateCrossPromoTrayVisibility(show: false);
    }

    public void DoUpdate(KRTTimeVals argTimeVals) => _tray?.DoUpdate(argTimeVals);

    public void UpdateCrossPromoTrayVisibility(bool show)
    {
        // Showing a tray that is not attached hides it, the same as passing false.
        if (trayIsAttached && show)
            OpenCrossPromoTray(animate: false);
        else if (_tray is { } tray)
            tray.Object.Active = false;
    }

    public void SetAutoScrolling(bool scroll) => _tray?.SetAutoScrolling(scroll);

    public void SetShouldSendScrollAnalyticsEvent(bool send) => shouldSendScrollAnalyticsEvent = send;

    public void SetTrayOpenAnimTypeSelector(Func<KRTCrossPromoTrayScrollingResultsElement, ResultsTrayOpenAnimType> selector)
    {
        if (_tray is { } tray)
            tray.resultsTrayOpenAnimSelector = selector;
    }

    public void AttachCrossPromoTray()
    {
        if (_tray is null)
            return;
        trayIsAttached = true;
        Object.Index = int.MaxValue;
    }

    public void DetachCrossPromoTray()
    {
        if (_tray is null)
            return;
        CloseCrossPromoTray(animate: false);
        trayIsAttached = false;
    }

    public void OpenCrossPromoTray(bool animate)
    {
        if (_tray is not { } tray || !trayIsAttached || !IsResultScreenTrayReady())
            return;
        // The flags are reset before the toggle because a toggle of zero seconds counts
        // impressions before it returns. A tray that is already open keeps its flags, so opening
        // it again cannot count a promo twice.
        if (!tray.IsTrayOpen())
        {
            Array.Clear(promoImpressionArray);
            hasSentScrollAnalyticsEvent = false;
            tray.ToggleCrossPromoTray(animate ? toggleTweenSpeed : 0);
        }
        tray.Object.Active = true;
    }

    public void CloseCrossPromoTray(bool animate)
    {
        if (_tray is not { } tray)
            return;
        if (tray.IsTrayOpen())
            tray.ToggleCrossPromoTray(animate ? toggleTweenSpeed : 0);
        // An animated close leaves the object active so that the slide can be seen.
        if (!animate)
            tray.Object.Active = false;
    }

    public bool IsResultScreenTrayReady() => _tray?.IsCrossPromoTrayReady() == true;

    public bool TrayIsOpen() => _tray?.IsTrayOpen() == true;

    public void UpdateTrayOpenedPosition(bool isAboveToolbar)
    {
        if (KRTUIManager.instance.toolBar is not { } toolbar)
            return;
        // Above a toolbar 100 high, with the default buffer of 20, the tray opens at y = 120.
        // Otherwise it opens at the toolbar's offset for the orientation.
        UpdateTrayOpenedPosition(new Vector2(0, isAboveToolbar
            ? toolbar.GetHeightForLayout(KRTUIManager.currentLayout) + bufferAboveToolbar
            : toolbar.GetOffsetForOrientation(KRTUIManager.currentLayout.orientation)));
    }

    public void UpdateTrayOpenedPosition(Vector2 position)
    {
        if (trayIsAttached)
            _tray?.SetTrayOpenPosition(position);
    }

    /// <summary>
    /// A missing tray gives 0, and a missing toolbar adds nothing.
    /// </summary>
    public float GetResultsTrayHeight(bool addToolbarOffset) => _tray is not { } tray ? 0 : tray.GetResultsTrayHeight() +
        (addToolbarOffset ? KRTUIManager.instance.toolBar?.GetOffsetForOrientation(KRTUIManager.currentLayout.orientation) ?? 0 : 0);

    public float GetBufferAboveToolbar() => bufferAboveToolbar;

    /// <summary>
    /// The same seed gives the same animation as long as the weights are unchanged.
    /// </summary>
    public ResultsTrayOpenAnimType GetResultsTrayOpenAnimationType(int seed) => PickAnimation((float)(new Random(seed).NextDouble() * 100));

    /// <summary>
    /// Allows a rounding error of 1: weights that sum to 99.5 pass, while 30, 30 and 30 fail.
    /// </summary>
    public static bool AreAnimWeightsValid(float[] weights) =>
        weights.Length == NUM_COMBINED_ANIM_WEIGHTS && MathF.Abs(weights.Sum() - 100) <= 1;

    public string GetTrayOpenImpressionAnimationType() =>
        (_tray is { } tray ? tray.resultsTrayOpenAnimSelector(tray) : ResultsTrayOpenAnimType.None).ToString();

    /// <summary>
    /// Lays the weights end to end. With 20, 30 and 50, a draw of 10 gives None, 45 gives Scroll
    /// (45 - 20 is below 30) and 60 gives Bounce. Invalid weights give None.
    /// </summary>
    internal ResultsTrayOpenAnimType PickAnimation(float drawn) =>
        !AreAnimWeightsValid(animWeights) || drawn < animWeights[0] ? ResultsTrayOpenAnimType.None
        : drawn - animWeights[0] < animWeights[1] ? ResultsTrayOpenAnimType.Scroll
        : ResultsTrayOpenAnimType.Bounce;

    /// <summary>Each of the first promos counts one impression per opening of the tray.</summary>
    internal bool AttemptTriggerPromoImpression(int index)
    {
        if (index is < 0 or >= MAX_COUNTED_PROMOS || promoImpressionArray[index])
            return false;
        // Marks the promo as counted and returns true in one step.
        return promoImpressionArray[index] = true;
    }

    /// <summary>
    /// Logs at most one scroll event per opening; OpenCrossPromoTray resets the flag.
    /// </summary>
    private void OnUserInputScroll()
    {
        if (!shouldSendScrollAnalyticsEvent || hasSentScrollAnalyticsEvent)
            return;
        hasSentScrollAnalyticsEvent = true;
        KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.FlurryAndTD, "TrayScroll");
    }
}
