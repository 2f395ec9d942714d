/*
 * Distributes names, avatars, scores and particles to two player bars, with the first value of
 * each pair going to the left one. UpdateScores also compares the scores, and ShowLead expresses
 * the result through each bar's rim and height. The centre particles run one at a time:
 * centerAnimTween is set while they play, and StopParticles removes them early.
 */
using KRT.Animations;
using KRT.Common;

namespace KRT.UI;

/// <summary>One layout of the multiplayer bar.</summary>
public class KRTMultiplayerBarElements : KRTMultiLayoutElementBase
{
    private KRTTweenerBase? centerAnimTween;

    public RectTransform barContainer = null!;
    public float offsetFromTopOfToolbar = 20;
    public RectTransform heightReference = null!;

    // The vertical offsets of the two player bars: the leader's is slightly higher.
    public int winningPlayerMeterYOffset = 30;
    public int losingPlayerMeterYOffset = -30;
    public float leadChangeAnimationDuration = 0.25f;

    public KRTMultiplayerPlayerBar leftPlayerBar = null!;
    public KRTMultiplayerPlayerBar rightPlayerBar = null!;
    public ClipPlayer centerParticleAnim = null!;

    /// <summary>
    /// The scale is included: a reference height of 200 at a scale of 0.5 gives 100.
    /// </summary>
    public float GetHeight() => barContainer.LocalScale.Y * heightReference.Height;

    public virtual void UpdatePlayerNameLabels(string argFirst, string argSecond)
    {
        leftPlayerBar.UpdateUsernameEditor(argFirst);
        rightPlayerBar.UpdateUsernameEditor(argSecond);
    }

    public virtual void UpdatePlayerNameImages(KRTAtlasSprite argFirst, KRTAtlasSprite argSecond)
    {
        leftPlayerBar.UpdateUserNameImage(argFirst);
        rightPlayerBar.UpdateUserNameImage(argSecond);
    }

    public void UpdatePlayerAvatars(Sprite? argLeft, Sprite? argRight)
    {
        leftPlayerBar.SetPlayerAvatar(argLeft);
        rightPlayerBar.SetPlayerAvatar(argRight);
    }

    public void UpdateScores(
        int argFirst, int argSecond, float argFirstFill, Color argFirstColor, float argSecondFill, Color argSecondColor)
    {
        leftPlayerBar.UpdateScore(argFirst, argFirstFill, argFirstColor);
        rightPlayerBar.UpdateScore(argSecond, argSecondFill, argSecondColor);
        // The two calls compare in opposite directions. At 30 to 20 the left bar gets a positive
        // lead and the right a negative one; a tie gives both 0.
        ShowLead(leftPlayerBar, argFirst.CompareTo(argSecond));
        ShowLead(rightPlayerBar, argSecond.CompareTo(argFirst));
    }

    public void FireParticles(bool argLeft, bool argRight)
    {
        if (argLeft)
            leftPlayerBar.FireParticles();
        if (argRight)
            rightPlayerBar.FireParticles();
    }

    public void FireCenterParticles()
    {
        // The controller calls every layout, so those that are not active must be skipped here. A
        // call while the particles are playing is ignored.
        if (centerAnimTween is not null || !Object.ActiveInTree)
            return;
        centerParticleAnim.Object.Active = true;
        centerAnimTween = KRTEngineAnimationTweener.GetPooledTween(centerParticleAnim, argOnComplete: () => centerAnimTween = null);
        centerAnimTween?.Start();
    }

    public void StopParticles()
    {
        leftPlayerBar.StopParticles();
        rightPlayerBar.StopParticles();
        // Remove the tween before hiding the object that it animates.
        CleanUpCenterAnim();
        centerParticleAnim.Object.Active = false;
    }

    public void CleanUpCenterAnim()
    {
        centerAnimTween?.Remove(true);
        // Cleared here as well, so that the particles can fire again whether or not removal runs
        // the completion callback.
        centerAnimTween = null;
    }

    private void ShowLead(KRTMultiplayerPlayerBar argBar, int argLead)
    {
        // The rim is optional. It lights for the leader only, so a tie lights neither, and it is
        // updated even when animations are off.
        if (argBar.leadRim is { } rim)
            rim.Object.Active = argLead > 0;
        if (!KRTMultiplayerManager.instance.ShowAllAnimations())
            return;
        Vector2 place = argBar.Rect.AnchoredPosition;
        // With the default offsets, the leader moves to 30 and the other bar to -30; in a tie both
        // return to 0.
        float height = argLead > 0 ? winningPlayerMeterYOffset : argLead < 0 ? losingPlayerMeterYOffset : 0;
        // Tween even if the bar is already there: an earlier tween that has not moved it yet may have another target.
        KRTAnchoredPositionTweener.GetPooledTween(place, place with { Y = height }, argBar.Rect, leadChangeAnimationDuration).Start();
    }
}
