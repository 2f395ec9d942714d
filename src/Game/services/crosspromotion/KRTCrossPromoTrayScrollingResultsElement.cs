/*
 * Adapts the sliding tray to the results screen, where the owner supplies the callbacks that
 * approve impressions and hear of user scrolling. Each opening sets the buttons up again and
 * collects the active ones; once the slide is over, the selector picks no animation, a scroll or a
 * bounce. The animation runs as one sequence, held in _openSequence until its cleanup, and closing
 * or destroying the tray cancels it. Set the tag choice before Init, which reads it once.
 */
using KRT.Animations;
using KRT.UI;

namespace KRT.CrossPromotion;

/// <summary>The cross-promotion tray below the results screen. When it opens, its buttons scroll in or bounce.</summary>
public class KRTCrossPromoTrayScrollingResultsElement : KRTCrossPromoTray
{
    private const string RESULTS_SCREEN_TAG_PREFIX = "results-";
    private const float SCROLL_IN_SECONDS = 1, SCROLL_IN_PART = 0.25f;

    private readonly KRTScrollFrameRateBlocker _frameRateBlocker = new();
    private readonly List<KRTCrossPromoButton> activeButtons = [];
    private KRTTweenSequenceController? _openSequence;
    private Func<int, bool>? _attemptImpression;
    private Action? _onUserScroll;
    private bool _keepToolbarTags;

    public ScrollView scrollView = null!;
    public RectTransform trayBackground = null!;

    /// <summary>Blocks taps while the buttons bounce.</summary>
    public SceneObject inputBlocker = null!;

    public int bounceAnimationButtonCount = 5;

    public KRTTrayBounce bounce { get; set; } = new();

    public bool shouldAutoScroll { get; set; }

    /// <summary>
    /// By default the choice follows shouldAutoScroll and does not include Bounce; a replaced
    /// selector may ignore that flag.
    /// </summary>
    public Func<KRTCrossPromoTrayScrollingResultsElement, ResultsTrayOpenAnimType> resultsTrayOpenAnimSelector { get; set; } =
        static tray => tray.shouldAutoScroll ? ResultsTrayOpenAnimType.Scroll : ResultsTrayOpenAnimType.None;

    public void OverrideTrayWithToolbarPlacements(bool keep) => _keepToolbarTags = keep;

    /// <summary>The callback gets a button's index and returns whether to count its impression.</summary>
    public void SetAttemptPromoImpressionCallback(Func<int, bool> attempt) => _attemptImpression = attempt;

    public void SetOnUserInputScrollCallback(Action onScroll) => _onUserScroll = onScroll;

    public override void Init(Action? closeAll)
    {
        // A tray that keeps the toolbar's tags also leaves trayIsForResultsScreen false, so its
        // opening is reported as that of a toolbar tray.
        if (!_keepToolbarTags)
        {
            trayIsForResultsScreen = true;
            foreach (KRTCrossPromoButton button in crossPromoButtons)
            {
                // The test keeps a tag that already has the prefix from getting it twice: "a"
                // becomes "results-a" and then stays so.
                if (!button.crossPromoTag.StartsWith(RESULTS_SCREEN_TAG_PREFIX, StringComparison.Ordinal))
                    button.crossPromoTag = RESULTS_SCREEN_TAG_PREFIX + button.crossPromoTag;
            }
        }
        scrollView.Changed.Add(OnScrolled);
        // Comes after the tags are rewritten, because the base method initialises the buttons.
        base.Init(closeAll);
    }

    public void SetTrayOpenPosition(Vector2 position) => MoveOpenedPosition(position);

    public float GetResultsTrayHeight() => trayBackground.Height;

    public void SetAutoScrolling(bool scroll) => shouldAutoScroll = scroll;

    public void CancelOpenTweenSequence() => _openSequence?.CancelSequence();

    protected override void OnTrayWillOpen()
    {
        activeButtons.Clear();
        foreach (KRTCrossPromoButton button in crossPromoButtons)
        {
            // Runs before the check of Active, so the list reflects the button's state after its
            // setup.
            button.SetupCrossPromoButton();
            if (button.Object.Active)
                activeButtons.Add(button);
        }
        inputBlocker.Active = false;
        // Returns to the first button, since the last opening may have left the view scrolled.
        scrollView.Position = Vector2.UnitY;
    }

    protected override void OnTrayOpen()
    {
        ResultsTrayOpenAnimType type = resultsTrayOpenAnimSelector(this);
        if (type == ResultsTrayOpenAnimType.None)
            return;
        _openSequence = new KRTTweenSequenceController();
        // Subscribed before the sequence starts, so its cleanup lifts the tap blocker and drops
        // the reference.
        _openSequence.onSequenceCleanup += (_, _) =>
        {
            inputBlocker.Active = false;
            _openSequence = null;
        };
        if (type == ResultsTrayOpenAnimType.Bounce)
        {
            inputBlocker.Active = true;
            // The pulses start one after another: with a start delay of 0.2 and a gap of 0.1, the
            // third button starts at 0.4. The limit covers a tray with fewer active buttons than
            // the configured count.
            for (int i = 0; i < Math.Min(bounceAnimationButtonCount, activeButtons.Count); i++)
                activeButtons[i].AnimateButtonPulse(_openSequence, bounce, bounce.startAnimDelay + i * bounce.buttonAnimInBetweenDelay);
        }
        else
        {
            // The view glides from position 0.25 to 0, passing 0.125 when the eased factor is 0.5.
            _openSequence.AddTweener(new KRTGenericTweener(
                (factor, _) => scrollView.Position = new Vector2(SCROLL_IN_PART * (1 - factor), 1), SCROLL_IN_SECONDS, 0,
                KRTTweenerBase.TweenEasing.QuadOut));
        }
        _openSequence.StartSequence();
    }

    protected override void OnTrayClose() => CancelOpenTweenSequence();

    /// <summary>
    /// Keeps a running sequence from acting on the tray's widgets after they are gone.
    /// </summary>
    protected override void OnDestroy() => CancelOpenTweenSequence();

    protected override void TriggerImpressionsOnVisibleButtons()
    {
        if (_attemptImpression is not { } attempt || !Object.ActiveInTree)
            return;
        for (int i = 0; i < activeButtons.Count; i++)
        {
            // The visibility test must come first, because asking for approval can mark the promo
            // as counted. In the other order, a button out of view would use up its impression.
            if (KRTCrossPromoTrayScrolling.IsVisible(i, activeButtons.Count, scrollView, trayContentContainer.Width) && attempt(i))
                activeButtons[i].ImpressionAction();
        }
    }

    private void OnScrolled()
    {
        _frameRateBlocker.Scrolled();
        TriggerImpressionsOnVisibleButtons();
        // Reports just movement under a held pointer, so the opening scroll by itself does not
        // pass for the user's.
        if (Input.Pointer is { Phase: PointerPhase.Held } pointer && IsScreenPointOnTray(pointer.Position))
            _onUserScroll?.Invoke();
    }
}
