/*
 * Plays the end-of-game changes on one layout of the hub and can cut them short.
 * HandleEndGameLeaguesHubAnimation prepares the footer and the fade without starting them, then
 * starts the count and the landing; later steps start the prepared tweens from the fields. A null
 * tween or timer field means that there is nothing to start or cancel. The badge timer, the point
 * hops and the landing run independently and stay in step only through their delays, which count
 * from the same moment.
 */
using KRT.Animations;
using KRT.Timer;

namespace VMC.Leagues;

// The end-game animation. Each step is started by the end of the previous one: (1) FlyBadge, CountPoints and LandBadge bring the points to
// the player's row; (2) AnimateParticipantsNewRankPositions moves the row up; (3) StartFade fades the points badges and movement icons; (4)
// HandleFaded shows the promotion popup, if one is due; (5) StartNextGameAnimation and HandleNextGameOpened open the next-game footer.
// CancelAllLeaderboardHubAnimations skips everything except a promotion.
public partial class VMCLeaguesHubElements
{
    public const float POINTS_NUMBER_LABEL_Y_TRAVEL_DISTANCE = 20, POINTS_NUMBER_LABEL_Y_TRAVEL_DURATION = 0.1f;
    public const float NEXT_GAME_OPEN_DELAY_ANIM = 0.8f, POINTS_DISAPPEAR_DELAY_ANIM = 1.2f, POINTS_DISAPPEAR_DURATION = 0.3f;
    public const float OUTRANK_PARTICIPANT_ANIM_DURATION = 0.4f, PROMOTED_FLOW_DELAY = 0.75f;

    /// <summary>
    /// Seconds from the start until the flying badge arrives: FlyBadge waits for the delay, and
    /// then the flight takes its own time. The count and the landing use it as their delay.
    /// </summary>
    private const float BADGE_LANDS =
        VMCLeaguesPointsTallyBadge.BADGE_TRANSITION_DELAY_TIME + VMCLeaguesPointsTallyBadge.BADGE_TRANSITION_ANIM_TIME;
    /// <summary>
    /// Interval between the starts of two hops; with five points the last hop starts 0.8 seconds
    /// after the first.
    /// </summary>
    private const float TIME_PER_POINT = 0.2f;

    private readonly KRTTweenSequenceController pointsNumberedLabelTweenerSequence = new(), playerRankPositionTweenerSequence = new();
    private KRTEngineAnimationTweener? pointsBadgeAnimationTweener, nextGameAnimationTweener;
    private KRTGenericTweener? pointsDisappearGenericTweener, scrollAboveFooter;
    private KRTTimerBase? badgeFlightTimer, promotionTimer;

    private VMCLeaguesHubLeaderboardLineItemView Player => leaderboard.GetLeaderboardPlayer();

    /// <summary>
    /// Needs a human participant in the leagues data; callers here do not check for null.
    /// </summary>
    private static VMCLeaguesParticipantData Human => Leagues.GetHumanPlayerParticipantData()!;

    public void HandleEndGameLeaguesHubAnimation()
    {
        FlyBadge();
        foreach (VMCLeaguesHubLeaderboardLineItemView row in leaderboard.GetLeaderboardBots().Append(Player))
        {
            row.UpdateMovementIcon();
            row.UpdatePointsReceivedLabel();
        }
        HoldNextGame();
        // The footer and the fade must be prepared before LandBadge, whose follow-up steps start
        // whatever these two have stored.
        PrepareNextGame();
        PrepareFade();
        CountPoints();
        LandBadge();
    }

    /// <summary>Prepares the animation that opens the next-game footer, and disables all buttons until it ends.</summary>
    private void PrepareNextGame()
    {
        // Also cancels a content animation left from an earlier game, so that its callbacks do not
        // run along with the new ones.
        CancelNextGameAnimationTweener();
        nextGameAnimationTweener = KRTEngineAnimationTweener.GetPooledTween(hubAnimation, nextGameInAnimation);
        // HandleNextGameOpened and CancelAllLeaderboardHubAnimations enable the buttons again.
        SetAllButtonsInteractable(false);
        nextGame?.SetupContentInAnimation(NEXT_GAME_OPEN_DELAY_ANIM, HandleNextGameOpened);
        nextGame?.AddContentInAnimationOnBegan(() =>
        {
            nextGame.SetIsWaiting(false);
            nextGameAnimationTweener?.Start();
            Leagues.PlayAudio(VMCLeaguesAudioType.OpponentsReadySound);
        });
    }

