using System.Text;
using KRT.Animations;
using KRT.Common;
using KRT.Localization;

namespace KRT.UI;

/// <summary>
/// What a won deal or a race came to, and what to do next. The game logic fills it; other features can put content of their
/// own into its sections. It is made for one game and destroys itself when it has left.
/// </summary>
public partial class KRTResultsController : KRTMultiLayoutUI<KRTResultsElements>, KRTIPresentableUIView
{
    /// <summary>What a feature adds to the screen.</summary>
    public interface IModularContent
    {
        void Init(KRTResultsController argController);

        void ContainerWasShown(KRTResultsController argController);

        void ContainerWillBeDismissed(KRTResultsController argController);

        void ContainerWasDismissed(KRTResultsController argController);

        void DoUpdate(KRTTimeVals argTimeVals);
    }

    public const float CONGRATULATIONS_ANIMATION_DURATION = 0.55f;

    private readonly List<IModularContent> modularContents = [];
    private KRTUIGraphicColorTweener? backgroundTweener;
    private Color backgroundColor;

    /// <summary>Fades in behind the variants.</summary>
    public Image background = null!;

    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        ChooseTemplates(argCurrentLayout);
        base.Init(argCurrentLayout, argSupportedLayouts);
        ForEachLayout(e =>
        {
            e.Init();
            e.SetButtonOneCallback(OnButtonOnePressed);
            e.SetButtonTwoCallback(OnButtonTwoPressed);
        });
        backgroundColor = background.Color;
        DisableCrossPromoButton();
        currentlyDisplayedElement.PositionLeaderboardButton();
        timeLeftLabelString = KRTLocalization.Get(LocKey.KRT.PUZZLE_PIECE_RESULTS_SCREEN_TIMER_TEXT);
        timeLeftSB = new StringBuilder(timeLeftLabelString.Length + TIME_COLOR.Length + "000:00:00".Length);
    }

    public override void HandleScreenSizeChanged(KRTLayout argNewLayout)
    {
        base.HandleScreenSizeChanged(argNewLayout);
        currentlyDisplayedElement.PositionLeaderboardButton();
        UpdatePromotions(argNewLayout);
        ShowJourneyWithoutAnimation();
    }

    public override KRTPresentationParams? GetPresentationParams() => currentlyDisplayedElement.presentationParams;

    public override Transform? GetPresentationTarget() => currentlyDisplayedElement.presentationTarget;

    public virtual void ViewWillBeShown()
    {
        FadeBackground(Color.Clear, backgroundColor);
        SetPuzzlePieceTimerEnabled(ShouldShowPuzzlePieceTimer());
        KRTGameManagerBase.instance.AddFrameRateLimiterBlocker(ResultsFrameRateBlocker);
        AttachPromotions();
    }

    public virtual void ViewWasShown()
    {
        CleanupBackgroundTweener();
        ForEachLayout(static e =>
        {
            e.SetNextDealButtonFlashing(true);
            e.StartStarRotation();
        });
        OpenPromotions();
        foreach (IModularContent content in modularContents)
            content.ContainerWasShown(this);
    }

    public virtual void ViewWillBeDismissed()
    {
        FadeBackground(background.Color, Color.Clear);
        ForEachLayout(static e => e.SetNextDealButtonFlashing(false));
        StopJourney();
        Tray?.DetachCrossPromoTray();
        foreach (IModularContent content in modularContents)
            content.ContainerWillBeDismissed(this);
    }

    public virtual void ViewWasDismissed()
    {
        KRTGameManagerBase.instance.RemoveFrameRateLimiterBlocker(ResultsFrameRateBlocker);
        CleanupBackgroundTweener();
        ForEachLayout(static e => e.StopStarRotation());
        foreach (IModularContent content in modularContents)
            content.ContainerWasDismissed(this);
        Object.Destroy();
    }

    /// <summary>The back key does what the first button does, also while the journey's map holds the buttons.</summary>
    public virtual bool HandleBackButtonPressed()
    {
        OnButtonOnePressed();
        return true;
    }

    /// <summary>Puts content of a feature into a section of every variant that one of the templates was made for.</summary>
    /// <typeparam name="T">What of it wants to hear of the screen's life.</typeparam>
    public void AttachCustomContent<T>(
        KRTResultsElements.ModularContentSection argSection, KRTResultsElements.ModularContentPlacement argPlacement,
        IReadOnlyList<Template> argTemplates, Action<SceneObject>? argOnInstantiated = null) where T : class, IModularContent => ForEachLayout(e =>
    {
        if (argTemplates.FirstOrDefault(t => KRTLayout.IsMatch(KRTLayout.For(t.Case), e.layoutType)) is not { } template)
        {
            KRTLogger.LogError("No eligible template found for the insertion into the results screen.");
            return;
        }
        if (e.AttachCustomContent(argSection, argPlacement, template) is not { } added || added.Get<T>() is not { } content)
            return;
        content.Init(this);
        argOnInstantiated?.Invoke(added);
        modularContents.Add(content);
    });

    // Stars turn and numbers count for as long as the screen is there.
    private bool ResultsFrameRateBlocker() => IsAlive;

    private void FadeBackground(Color from, Color to)
    {
        CleanupBackgroundTweener();
        backgroundTweener = new KRTUIGraphicColorTweener(
            from, to, background, CONGRATULATIONS_ANIMATION_DURATION, 0, KRTTweenerBase.TweenEasing.IOSEaseOut);
        backgroundTweener.Start();
    }

    private void CleanupBackgroundTweener()
    {
        backgroundTweener?.Remove(argTweenValueToEnd: true, argCallOnComplete: false);
        backgroundTweener = null;
    }
}
