using KRT.Common;
using KRT.Core;
using KRT.Extensions;

namespace VMC.Leagues;

/// <summary>
/// Leagues against bots, played offline. The player shares a tier with bots and plays games against some of them. Each game awards points
/// by placement, and enough points promote to the next tier. The bots' own progress is simulated once a day. <para> A game that wants
/// leagues derives its game manager from <see cref="VMCGameManager"/>, adds this manager to it, and reports every finished game with <see
/// cref="UpdateLeaguesPointsForGameResult"/>, <see cref="OnLeaguesGameCompleted"/> and, after its own end-game views, <see
/// cref="OnEndGameFlowFinishedForLeaguesDeal"/>. </para>
/// </summary>
public partial class VMCLeaguesManager : KRTSingletonManagerBehaviour<VMCLeaguesManager>, KRTICloudSaveable
{
    private bool willDisableNextAdDueToRestore;

    public VMCLeaguesConfiguration leaguesConfiguration = null!;

    /// <summary>The prepared deals that a new player starts with, if any.</summary>
    public VMCDealAsset?[]? leaguesStartingDeals;

    public VMCLeaguesUIManager uiManager { get; private set; } = null!;

    /// <summary>The index of the next starting deal; past the end when all have been played.</summary>
    public int nextLeaguesStartingDealsIndex { get; private set; }

    public int humanPlayerCurrentLeagueTier { get; private set; }

    /// <summary>The default value before the first game.</summary>
    public DateTime lastDailyBotProgressDateTime { get; private set; }

    /// <summary>The day from which the last bot of the top tier may be replaced; the default value until it is scheduled.</summary>
    public DateTime scheduledWeeklyGrandMasterBotReplacementDateTime { get; private set; }

    public int numGamesPlayedSinceLastDailyBotProgression { get; private set; }

    public int humanPlayerHighestRatingEarned { get; private set; }

    /// <summary>Whether the info popup is still to be shown automatically.</summary>
    public bool autoShowLeaguesInfoPopup { get; private set; } = true;

    /// <summary>The suspended game; null if the game does not support suspending.</summary>
    public VMCSuspendedGame? suspendedGame { get; private set; }

    /// <summary>Null in games without an avatar manager.</summary>
    internal static VMCIAvatarManager? Avatars => VMCGameManager.vmcInstance?.GetSubManager<VMCIAvatarManager>();

    internal static string HumanName => Avatars?.GetUsersCurrentName() ?? "YOU";

    /// <summary>The avatar that the player has chosen.</summary>
    internal static Sprite? HumanAvatar => Avatars is { } avatars
        ? avatars.GetAllPlayerAvatars().GetIndexOrDefault(avatars.GetUsersCurrAvatarId())
        : instance?.humanPlayerParticipantData?.participantDefinition?.avatar;

    internal static VMCIGameLogic? Logic => VMCGameManager.vmcInstance?.GetGameLogic<VMCIGameLogic>();

    private static VMCILeaguesGameLogic? LeaguesLogic => VMCGameManager.vmcInstance?.GetGameLogic<VMCILeaguesGameLogic>();

    private static VMCILeaguesSuspendGameLogic? SuspendLogic => VMCGameManager.vmcInstance?.GetGameLogic<VMCILeaguesSuspendGameLogic>();

    public static bool IsLeaguesEnabled() => instance is { } leagues && leagues.IsLeaguesAvailable();

    public virtual bool IsLeaguesAvailable() => true;

    public virtual void AttemptToMakeLeaguesAvailable()
    {
        if (!IsLeaguesEnabled())
            KRTLogger.LogError("Leagues can not be enabled. Please override the method to support.");
    }

    public virtual bool CanForfeitLeaguesGame() => false;

    public virtual void ForfeitLeaguesGame() { }

    public override void DoFirstUpdate()
    {
        if (IsLeaguesEnabled())
            uiManager.InitUI();
    }

    public override void DoUpdate(KRTTimeVals argTimeVals) { }

    public void OpenLeaguesFromPlayMenu()
    {
        if (CanForfeitLeaguesGame() && IsLeaguesGameActive())
            ForfeitLeaguesGame();
        uiManager.ShowLeaguesHubUI(false);
    }

    public void StartGame() => LeaguesLogic?.DealNewLeaguesGame();

    public void ResumeGame()
    {
        if (IsLeaguesGameActive() && Logic?.IsGameInProgress() == true)
            return;
        if (HasSuspendedLeaguesGameSaved())
            SuspendLogic?.ResumeSuspendedLeaguesGame();
        else
            LeaguesLogic?.DealNewLeaguesRound();
    }

    public bool IsCurrentDealLeaguesGame() => Logic?.GetCurrentDealBase() is not null && LeaguesLogic?.IsLeaguesDeal() == true;

    public bool IsLeaguesGameActive() => IsCurrentDealLeaguesGame() && Logic?.IsGameCompleted() == false;

    /// <summary>Call when the game's own end-game flow for a leagues deal has finished.</summary>
    public void OnEndGameFlowFinishedForLeaguesDeal()
    {
        uiManager.ShowLeaguesHubUI(true);
        uiManager.SetupLeaguesHubUIAnimation();
        PlayAudio(VMCLeaguesAudioType.NextButtonPressed);
    }

    /// <summary>Returns false once after a restore: the game that a restore deals is not preceded by an ad.</summary>
    public bool ShouldShowAdForDeal(KRTDealBase? argDeal, bool argIsReplay)
    {
        bool show = !willDisableNextAdDueToRestore;
        willDisableNextAdDueToRestore = false;
        return show;
    }

    public void ShowLeaguesInfoPopupIfNeeded()
    {
        if (!autoShowLeaguesInfoPopup)
            return;
        autoShowLeaguesInfoPopup = false;
        uiManager.ShowLeaguesInfoPopup();
    }

    public void MarkBotUpdateAsHavingHappenedToday() => lastDailyBotProgressDateTime = KRTDateTime.Today;

    /// <summary>The program may have quit between a game and its promotion.</summary>
    public void CheckForMissedPromotionFlow()
    {
        if (humanPlayerParticipantData?.ShouldPromote() == true && !IsLeaguesGameActive() && !HasSuspendedLeaguesGameSaved())
            UpdateLeaguesPromotionDataAndDisplayPopup();
    }

    public void UpdateLeaguesPromotionDataAndDisplayPopup()
    {
        UpdateLeaguesPromotionParticipantLogic();
        uiManager.ShowLeaguesPromotedPopup();
        PlayAudio(VMCLeaguesAudioType.NewTierPopupSound);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        uiManager = new VMCLeaguesUIManager();
    }
}
