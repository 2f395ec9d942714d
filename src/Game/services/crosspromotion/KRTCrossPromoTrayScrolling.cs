/*
 * Extends the sliding tray with scrolling, page pips and a one-time auto-scroll. The first opening
 * chooses the active buttons and pips, and these stay fixed afterwards. Impressions wait for
 * hasAutoScrolled, because the buttons that pass by during the auto-scroll should not count.
 * Scroll changes then drive the pips, the analytics event and further impressions.
 */
using KRT.Animations;
using KRT.Common;

namespace KRT.CrossPromotion;

/// <summary>
/// The toolbar's cross-promotion tray. It scrolls, shows its position with pips, and auto-scrolls once to reveal that there is more.
/// </summary>
public class KRTCrossPromoTrayScrolling : KRTCrossPromoTray
{
    /// <summary>
    /// Five buttons give no pips, six to nine give two, and ten or more give three.
    /// </summary>
    private const int MIN_BUTTONS = 5, BUTTONS_FOR_THREE_DOTS = 10;
    private const float AUTO_SCROLL_SECONDS = 1, AUTO_SCROLL_FROM = 0.5f, SEEN_PART = 0.75f;

    private readonly KRTScrollFrameRateBlocker _frameRateBlocker = new();
    /// <summary>
    /// The active list is filled once, while the seen list is emptied at each opening.
    /// </summary>
    private readonly List<KRTCrossPromoButton> activeButtons = [], seenButtons = [];
    private KRTGenericTweener? _autoScroll;
    private bool hasAutoScrolled, hasSentAnalyticsEvent, hasSetUpPips;

    public ScrollView scrollView = null!;
    public Image[] pips = [];
    public Color currentPipColor = Color.White, otherPipColor = new(1, 1, 1, 0.4f);

    public override void Init(Action? closeAll)
    {
        base.Init(closeAll);
        LightPip(0);
        scrollView.Changed.Add(OnScrolled);
    }

    /// <summary>The number of pips (page dots) for this many buttons.</summary>
    internal static int GetNumberOfPips(int buttons) => buttons >= BUTTONS_FOR_THREE_DOTS ? 3 : buttons > MIN_BUTTONS ? 2 : 0;

    /// <summary>Whether enough of a button is in view to count as an impression.</summary>
    internal static bool IsVisible(int index, int count, ScrollView scroll, float viewWidth)
    {
        // The scroll position is a fraction of the overflow. With ten buttons in a content 1000
        // wide, a view of 500 and position 0.5, left is 250. A button counts when the point at 75%
        // of its width is inside the view: index 2 (275) to index 6 (675) do, index 1 (175) and
        // index 7 (775) do not.
        float width = scroll.Content!.Width, left = scroll.Position.X * Math.Max(0, width - viewWidth);
        return (index + SEEN_PART) / count * width is var mark && mark > left && mark < left + viewWidth;
    }

    protected override void OnTrayWillOpen()
    {
        // Stands before the early return so that each opening can count its impressions anew.
        seenButtons.Clear();
        if (hasSetUpPips)
            return;
        hasSetUpPips = true;
        // At least five spots are considered, even with fewer high-priority promos or no manager.
        // The limit applies to the spot's index, so spots that are not ready use up places.
        int most = Math.Max(MIN_BUTTONS, KRTCrossPromoManager.instance?.GetNumberOfHighPriorityPromos() ?? 0);
        for (int i = 0; i < crossPromoButtons.Length; i++)
        {
            KRTCrossPromoButton button = crossPromoButtons[i];
            button.Object.Active = i < most && button.IsCrossPromoButtonReady();
            if (button.Object.Active)
                activeButtons.Add(button);
        }
        int dots = GetNumberOfPips(activeButtons.Count);
        for (int i = dots; i < pips.Length; i++)
            pips[i].Object.Active = false;
        // LightPip and OnScrolled work from the array's length, so the hidden pips must leave it.
        pips = pips[..Math.Min(dots, pips.Length)];
        // Without pips there is nothing more to reveal, so the auto-scroll is skipped and
        // impressions count from the first opening.
        hasAutoScrolled = dots == 0;
    }

    protected override void OnTrayOpen()
    {
        hasSentAnalyticsEvent = false;
        if (hasAutoScrolled)
            return;
        // Scrolls from the middle to the first button.
        _autoScroll = new KRTGenericTweener(
            (factor, _) => scrollView.Position = new Vector2(AUTO_SCROLL_FROM * (1 - factor), 1), AUTO_SCROLL_SECONDS, 0,
            KRTTweenerBase.TweenEasing.QuadOut, () =>
            {
                // Must be set before the impressions are triggered, which return early while it is
                // false.
                hasAutoScrolled = true;
                _autoScroll = null;
                TriggerImpressionsOnVisibleButtons();
            });
        _autoScroll.Start();
    }

    protected override void OnTrayClose() => FinishAutoScroll();

    /// <summary>Counts one impression per button and opening, once the auto-scroll has finished.</summary>
    protected override void TriggerImpressionsOnVisibleButtons()
    {
        if (!hasAutoScrolled)
            return;
        for (int i = 0; i < activeButtons.Count; i++)
        {
            if (seenButtons.Contains(activeButtons[i]) || !IsVisible(i, activeButtons.Count, scrollView, trayContentContainer.Width))
                continue;
            seenButtons.Add(activeButtons[i]);
            activeButtons[i].ImpressionAction();
        }
    }

    private void OnScrolled()
    {
        _frameRateBlocker.Scrolled();
        // With three pips, position 0.5 lights index 1. Position 1 would give 3 and is capped at
        // 2.
        LightPip(Math.Min((int)(scrollView.Position.X * pips.Length), pips.Length - 1));
        // A pointer held on the tray tells a user's drag from movement by the auto-scroll.
        if (Input.Pointer is { Phase: PointerPhase.Held } pointer && IsScreenPointOnTray(pointer.Position))
        {
            FinishAutoScroll();
            if (!hasSentAnalyticsEvent)
                KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.FlurryAndTD, "TrayScroll");
            hasSentAnalyticsEvent = true;
        }
        TriggerImpressionsOnVisibleButtons();
    }

    /// <summary>
    /// Jumps to the first button and runs the completion, which marks the auto-scroll as done and
    /// counts the visible buttons.
    /// </summary>
    private void FinishAutoScroll() => _autoScroll?.EndTween(argTweenValueToEnd: true, argCallOnComplete: true);

    private void LightPip(int current)
    {
        for (int i = 0; i < pips.Length; i++)
            pips[i].Color = i == current ? currentPipColor : otherPipColor;
    }
}
