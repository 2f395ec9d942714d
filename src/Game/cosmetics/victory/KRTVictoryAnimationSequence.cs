using KRT.Animations;

namespace KRT.Common;

/// <summary>The winning sequence for the victory banner, which is blue for a new record.</summary>
/// <param name="standardFontSize">The largest and the smallest font size for fitting the header.</param>
/// <param name="smallFontSize">The same for the subheader.</param>
public class KRTVictoryAnimationSequence(
    KRTVictoryAnimation victoryUI, string headerText, string subheaderText, bool gotNewRecord,
    KRTIntTuple standardFontSize, KRTIntTuple smallFontSize)
    : KRTWinningSequenceStep
{
    private KRTEngineAnimationTweener? sequenceTweener;

    public override bool canBeSkipped => true;

    public override bool canBeAutoSkipped => true;

    protected KRTVictoryAnimation victoryUI { get; } = victoryUI;

    protected override void Begin()
    {
        ShowVictoryUI();
        StartAnimation();
    }

    /// <summary>Never calls the completion callback.</summary>
    public override void CancelSequence(bool performCallback, bool immediate)
    {
        sequenceTweener?.Remove(argTweenValueToEnd: true, argCallOnComplete: false);
        sequenceTweener = null;
        victoryUI.Object.Active = false;
    }

    public override float GetDuration() => victoryUI._victoryAnimation.DefaultClip?.Length ?? 0;

    protected virtual void ShowVictoryUI()
    {
        bool isBlue = gotNewRecord && KRTGameLogic.instance.currDealBase is not { type: KRTDealBase.Type.WeeklyEvent };
        victoryUI.Object.Active = true;
        victoryUI.SetHeaderText(headerText, isBlue, standardFontSize.item1, standardFontSize.item2);
        victoryUI.SetSubheaderText(subheaderText, isBlue, smallFontSize.item1, smallFontSize.item2);
    }

    protected virtual void StartAnimation()
    {
        victoryUI.ShowForFullAnimations();
        sequenceTweener = KRTEngineAnimationTweener.GetPooledTween(
            victoryUI._victoryAnimation, victoryUI._victoryAnimationClip, argOnComplete: OnAnimationComplete);
        if (sequenceTweener is null)
            OnAnimationComplete();
        else
            sequenceTweener.Start();
    }

    protected void OnAnimationComplete()
    {
        // The tween manager cleans up a finished tween, which must not be used again.
        sequenceTweener = null;
        victoryUI.Object.Active = false;
        Complete();
    }
}
