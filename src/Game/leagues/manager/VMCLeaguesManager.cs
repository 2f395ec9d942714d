using KRT.Common;
using KRT.Core;
using KRT.Extensions;

namespace VMC.Leagues;

/// <summary>
/// Leagues against bots, played on this computer alone. The player shares a league with bots and plays games against some of them;
/// each game brings points by its finishing place, and enough points lead to the next league. The bots go on by themselves, once a day.
/// <para>
/// A game that wants leagues derives its root from <see cref="VMCGameManager"/>, adds this manager to it, and tells of every finished
/// game: <see cref="UpdateLeaguesPointsForGameResult"/>, <see cref="OnLeaguesGameCompleted"/> and, after its own screens,
/// <see cref="OnEndGameFlowFinishedForLeaguesDeal"/>.
/// </para>
/// </summary>
public partial class VMCLeaguesManager : KRTSingletonManagerBehaviour<VMCLeaguesManager>, KRTICloudSaveable
{
    private bool willDisableNextAdDueToRestore;

    public VMCLeaguesConfiguration leaguesConfiguration = null!;

    /// <summary>The games that a new player begins with, if there are any.</summary>
    public VMCDealAsset?[]? leaguesStartingDeals;

    public VMCLeaguesUIManager uiManager { get; private set; } = null!;

    /// <summary>The next starting deal; past the last one when all are played.</summary>
    public int nextLeaguesStartingDealsIndex { get; private set; }

    public int humanPlayerCurrentLeagueTier { get; private set; }

    /// <summary>Unset before the first game.</summary>
    public DateTime lastDailyBotProgressDateTime { get; private set; }

    /// <summary>From this day on the last bot of the highest league may leave; unset until one is chosen.</summary>
    public DateTime scheduledWeeklyGrandMasterBotReplacementDateTime { get; private set; }

    public int numGamesPlayedSinceLastDailyBotProgression { get; private set; }

    public int humanPlayerHighestRatingEarned { get; private set; }

    /// <summary>Whether the help comes by itself.</summary>
    public bool autoShowLeaguesInfoPopup { get; private set; } = true;

    /// <summary>The game put aside, when the game can do that.</summary>
    public VMCSuspendedGame? suspendedGame { get; private set; }

    /// <summary>Null in games without one.</summary>
    internal static VMCIAvatarManager? Avatars => VMCGameManager.vmcInstance?.GetSubManager<VMCIAvatarManager>();

    internal static string HumanName => Avatars?.GetUsersCurrentName() ?? "YOU";

    /// <summary>The player's picture, as he has chosen it.</summary>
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

    /// <summary>The game has shown all it had to show after a game of the leagues.</summary>
    public void OnEndGameFlowFinishedForLeaguesDeal()
    {
        uiManager.ShowLeaguesHubUI(true);
        uiManager.SetupLeaguesHubUIAnimation();
        PlayAudio(VMCLeaguesAudioType.NextButtonPressed);
    }

    /// <summary>A restore deals a game at once: that one comes without an advertisement.</summary>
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

    /// <summary>The program may have ended between a game and its promotion.</summary>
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
