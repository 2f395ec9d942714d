/*
 * Tells the player whether a league game can be started or resumed, and acts on the play button
 * accordingly. Populate fills the texts, avatars and flashing from the manager's current state,
 * and OnViewDismissed stops the flashing. The entry animation has its own order:
 * SetupContentInAnimation, optionally AddContentInAnimationOnBegan, then StartContentInAnimation,
 * all sharing one tween field that is empty outside that sequence.
 */
using KRT.Animations;
using KRT.Localization;
using KRT.UI;

namespace VMC.Leagues;

/// <summary>The next-game footer of the leagues hub: the opponents and the play button.</summary>
public class VMCLeaguesHubNextGameView : Component
{
    private const float FLASH_INTENSITY = 0.8f, FLASH_CYCLE = 1.5f, FLASH_TIME = 0.2f;

    /// <summary>
    /// Set from setup until completion or cancellation. The tween comes from a pool, so the
    /// reference must not be kept after that.
    /// </summary>
    private KRTEngineAnimationTweener? _contentIn;
    private Action? dismissRootViewAction;

    public SceneObject statusContainer = null!;
    public Label statusLabel = null!;
    public KRTTextButton playButton = null!;
    public KRTImageFlasher nextDealFlasher = null!;
    public List<VMCLeaguesHubAvatarView> leagueOpponents = [];
    public ClipPlayer contentAnimation = null!;
    public Clip contentInClip = null!;
    public Clip contentOutHoldClip = null!;

    /// <summary>The layout that this footer is for.</summary>
    public virtual KRTLayout layoutType { get; set; } = new();

    private static VMCLeaguesManager Leagues => VMCLeaguesManager.instance;

    /// <param name="argAction">Dismisses the hub.</param>
    public void SetDismissRootViewAction(Action argAction) => dismissRootViewAction = argAction;

    public void Populate()
    {
        VMCLeaguesConfiguration texts = Leagues.leaguesConfiguration;
        bool isResumable = IsGameOpen;
        statusContainer.Active = true;
        SetNextGameLabel((isResumable ? texts.nextGameResumeStatusText : texts.nextGameReadyStatusText).Get());
        playButton.label.Text = isResumable ? texts.nextGameResumeButtonText.Get() : KRTLocalization.Get(LocKey.KRT.PLAY);
        playButton.Clicked.Set(HandlePlayClicked);
        UpdateAvatars();
        nextDealFlasher.SetFlashing(argFlash: true, FLASH_INTENSITY, FLASH_CYCLE, FLASH_TIME, argBlockFrameRateLimiter: true);
    }

    public virtual void UpdateAvatars()
    {
        for (int i = 0; i < leagueOpponents.Count; i++)
        {
            // Opponents are numbered from 1, so list index 0 asks for player 1. If there is no
            // such player, the view keeps the avatar it had.
            if (Leagues.GetActiveLeaguesPlayer(i + 1) is { } opponent)
                leagueOpponents[i].SetAvatarSprite(opponent.participantDefinition?.avatar);
        }
    }

    /// <summary>Sets the waiting state, shown instead of the opponents while the last game's points are counted.</summary>
    public void SetIsWaiting(bool argIsWaiting)
    {
        VMCLeaguesConfiguration texts = Leagues.leaguesConfiguration;
        SetNextGameLabel((argIsWaiting ? texts.nextGameWaitingStatusText : texts.nextGameReadyStatusText).Get());
        SetAllButtonsInteractable(!argIsWaiting);
    }

    public void PlayOutHoldAnimation() => contentAnimation.Sample(contentOutHoldClip, 1);

    /// <summary>Prepares the animation that brings in the opponents; <see cref="StartContentInAnimation"/> starts it.</summary>
    public void SetupContentInAnimation(float argDelay, KRTTweenerBase.OnTweenCompletedCallback? argOnComplete)
    {
        // Finishes an earlier tween first; otherwise it would lose its reference and could no
        // longer be cancelled.
        CancelContentInAnimation();
        _contentIn = KRTEngineAnimationTweener.GetPooledTween(contentAnimation, contentInClip, argDelay);
        // The field is cleared before the caller's callback runs, so that callback can set up a
        // new animation without losing it. If no tween was obtained, neither handler is attached.
        _contentIn?.onTweenCompleted += () => _contentIn = null;
        _contentIn?.onTweenCompleted += argOnComplete;
    }

    /// <summary>
    /// Has an effect only between setup and completion or cancellation; without a tween the
    /// callback is dropped.
    /// </summary>
    public void AddContentInAnimationOnBegan(KRTTweenerBase.OnTweenBeganCallback argOnBegan) => _contentIn?.onTweenBegan += argOnBegan;

    public void StartContentInAnimation() => _contentIn?.Start();

    public void CancelContentInAnimation()
    {
        // Jumps to the end values, so the content is not left halfway. The completion handlers are
        // skipped, which is why the field is cleared by hand below.
        _contentIn?.Remove(argTweenValueToEnd: true, argCallOnComplete: false);
        _contentIn = null;
    }

    public void OnViewDismissed() => nextDealFlasher.SetFlashing(false);

    public void SetNextGameLabel(string argText) => statusLabel.Text = argText;

    public void SetAllButtonsInteractable(bool argInteractable) => playButton.Interactable = argInteractable;

    /// <summary>
    /// True for a game in progress and also for a saved, suspended one.
    /// </summary>
    private static bool IsGameOpen => Leagues.IsLeaguesGameActive() || Leagues.HasSuspendedLeaguesGameSaved();

    private void HandlePlayClicked()
    {
        // The hub passes its close handler here, so the hub is told to close before the game
        // starts or resumes.
        dismissRootViewAction?.Invoke();
        // With no open game a new one starts. A suspended game resumes, and so does an active one
        // unless its round results are showing. If Logic is null, the results count as not
        // showing.
        if (!IsGameOpen)
            Leagues.StartGame();
        // The round results view continues the game by itself.
        else if (!Leagues.IsLeaguesGameActive() || VMCLeaguesManager.Logic?.IsRoundResultsShowing() != true)
            Leagues.ResumeGame();
        // Runs in each case, even if no dismiss action was set to commit the changes.
        Leagues.CommitChanges();
    }
}
