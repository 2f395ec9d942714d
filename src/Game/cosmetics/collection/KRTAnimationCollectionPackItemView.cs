/*
 * Shows one of three buttons for a winning animation and passes presses of the collected one to a
 * callback. The pack view sets the data first, then the state, and adds the callback afterwards.
 * The data is read when the button is pressed, so a reused view reports the animation it holds at
 * that moment.
 */
using KRT.Animations;
using KRT.Common;

namespace KRT.UI;

/// <summary>The view of one winning animation in a pack: locked, uncollected or collected.</summary>
public class KRTAnimationCollectionPackItemView : Component
{
    public enum CollectionState { Locked, Uncollected, Collected }

    public Button lockedButton = null!;
    public Button uncollectedButton = null!;
    public Button collectedButton = null!;
    public Image collectedItemImage = null!;
    public Label itemNameLabel = null!;
    public ClipPlayer? animationUnlockedAnimation;
    public Image? collectedItemEffectImage;

    public KRTWinningAnimationObject? dataObject { get; private set; }

    /// <summary>A winning animation without its own icon keeps the default icon.</summary>
    public void SetItemData(KRTWinningAnimationObject? argAnimation)
    {
        dataObject = argAnimation;
        if (argAnimation?.winningAnimationIcon is { } icon)
            collectedItemImage.Sprite = icon;
    }

    public void SetCollectionState(CollectionState argState)
    {
        lockedButton.Object.Active = argState == CollectionState.Locked;
        uncollectedButton.Object.Active = argState == CollectionState.Uncollected;
        collectedButton.Object.Active = argState == CollectionState.Collected;
        // The name label is hidden in all three states.
        itemNameLabel.Object.Active = false;
    }

    public void SetCollectedButtonPressedCallback(Action<KRTWinningAnimationObject> argCallback) => collectedButton.Clicked.Add(() =>
    {
        // A slot without data ignores the press.
        if (dataObject is { } animation)
            argCallback(animation);
    });

    public void SetCollectedButtonInteractable(bool argInteractable) => collectedButton.Interactable = argInteractable;

    /// <summary>Plays the effect for a winning animation that has just been collected.</summary>
    public void PlayUnlockedAnimation()
    {
        // The player and the glow image are both optional, but without the player the glow is not
        // switched on either.
        if (animationUnlockedAnimation is not { } effect)
            return;
        if (collectedItemEffectImage is { } glow)
            glow.Object.Active = true;
        KRTEngineAnimationTweener.GetPooledTween(effect)?.Start();
    }
}