    /// <summary>Opens the next-game footer, if its animation was prepared.</summary>
    public void StartNextGameAnimation() => nextGame?.StartContentInAnimation();

    /// <summary>Moves the player's row up to its new rank, past the overtaken bots.</summary>
    public void AnimateParticipantsNewRankPositions()
    {
        int rank = Player.GetRank(), previous = Player.GetPreviousRank();
        // A smaller number is a better rank. Without a climb, or with a promotion, the rows are
        // placed at once and the fade follows directly.
        if (rank >= previous || Human.isPromoting)
        {
            StartFade();
            leaderboard.PositionLeaderboardParticipants();
            return;
        }
        // Climbing from rank 5 to rank 2 takes 3 × 0.4 = 1.2 seconds.
        float climb = (previous - rank) * OUTRANK_PARTICIPANT_ANIM_DURATION;
        Player.Object.Index = int.MaxValue;
        playerRankPositionTweenerSequence.onSequenceCompleted = (_, _) => StartFade();
        playerRankPositionTweenerSequence.AddTweener(Player.GetParticipantRankTransitionTweener(
            leaderboard.GetLeaderboardPlayerParticipantHeight(previous), leaderboard.GetLeaderboardPlayerParticipantHeight(rank), climb, 0,
            KRTTweenerBase.TweenEasing.IOSEaseInOut));
        // The worst-ranked bot comes first, since the climbing row meets it first.
        VMCLeaguesHubLeaderboardLineItemView[] passed =
        [
            .. leaderboard.GetLeaderboardBots().Where(bot => bot.ParticipantOutRanked(Player))
                .OrderByDescending(static bot => bot.GetRank()),
        ];
        for (int k = 0; k < passed.Length; k++)
        {
            // The callback below runs later and would otherwise see the final value of the shared
            // loop variable k.
            int step = k, place = passed[k].GetRank();
            // Each passed bot slides from one place above its new rank down to that rank. If a
            // climb of 1.2 seconds passes three bots, they start after 0, 0.4 and 0.8 seconds.
            KRTTweenerBase way = passed[k].GetParticipantRankTransitionTweener(
                leaderboard.GetLeaderboardParticipantHeight(place - 1, rank, argIsHumanBelow: true),
                leaderboard.GetLeaderboardParticipantHeight(place, rank, argIsHumanBelow: false),
                OUTRANK_PARTICIPANT_ANIM_DURATION, climb / passed.Length * k, KRTTweenerBase.TweenEasing.Linear);
            way.onTweenBegan += () => Leagues.PlayAudioIndex(VMCLeaguesAudioType.PlayerPassSounds, step, argRepeatLast: true);
            playerRankPositionTweenerSequence.AddTweener(way);
        }
        playerRankPositionTweenerSequence.StartSequence();
    }

    /// <summary>Shows the current standings immediately, without points badges or the bots' movement icons.</summary>
    public void ForceUpdateLeaguesHub(int argPoints)
    {
        // Cancels nothing itself. The hub controller first cancels the animations on all layouts,
        // since a running one would overwrite these values.
        Player.UpdatePlayerPointsNumberLabel(argPoints);
        Player.ResetPointsReceivedLabelPlace();
        Player.SetPointsBadgeActive(false);
        foreach (VMCLeaguesHubLeaderboardLineItemView bot in leaderboard.GetLeaderboardBots())
        {
            bot.SetMovementIconActive(false);
            bot.SetPointsBadgeActive(false);
        }
        leaderboard.PositionLeaderboardParticipants();
    }

    /// <summary>Cancels all running animations and applies their end state immediately.</summary>
    public void CancelAllLeaderboardHubAnimations()
    {
        // Takes in the badge timer and all tweens, but not promotionTimer: a promotion popup that
        // is already scheduled still appears.
        CancelBadgeFlight();
        CancelPointsNumberedLabelTweenerSequence();
        CancelPlayerRankPositionTweenerSequence();
        CancelPointsDisappearGenericTweener();
        CancelPointsBadgeAnimationTweener();
        CancelNextGameAnimationTweener();
        CancelScrollAboveFooterGenericTweener();
        closeButton.Object.Active = true;
        SetAllButtonsInteractable(true);
        nextGame?.SetIsWaiting(false);
    }

