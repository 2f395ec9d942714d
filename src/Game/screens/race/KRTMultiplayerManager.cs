using KRT.Core;
using KRT.Localization;

namespace KRT.Common;

/// <summary>Prepares races against recorded games: the player's name first, then a set of games to race against.</summary>
public abstract class KRTMultiplayerManager : KRTSingletonManagerBehaviour<KRTMultiplayerManager>
{
    private const string MATCH_IN_PROGRESS_KEY = "MPGameInProgressLastSession";

    public delegate void OnMultiplayerMatchRequestComplete(KRTMultiplayerGhostMatches? matches);

    /// <summary>The set of the current series of races.</summary>
    public KRTMultiplayerGhostMatches? multiplayerMatches { get; private set; }

    /// <summary>What an earlier run of the program was racing against. Nothing goes on from there.</summary>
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

    /// <summary>Starts a series of races. The callback gets the set, or none when there is nothing to race against.</summary>
    public virtual void RequestMultiplayerMatch(OnMultiplayerMatchRequestComplete argOnCompleted)
    {
        onRequestCompleted = argOnCompleted;
        multiplayerMatches = null;
        OnMultiplayerNicknameSet();
    }

    /// <summary>Whether sparks fly and the halves of the bar change places.</summary>
    public virtual bool ShowAllAnimations() => KRTGameManagerBase.instance?.baseSettings is not { isReducedAnimationsEnabled: true };

    public virtual bool CanEasilyPlayMultiplayer => true;

    public virtual bool AreMultiplayerPrerequisitesMet() => HasValidMultiplayerNickname();

    public virtual bool HasValidMultiplayerNickname() => KRTGameManagerBase.instance?.nicknameManager is { HasValidNickname: true };

    public virtual void HandleMultiplayerPrerequisites()
    {
        handlingMultiplayerPrerequisites = true;
        if (HasValidMultiplayerNickname())
            OnMultiplayerNicknameSet();
        else
            PromptForMultiplayerNickname(OnMultiplayerNicknameSet);
    }

    public virtual void PromptForMultiplayerNickname(Action argOnSet) =>
        KRTNicknameConfig.Show(_ => argOnSet(), null, null, LocKey.KRT.NAME_PROMPT_MULTIPLAYER_DESCRIPTION, OnMultiplayerPrerequisitesFailed);

    public virtual void OnMultiplayerNicknameSet() { }

    public virtual void OnMultiplayerPrerequisitesMet()
    {
        handlingMultiplayerPrerequisites = false;
        multiplayerMatches = LoadMultiplayerMatch();
        OnMultiplayerMatchRequestComplete? completed = onRequestCompleted;
        onRequestCompleted = null;
        completed?.Invoke(multiplayerMatches);
    }

    /// <summary>The player stepped back: the request stays open until the next one takes its place.</summary>
    public void OnMultiplayerPrerequisitesFailed() => handlingMultiplayerPrerequisites = false;

    public virtual void ClearCachedMatches() => multiplayerMatches = null;

    protected abstract KRTMultiplayerGhostMatches? LoadMultiplayerMatch();
}
