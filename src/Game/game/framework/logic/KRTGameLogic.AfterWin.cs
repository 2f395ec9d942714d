using System.Globalization;
using KRT.Goals;
using KRT.UI;
using static KRT.Common.GuardedStep;

namespace KRT.Common;

// What the player sees after a win: a queue of winning sequences, most of which a tap skips. The win's awards are recorded before the first
// one starts; however the queue ends, SettleWin applies what was not shown.
public abstract partial class KRTGameLogic
{
    private const float QUICK_VICTORY_ANIM_DURATION = 5, QUICK_VICTORY_SKIP_WINNING_ANIM_DURATION = 4;

    private readonly KRTWinningSequenceQueue winningSequencesQueue = new();

    /// <summary>The victory banner's sequence, kept until the winning animation after it has ended.</summary>
    private KRTIWinningSequence? victorySequenceInstance;

    /// <summary>The catalogue of winning animations (card shows, to the player).</summary>
    public KRTWinningAnimationsList? winningAnimationsList { get; set; }

    /// <summary>The player's collection of winning animations, which also builds the next one in advance.</summary>
    public KRTWinningAnimations? winningAnimations { get; protected set; }

    public bool cacheWinningAnimation { get; set; } = true;

    public virtual KRTWinningAnimations CreateWinningAnimations() => new();

    public virtual bool IsDoingWinningSequence() => winningSequencesQueue.IsSequencePlaying();

    public void CacheWinningAnimation()
    {
        if (cacheWinningAnimation && winningAnimations is { } collection && playfieldBase is { deck: { } cards } playfield)
        {
            collection.CacheWinningAnimation(
                playfield.GetWinningAnimationFoundationCardStacks(), cards, playfield.GetWinningRect(), playfield.GetCameraRect(),
                playfield.GetCurrentCardRect());
        }
    }

    public virtual void QueueWinningSequences(KRTDealBase deal, KRTDailyChallengeResults dailyResults)
    {
        winningSequencesQueue.CancelAllSequences(performComplete: false);
        if (gameWonResultBase is not { } result)
            return;
        List<KRTIWinningSequence> steps = [];
        Guard(() => steps = GetWinningSequences(deal, result, dailyResults));
        winningSequencesQueue.Enqueue(steps);
        winningSequencesQueue.BeginSequences(OnWinningSequencesCompleted, OnWinningSequenceStarted, OnWinningSequenceEnded);
    }

    public virtual List<KRTIWinningSequence> GetWinningSequences(
        KRTDealBase deal, KRTGameWonResult result, KRTDailyChallengeResults dailyResults)
    {
        List<KRTIWinningSequence> steps = [];
        if (!presenter.hasWindow)
            return steps;
        KRTUIManager ui = uiManager;
        if (IsWeeklyEventDeal(deal))
            steps.Add(new KRTWeeklyEventDealObjectiveAchievedSequence());
        bool isQuick = ui.ShouldUseQuickVictoryAnimation();
        victorySequenceInstance = ui.CreateVictorySequence(
            isQuick ? GetQuickVictoryHeader(deal, result) : GetVictoryHeader(result),
            isQuick ? GetQuickVictorySubHeader(deal, result) : GetVictorySubHeader(deal, result), ShouldUseAlternateVictoryColor(result));
        AddStep(victorySequenceInstance);
        Guard(() => AddWinningAnimation(steps, isQuick));
        if (deal.type == KRTDealBase.Type.Daily && dailyResults.DidEarnCrown())
        {
            AddStep(ui.CreateCrownVictorySequence(deal));
            if (dailyResults.DidEarnTrophy())
                AddStep(ui.CreateTrophyVictorySequence(deal));
        }
        steps.AddRange(GetProgressionWinningSequences(result.expResult, victorySequenceInstance));
        if (ShouldAttemptToAwardPuzzlePieces(deal) && result.puzzleResult is { pieceAdded: true } &&
            KRTPuzzleManager.instance.ShouldShowPuzzlePieceVisuals)
            steps.Add(new KRTPuzzlePieceAwardSequence(result));
        AddGoalWinningSequences(steps);
        return steps;

        void AddStep(KRTIWinningSequence? step)
        {
            if (step is not null)
                steps.Add(step);
        }
    }