    public void CancelPointsNumberedLabelTweenerSequence() => pointsNumberedLabelTweenerSequence.CancelSequence(callOnComplete: true);

    /// <summary>
    /// Completing this sequence calls StartFade, so the fade has to be cancelled as well to stop
    /// everything.
    /// </summary>
    public void CancelPlayerRankPositionTweenerSequence() => playerRankPositionTweenerSequence.CancelSequence(callOnComplete: true);

    public void CancelPointsDisappearGenericTweener()
    {
        pointsDisappearGenericTweener?.Remove();
        pointsDisappearGenericTweener = null;
    }

    public void CancelPointsBadgeAnimationTweener()
    {
        // The completion callbacks are left out because they would start the climb of the player's
        // row.
        pointsBadgeAnimationTweener?.Remove(argTweenValueToEnd: true, argCallOnComplete: false);
        pointsBadgeAnimationTweener = null;
    }

    public void CancelNextGameAnimationTweener()
    {
        nextGameAnimationTweener?.Remove(argTweenValueToEnd: true, argCallOnComplete: false);
        nextGameAnimationTweener = null;
        nextGame?.CancelContentInAnimation();
    }

    public void CancelScrollAboveFooterGenericTweener()
    {
        scrollAboveFooter?.Remove();
        scrollAboveFooter = null;
    }

    private void FlyBadge()
    {
        badgeFlightTimer?.Stop();
        badgeFlightTimer = KRTTimerManager.instance.StartCountdownTimer(VMCLeaguesPointsTallyBadge.BADGE_TRANSITION_DELAY_TIME, _ =>
        {
            // Cleared so that a later cancel does not act on a timer that has already fired.
            badgeFlightTimer = null;
            Leagues.uiManager.leaguesPointsTallyBadge?.SetBadgeToTravelToDestination(Player.GetPointsBadgeImage());
        });
    }

    // The badge's target row may belong to a layout that is now hidden.
    private void CancelBadgeFlight()
    {
        badgeFlightTimer?.Stop();
        badgeFlightTimer = null;
        Leagues.uiManager.leaguesPointsTallyBadge?.CancelTransitionAnimation();
    }

    private void HoldNextGame()
    {
        // The footer waits and the close button stays hidden until HandleNextGameOpened or a
        // cancel undoes both.
        nextGame?.SetIsWaiting(true);
        closeButton.Object.Active = false;
        if (nextGameOutHoldAnimation is { } hold)
            hubAnimation.Sample(hold, 1);
        nextGame?.PlayOutHoldAnimation();
    }

    private void HandleNextGameOpened()
    {
        // The open footer can cover the player's row; the list scrolls only in that case. The
        // tween is stored so that it can be cancelled.
        if (leaderboard.isPlayerCoveredByFooterPopUp)
        {
            scrollAboveFooter = leaderboard.ScrollLeaderboardToTopOfFooter();
            scrollAboveFooter.Start();
        }
        closeButton.Object.Active = true;
        SetAllButtonsInteractable(true);
        Leagues.ShowLeaguesInfoPopupIfNeeded();
    }

    private void PrepareFade()
    {
        CancelPointsDisappearGenericTweener();
        // Created here but started by StartFade. The badges then stay for another 1.2 seconds
        // before they fade within 0.3.
        pointsDisappearGenericTweener = new KRTGenericTweener(
            Fade, POINTS_DISAPPEAR_DURATION, POINTS_DISAPPEAR_DELAY_ANIM, argOnComplete: HandleFaded);

        // As factor rises from 0 to 1, alpha falls from 1 to 0. The player's own movement icon is
        // not faded.
        void Fade(float factor)
        {
            Player.SetPointsBadgeAlpha(1 - factor);
            Player.SetPointsReceivedLabelAlpha(1 - factor);
            foreach (VMCLeaguesHubLeaderboardLineItemView bot in leaderboard.GetLeaderboardBots())
            {
                bot.SetMovementIconAlpha(1 - factor);
                bot.SetPointsBadgeAlpha(1 - factor);
                bot.SetPointsReceivedLabelAlpha(1 - factor);
            }
        }
    }

