using KRT.Core;
using KRT.Localization;
using Velquist;

namespace KRT.Common;

/// <summary>
/// Prepares multiplayer matches (races, to the player): first the player's nickname, then a set of ghost matches to play against.
/// </summary>
public abstract class KRTMultiplayerManager : KRTSingletonManagerBehaviour<KRTMultiplayerManager>
{
    private const string MATCH_IN_PROGRESS_KEY = "MPGameInProgressLastSession", NAME_POPUP = "MultiPlayerUserName";

    public delegate void OnMultiplayerMatchRequestComplete(KRTMultiplayerGhostMatches? matches);

    /// <summary>The ghost matches of the current series.</summary>
    public KRTMultiplayerGhostMatches? multiplayerMatches { get; private set; }

    /// <summary>The ghost matches saved by an earlier session. They are never resumed.</summary>
    public KRTMultiplayerGhostMatches? unfinishedMPMatch { get; private set; }

    public bool handlingMultiplayerPrerequisites { get; private set; }

    protected OnMultiplayerMatchRequestComplete? onRequestCompleted { get; set; }

    public override void DoFirstUpdate() { }

    public override void DoUpdate(KRTTimeVals argTimeVals) { }

    public override void LoadMyData(KRTIStorageReader argReader) =>
        unfinishedMPMatch = KRTMultiplayerGhostMatches.Parse(argReader.GetString(MATCH_IN_PROGRESS_KEY, ""));

    public override void SaveMyData(KRTIStorageWriter argWriter)
    {
        if (multiplayerMatches is { } matches)
            argWriter.SetString(MATCH_IN_PROGRESS_KEY, matches.ToJson());
    }

    public virtual void OnAdParamsReady() { }

    /// <summary>Starts a series of matches. The callback receives the ghost matches, or null when none could be loaded.</summary>
    public virtual void RequestMultiplayerMatch(OnMultiplayerMatchRequestComplete argOnCompleted)
    {
        onRequestCompleted = argOnCompleted;
        multiplayerMatches = null;
        // In multiplayer the player uses the publisher's handle, if there is one.
        if (GetPublisherHandle() is { } handle && KRTGameManagerBase.instance.nicknameManager is { } name && name.nickname != handle)
            name.SetUpdatedNickname(handle);
        OnMultiplayerNicknameSet();
    }

    /// <summary>Whether the multiplayer bar fires particles and animates lead changes.</summary>
    public virtual bool ShowAllAnimations() => !KRTGameManagerBase.instance.baseSettings.isReducedAnimationsEnabled;

    public virtual bool CanEasilyPlayMultiplayer => true;

    public virtual bool AreMultiplayerPrerequisitesMet() => HasValidMultiplayerNickname();

    public virtual bool HasValidMultiplayerNickname() => KRTGameManagerBase.instance.nicknameManager is { HasValidNickname: true };

    public virtual void HandleMultiplayerPrerequisites()
    {
        handlingMultiplayerPrerequisites = true;
        if (HasValidMultiplayerNickname())
            OnMultiplayerNicknameSet();
        else
            PromptForMultiplayerNickname(OnMultiplayerNicknameSet);
    }

    public virtual void PromptForMultiplayerNickname(Action argOnSet)
    {
        KRTNicknameConfig.Show(
            _ => argOnSet(), null, null, LocKey.KRT.NAME_PROMPT_MULTIPLAYER_DESCRIPTION,
            () =>
            {
                OnMultiplayerPrerequisitesFailed();
                KRTAnalyticsManager.instance.FirePopupClickedEvent(NAME_POPUP, KRTLocalization.GetEnglishString(LocKey.KRT.CANCEL));
            });
        KRTAnalyticsManager.instance.FirePopupShownEvent(NAME_POPUP);
    }

    public virtual void OnMultiplayerNicknameSet() { }

    public virtual bool HasValidPlayerID() => KRTPlayerIDManager.instance.HasValidPlayerID;

    public virtual void FetchPlayerID() { }

    /// <summary>Matches need no player id, so they continue whether or not it was set.</summary>
    public virtual void OnPlayerIDSet(bool argWasSet) => OnMultiplayerPrerequisitesMet();

    public virtual void OnMultiplayerPrerequisitesMet()
    {
        handlingMultiplayerPrerequisites = false;
        multiplayerMatches = LoadMultiplayerMatch(GetMultiplayerMatchesAssetBundle());
        OnMultiplayerMatchRequestComplete? completed = onRequestCompleted;
        onRequestCompleted = null;
        completed?.Invoke(multiplayerMatches);
    }

    /// <summary>The player cancelled. The request stays pending until the next one replaces it.</summary>
    public virtual void OnMultiplayerPrerequisitesFailed() => handlingMultiplayerPrerequisites = false;

    public virtual void ClearCachedMatches() => multiplayerMatches = null;

    /// <summary>The content folder with the recorded matches for the player's settings; null when it holds none.</summary>
    protected abstract string? GetMultiplayerMatchesAssetBundle();

    protected abstract KRTMultiplayerGhostMatches? LoadMultiplayerMatch(string? bundle);

    /// <summary>Does nothing: matches are recorded, so there is no server to ask.</summary>
    protected virtual void DoRequestMultiplayerMatch() { }

    /// <summary>Returns the player's handle at the publisher, or null while no user is signed in.</summary>
    protected virtual string? GetPublisherHandle()
    {
        string? handle = VelquistSdk.IsInitialized ? VelquistPlayerIdentity.GetCurrentPlayer()?.handle : null;
        return KRTNickname.IsValidNickname(handle) ? handle : null;
    }
}
