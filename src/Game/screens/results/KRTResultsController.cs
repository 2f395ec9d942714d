using System.Text;
using KRT.Animations;
using KRT.Common;
using KRT.Localization;

namespace KRT.UI;

/// <summary>
/// The results screen after a won deal or a multiplayer match. The game logic fills it, and other features can add modular content to its
/// sections. It is created for one game and destroys itself when dismissed.
/// </summary>
public partial class KRTResultsController : KRTMultiLayoutUI<KRTResultsElements>, KRTIPresentableUIView
{
    /// <summary>Content that another feature adds to the results screen.</summary>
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

    /// <summary>Fades in behind the layouts.</summary>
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
        SkipSpecialEventAnimation();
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
        StopSpecialEventAnimation();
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

    /// <summary>The back key acts as the first button, even while the special event's map animation has disabled the buttons.</summary>
    public virtual bool HandleBackButtonPressed()
    {
        OnButtonOnePressed();
        return true;
    }

    /// <summary>Adds a feature's content to a section of every layout that has a matching template.</summary>
    /// <typeparam name="T">The content's component that receives the screen's lifecycle callbacks.</typeparam>
    public void AttachCustomContent<T>(
        KRTResultsElements.ModularContentSection argSection, KRTResultsElements.ModularContentPlacement argPlacement,
        IReadOnlyList<Template> argTemplates, Action<SceneObject>? argOnInstantiated = null)
        where T : class, IModularContent => ForEachLayout(e =>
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

    // Stars rotate and values count up for as long as the screen exists.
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
