using System.Globalization;
using KRT.Goals;
using static KRT.Common.GuardedStep;

namespace KRT.Common;

// What the player sees after a win: a queue of steps, most of which a click skips. The win is booked before the first of
// them; however they end, SettleWin catches up with what was not shown.
public abstract partial class KRTGameLogic
{
    private const float QUICK_VICTORY_ANIM_DURATION = 5, QUICK_VICTORY_SKIP_WINNING_ANIM_DURATION = 4;

    private readonly KRTWinningSequenceQueue winningSequencesQueue = new();

    /// <summary>The banner of the running queue, until the card show after it has ended.</summary>
    private KRTIWinningSequence? victorySequenceInstance;

    /// <summary>The catalogue of card shows.</summary>
    public KRTWinningAnimationsList? winningAnimationsList { get; set; }

    /// <summary>The player's collection of card shows, which also builds the next one in advance.</summary>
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

    public virtual List<KRTIWinningSequence> GetWinningSequences(KRTDealBase deal, KRTGameWonResult result, KRTDailyChallengeResults dailyResults)
    {
        List<KRTIWinningSequence> steps = [];
        if (uiManager is not { } ui)
            return steps;
        if (IsWeeklyEventDeal(deal))
            steps.Add(new KRTWeeklyEventDealObjectiveAchievedSequence());
        bool isQuick = ui.ShouldUseQuickVictoryAnimation();
        victorySequenceInstance = ui.CreateVictorySequence(
            isQuick ? GetQuickVictoryHeader(deal, result) : GetVictoryHeader(result),
            isQuick ? GetQuickVictorySubHeader(deal, result) : GetVictorySubHeader(deal, result), ShouldUseAlternateVictoryColor(result));
        AddStep(victorySequenceInstance);
        Guard(() => AddCardShow(steps, isQuick));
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

    /// <summary>The experience bar, and the level it may have reached.</summary>
    public virtual List<KRTIWinningSequence> GetProgressionWinningSequences(KRTGameWonExpResult? experience, KRTIWinningSequence? victoryStep)
    {
        if (experience is null || !KRTProgressionManager.IsProgressionEnabled || uiManager is not { } ui)
            return [];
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

    /// <summary>A click or a resize ends the step that is playing; a puzzle piece is seen to its place.</summary>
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
        if (currDealBase?.type == KRTDealBase.Type.WeeklyEvent || userSettings is { showResultsScreen: true })
        {
            // The results come first: their map shows the step that the journey is owed.
            Guard(() => ShowCongrats(gameWonResultBase));
            SettleWin();
            return;
        }
        SettleWin();
        OnResultsScreenSkipped(showPlayMenu: true);
    }

    /// <summary>
    /// Catches up with all that a win has earned and nobody will show any more. Every end of a celebration comes here, a race's too;
    /// a second call finds nothing to do. A program that ends before it has the same in its save.
    /// </summary>
    public virtual void SettleWin() => hooks.WinSettled();

    /// <summary>Called when a win is settled: the player may have reached a level that opens a feature.</summary>
    protected internal virtual void UnlockFeaturesForLevel() { }

    /// <summary>Ends the steps of a celebration, a race's too, without those that were still to come.</summary>
    public static void AbortSequences(KRTWinningSequenceQueue queue)
    {
        bool wasPlaying = queue.IsSequencePlaying();
        queue.CancelAllSequences(performComplete: false);
        // A step leaves the experience bar standing for the level-up that follows it.
        if (wasPlaying)
            uiManager?.HideProgressionUI(null);
    }

    /// <summary>Ends the celebration at once, without results.</summary>
    private void DropWinningSequences()
    {
        AbortSequences(winningSequencesQueue);
        // The quick banner plays on under the card show, when it is no longer the queue's step.
        if (victorySequenceInstance is KRTQuickVictoryAnimationSequence banner)
            banner.CancelSequence(performCallback: false, immediate: true);
        victorySequenceInstance = null;
        SettleWin();
    }

    private void AddCardShow(List<KRTIWinningSequence> steps, bool isQuick)
    {
        if (winningAnimations is not { } collection || playfieldBase is not { deck: { } cards } playfield)
            return;
        if (userSettings is { skipWinningCardAnimations: true })
        {
            if (isQuick)
                steps.Add(new KRTWinningAnimationEmpty(cards, QUICK_VICTORY_SKIP_WINNING_ANIM_DURATION));
            return;
        }
        IReadOnlyList<KRTCardStack>? foundations = playfield.GetWinningAnimationFoundationCardStacks();
        Rect winningRect = playfield.GetWinningRect(), cameraRect = playfield.GetCameraRect(), cardRect = playfield.GetCurrentCardRect();
        KRTWinningAnimationBase show =
            collection.cachedAnimation ?? collection.CreateRandomAnimation(foundations, cards, winningRect, cameraRect, cardRect);
        string name = collection.cachedAnimationName;
        // Before it is used: a show that fails must not come again with the next win.
        collection.ClearCachedAnimation();
        show.Initialize(foundations, cards, winningRect, cameraRect, cardRect);
        if (isQuick)
        {
            show.timeLimit = QUICK_VICTORY_ANIM_DURATION - uiManager!.quickVictoryCardAnimationDelay;
            show.centerOnRectParameters = true;
        }
        steps.Add(show);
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
