/*
 * Picks at most one popup to show when the game starts, and keeps the flags that stop it from
 * coming back. ShowStartupPrompts gives the base class the first turn, then tries the card face
 * prompts and last the auto-complete popup, and a true result tells the caller that something was
 * shown. The multiplayer popup has its own pair of methods: the caller tests the first, then calls
 * the second, which sets the flag the test reads.
 */
using KRT.Common;

namespace Wendrel;

// This game's own prompts, each shown once.
public sealed partial class GameManager
{
    private const int ZUVO_CARD_FACE_ID = 9;
    private const double DAYS_BEFORE_LARGE_RANK_CARD_FACE_NEW_FEATURE_PROMPT = 3, DAYS_BEFORE_ZUVO_POPUP = 7;

    public int maxMultiplayerGamesForNewFeaturePopup { get; set; } = 4;

    /// <summary>
    /// Counts fractions of a day, so 2.9 days after a version was installed still fails the test
    /// against 3.
    /// </summary>
    private double DaysSinceUpdate => (KRTDateTime.Now - currVersionInstallDateTime).TotalDays;

    public bool ShouldShowZuvoCardFacePopup() => DaysSinceUpdate >= DAYS_BEFORE_ZUVO_POPUP && !hasSeenZuvoCardPopup;

    /// <summary>Whether to show the popup that introduces multiplayer matches.</summary>
    public bool ShouldShowMultiplayerFeaturePopup() =>
        !showedMultiplayerFeaturePopup && isExistingUser && realDaysPlayedSinceLastUpdate >= 7 &&
        gameLogic.stats.GetNumMultiplayerGamesInEngine() <= maxMultiplayerGamesForNewFeaturePopup &&
        KRTMultiplayerManager.instance.CanEasilyPlayMultiplayer;

    public void ShowMultiplayerFeaturePopup()
    {
        WendrelUIManager.gameInstance.ShowMultiplayerFeaturePopup();
        showedMultiplayerFeaturePopup = true;
    }

    protected override bool ShouldShowPrivacyPolicyPrompt() => false;

    protected internal override bool ShowStartupPrompts()
    {
        if (base.ShowStartupPrompts())
            return true;
        if (isExistingUser && shouldShowLargeRankCardFaceNewFeaturePrompt &&
            DaysSinceUpdate >= DAYS_BEFORE_LARGE_RANK_CARD_FACE_NEW_FEATURE_PROMPT)
        {
            WendrelUIManager.gameInstance.ShowLargeRankCardFaceNewFeaturePrompt();
            shouldShowLargeRankCardFaceNewFeaturePrompt = false;
            return true;
        }
        if (ShouldShowZuvoCardFacePopup())
        {
            // Set before the checks below, so a player who already uses the face, or has no such
            // face on offer, uses up the popup as well and falls through to auto-complete.
            hasSeenZuvoCardPopup = true;
            // No popup for a player who already uses this card face.
            if (gameLogic.CurrentCardFace?.UniqueId != ZUVO_CARD_FACE_ID &&
                gameLogic.playCustomizationOptions?.GetCardFaceForId(ZUVO_CARD_FACE_ID) is { } face)
            {
                WendrelUIManager.gameInstance.ShowNewCardFacePopup(face);
                return true;
            }
        }
        return gameLogic.AttemptToShowAutoCompletePopUp();
    }

    protected override bool CanShowResumePrompts() =>
        !KRTMultiplayerManager.instance.handlingMultiplayerPrerequisites &&
        !gameLogic.IsPlayingMultiplayerMatch && base.CanShowResumePrompts();

    public override bool AttemptToShowDailyChallengeIntroPrompt()
    {
        gameLogic.lastKnownDealEntryPoint = GameLogic.DealEntryPoint.TryNow;
        return base.AttemptToShowDailyChallengeIntroPrompt();
    }
}