    /// <summary>
    /// Does nothing once the fade has been cancelled or has finished.
    /// </summary>
    private void StartFade() => pointsDisappearGenericTweener?.Start();

    private void HandleFaded()
    {
        pointsDisappearGenericTweener = null;
        // Without a promotion the footer opens now. Otherwise it stays closed here, and the popup
        // follows after 0.75 seconds.
        if (!Human.ShouldPromote())
        {
            StartNextGameAnimation();
            return;
        }
        promotionTimer?.Stop();
        promotionTimer = KRTTimerManager.instance.StartCountdownTimer(PROMOTED_FLOW_DELAY, _ =>
        {
            promotionTimer = null;
            Leagues.UpdateLeaguesPromotionDataAndDisplayPopup();
        });
    }

    private void CountPoints()
    {
        CancelPointsNumberedLabelTweenerSequence();
        // The label goes back to its place before that place is read below, because an interrupted
        // hop may have left it shifted and all new hops start from there.
        Player.ResetPointsReceivedLabelPlace();
        int previous = Human.previousPoints, change = Human.currentPoints - previous, way = Math.Sign(change);
        Player.UpdatePlayerPointsNumberLabel(previous);
        RectTransform label = Player.GetPointsReceivedLabelRect();
        Vector2 place = label.AnchoredPosition, up = place + new Vector2(0, POINTS_NUMBER_LABEL_Y_TRAVEL_DISTANCE);
        // One hop per point. From 12 to 9 points, change is -3 and way is -1, so three hops show
        // 11, 10 and 9. With no change there are no hops, and the label keeps the previous total,
        // which is also the current one.
        for (int i = 0; i < Math.Abs(change); i++)
        {
            // Each callback needs its own copy of i, which has moved on by the time the hop
            // begins.
            int step = i;
            var hop = new KRTAnchoredPositionTweener(
                place, up, label, POINTS_NUMBER_LABEL_Y_TRAVEL_DURATION, BADGE_LANDS + TIME_PER_POINT * i,
                argPlayStyle: KRTTweenerBase.PlayStyle.PingPongOnce);
            hop.onTweenBegan += () =>
            {
                Player.UpdatePlayerPointsNumberLabel(previous + (step + 1) * way);
                VMCLeaguesAudioType sounds = way > 0 ? VMCLeaguesAudioType.GainPointsSounds : VMCLeaguesAudioType.LosePointsSounds;
                Leagues.PlayAudioIndex(sounds, step, argRepeatLast: false);
            };
            pointsNumberedLabelTweenerSequence.AddTweener(hop);
        }
        pointsNumberedLabelTweenerSequence.StartSequence();
    }

    private void LandBadge()
    {
        // Hidden until the landing tween begins, which its delay times to the arrival of the
        // flying badge.
        Player.SetPointsBadgeActive(false);
        Player.SetMovementIconActive(false);
        Player.SetPointsBadgeAnimationClip();
        bool isPromoting = Human.isPromoting;
        CancelPointsBadgeAnimationTweener();
        pointsBadgeAnimationTweener = KRTEngineAnimationTweener.GetPooledTween(Player.GetPointsBadgeAnimation(), argDelay: BADGE_LANDS);
        if (pointsBadgeAnimationTweener is not { } landing)
            return;
        landing.onTweenBegan += () =>
        {
            Player.SetPointsBadgeActive(true);
            Player.SetMovementIconActive(isPromoting || Human.previousRankInTier != Human.currentRankInTier);
        };
        // The tween comes from a pool, so the reference is dropped at the end; a later cancel must
        // not touch a tween that may be in use elsewhere.
        landing.onTweenCompleted += () => pointsBadgeAnimationTweener = null;
        // With a promotion the chain pauses here until AnimateParticipantsNewRankPositions is
        // called from outside, for which the hub controller offers
        // TriggerAnimateParticipantsNewRankPositions.
        if (!isPromoting)
            landing.onTweenCompleted += AnimateParticipantsNewRankPositions;
        landing.Start();
    }
}
