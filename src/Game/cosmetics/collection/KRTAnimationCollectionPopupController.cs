/*
 * Shows the pack that holds a newly collected winning animation, then plays a sound and that
 * item's effect. SetNewlyUnlockedAnimation must run before ViewWasShown, which finds the item by
 * the stored name. Dismissal destroys the popup object, so it cannot be shown again.
 */
using KRT.Audio;
using KRT.Common;

namespace KRT.UI;

/// <summary>The popup that announces a newly collected winning animation. The caller that shows it also dismisses it.</summary>
public class KRTAnimationCollectionPopupController : KRTMultiLayoutUI<KRTAnimationCollectionPopupElements>, KRTIDimmableView
{
    private string newlyUnlockedAnimation = "";

    public KRTBackgroundDimmer _dimmer = null!;

    public virtual KRTBackgroundDimmer? dimmer => _dimmer;

    public void SetNewlyUnlockedAnimation(string argAnimationName)
    {
        newlyUnlockedAnimation = argAnimationName;
        // Without a collection, or with a negative index for the name, the layouts keep their
        // present content.
        if (KRTGameLogic.instance.winningAnimations is not { } collection ||
            collection.GetWinningAnimationPackIndexWithAnimation(argAnimationName) is not (>= 0 and var index))
            return;
        ForEachLayout(e => e.packView.SetCollectionPack(collection.winningAnimationPacks[index], argUnlocked: true));
    }

    public virtual void ViewWasShown()
    {
        KRTCoreAudioHooks.instance.animationCollectionUnlocked.PlayNullCheck();
        ForEachLayout(e => e.packView.PlayUnlockedAnimationAnimation(newlyUnlockedAnimation));
    }

    public virtual void ViewWasDismissed() => Object.Destroy();

    public virtual bool HandleBackButtonPressed() => false;

    public virtual void ViewDismissedByClickingDimmer() => KRTUIManager.instance.DismissWinAnimationCollectionPopup();
}