    public virtual bool IsCollectingWinningAnimations() => false;

    public virtual bool ShouldShowWinningAnimationPopup() => false;

    /// <summary>The winning sequences for the experience bar and for a level-up, if one is due.</summary>
    public virtual List<KRTIWinningSequence> GetProgressionWinningSequences(
        KRTGameWonExpResult? experience, KRTIWinningSequence? victoryStep)
    {
        if (experience is null || !KRTProgressionManager.IsProgressionEnabled)
            return [];
        KRTUIManager ui = uiManager;
        KRTProgressionManager progression = KRTProgressionManager.instance;
        bool levelUpDue = progression.GetDeltaWillLevel() &&
            (!KRTGoalsManager.IsGoalsEnabled || KRTGoalsManager.instance.goalAnimationsEnabled);
        List<KRTIWinningSequence> steps = [];
        if (ui.ShouldUseQuickVictoryAnimation())
        {
            var quick = victoryStep as KRTQuickVictoryAnimationSequence;
            if (quick is not null)
                quick.xpEarned = experience.GetTotalExpApplied();
            if (levelUpDue)
                quick?.PreventProgressionUIFromHiding();
        }
        else
        {
            steps.Add(ui.CreateExperienceVictorySequence(
                experience.GetTotalExpApplied(), GetWinningSequenceClip(experience), !levelUpDue, experience));
        }
        if (levelUpDue)
            steps.Add(new KRTLevelUpSequence(progression.GetDeltaNextLevel()));
        return steps;
    }

    public static KRTVictoryExperienceAnimation.ClipType GetWinningSequenceClip(KRTGameWonExpResult experience) =>
        experience.HasExtraBonus() ? KRTVictoryExperienceAnimation.ClipType.BonusLong : KRTVictoryExperienceAnimation.ClipType.Standard;

    public virtual void OnWinningSequenceStarted(KRTIWinningSequence step) { }

    public virtual void OnWinningSequenceEnded(KRTIWinningSequence step)
    {
        if (step is KRTWinningAnimationBase)
            victorySequenceInstance = null;
    }

    /// <summary>Skips the current winning sequence on a tap or a resize. The puzzle piece award is not skipped.</summary>
    public virtual void CancelWinningAnimations()
    {
        multiplayerReplayer?.SkipAnimationSequence();
        KRTIWinningSequence? step = winningSequencesQueue.currWinningSequence;
        if (step is null)
            return;
        var parameters = new Dictionary<string, string>();
        if (step is KRTWinningAnimationBase)
        {
            if (victorySequenceInstance is { } banner)
            {
                if (banner is KRTQuickVictoryAnimationSequence quick)
                {
                    AddSkipTime(quick.winningSequenceTimer?.time);
                    parameters["parameter_Animation"] = KRTWinningAnimations.lastAnimationPlayedDescription;
                    LogEvent(AnalyticsServices.TreasureData, "SkipWinSequence", parameters);
                }
                victorySequenceInstance = null;
                banner.CancelSequence(performCallback: false, immediate: true);
            }
            winningSequencesQueue.SkipSequence();
            return;
        }
        AddSkipTime(winningSequencesQueue.winningSequencesTimer?.time);
        if (step is KRTVictoryAnimationSequence)
            LogEvent(AnalyticsServices.TreasureData, "SkipWinText", parameters);
        if (step.GetType() == typeof(KRTVictoryExperienceAnimationSequence))
            LogEvent(AnalyticsServices.TreasureData, "SkipProgression", parameters);
        if (step is KRTPuzzlePieceAwardSequence)
            return;
        winningSequencesQueue.SkipSequence();

        void AddSkipTime(float? seconds)
        {
            if (seconds is { } time)
                parameters["parameter_SkipTime"] = time.ToString(CultureInfo.InvariantCulture);
        }
    }

    public void AdvancePuzzlePieceAwardSequence(bool screenSizeChanged)
    {
        if (winningSequencesQueue.currWinningSequence is KRTPuzzlePieceAwardSequence award)
            award.AdvanceAnimation(screenSizeChanged);
    }

    public void ForceCancelWinningSequences(bool showPlayMenu)
    {
        DropWinningSequences();
        OnResultsScreenSkipped(showPlayMenu);
    }

    public virtual void OnWinningSequencesCompleted()
    {
        deck?.SetCardsVisiblity(false);
        if (currDealBase?.type == KRTDealBase.Type.WeeklyEvent || userSettings.showResultsScreen)
        {
            // Show the results before settling: their map animates the special event progress that is still owed.
            Guard(() => ShowCongrats(gameWonResultBase));
            SettleWin();
            return;
        }
        SettleWin();
        OnResultsScreenSkipped(showPlayMenu: true);
    }

    /// <summary>
    /// Applies all awards of a win that will no longer be shown. Called whenever the winning sequences end, also for a multiplayer match; a
    /// second call does nothing. If the program exits first, the save already holds the same awards.
    /// </summary>
    public virtual void SettleWin() => hooks.WinSettled();

    /// <summary>Called when a win is settled: the player may have reached a level that unlocks a feature.</summary>
    protected internal virtual void UnlockFeaturesForLevel() { }

    /// <summary>Cancels the current and all remaining winning sequences of a queue. Also used for multiplayer matches.</summary>
    public static void AbortSequences(KRTWinningSequenceQueue queue)
    {
        bool wasPlaying = queue.IsSequencePlaying();
        queue.CancelAllSequences(performComplete: false);
        // A sequence may have left the experience bar visible for the level-up that was to follow.
        if (wasPlaying)
            uiManager.HideProgressionUI(null);
    }

    /// <summary>Cancels the winning sequences and settles the win, without showing the results screen.</summary>
    private void DropWinningSequences()
    {
        AbortSequences(winningSequencesQueue);
        // The quick banner keeps playing during the winning animation, when it is no longer the queue's current sequence.
        if (victorySequenceInstance is KRTQuickVictoryAnimationSequence banner)
            banner.CancelSequence(performCallback: false, immediate: true);
        victorySequenceInstance = null;
        SettleWin();
    }

    private void AddWinningAnimation(List<KRTIWinningSequence> steps, bool isQuick)
    {
        if (winningAnimations is not { } collection || playfieldBase is not { deck: { } cards } playfield)
            return;
        if (userSettings.skipWinningCardAnimations)
        {
            if (isQuick)
                steps.Add(new KRTWinningAnimationEmpty(cards, QUICK_VICTORY_SKIP_WINNING_ANIM_DURATION));
            return;
        }
        IReadOnlyList<KRTCardStack>? foundations = playfield.GetWinningAnimationFoundationCardStacks();
        Rect winningRect = playfield.GetWinningRect(), cameraRect = playfield.GetCameraRect(), cardRect = playfield.GetCurrentCardRect();
        KRTWinningAnimationBase animation =
            collection.cachedAnimation ?? collection.CreateRandomAnimation(foundations, cards, winningRect, cameraRect, cardRect);
        string name = collection.cachedAnimationName;
        // Clear the cache first: a winning animation that throws must not be reused for the next win.
        collection.ClearCachedAnimation();
        animation.Initialize(foundations, cards, winningRect, cameraRect, cardRect);
        if (isQuick)
        {
            animation.timeLimit = QUICK_VICTORY_ANIM_DURATION - uiManager.quickVictoryCardAnimationDelay;
            animation.centerOnRectParameters = true;
        }
        steps.Add(animation);
        if (IsCollectingWinningAnimations() && collection.HandleWinningAnimationPlayed(name) && ShouldShowWinningAnimationPopup())
            steps.Add(new KRTCollectWinningAnimationSequence(name));
    }

    public static void AddGoalWinningSequences(List<KRTIWinningSequence> steps)
    {
        if (!KRTGoalsManager.IsGoalsEnabled)
            return;
        KRTGoalsManager goals = KRTGoalsManager.instance;
        if (goals.goalAnimationsEnabled)
        {
            if (goals.IsAnyGoalAwarded())
                steps.Add(new KRTGoalCompletedSequence());
            return;
        }
        steps.Add(new KRTSequenceableAction(done =>
        {
            goals.SettleAllAwards();
            done();
        }, cleanupAction: null, canBeSkipped: false, canBeAutoSkipped: false));
    }
}
