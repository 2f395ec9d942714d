using KRT.Animations;
using KRT.Common;

namespace KRT.UI;

/// <summary>One show of a pack: locked, still to be found, or found.</summary>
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

    /// <summary>A show without a picture of its own keeps the one that all have.</summary>
    public void SetItemData(KRTWinningAnimationObject? argShow)
    {
        dataObject = argShow;
        if (argShow?.winningAnimationIcon is { } icon)
            collectedItemImage.Sprite = icon;
    }

    public void SetCollectionState(CollectionState argState)
    {
        lockedButton.Object.Active = argState == CollectionState.Locked;
        uncollectedButton.Object.Active = argState == CollectionState.Uncollected;
        collectedButton.Object.Active = argState == CollectionState.Collected;
        itemNameLabel.Object.Active = false;
    }

    public void SetCollectedButtonPressedCallback(Action<KRTWinningAnimationObject> argCallback) => collectedButton.Clicked.Add(() =>
    {
        if (dataObject is { } show)
            argCallback(show);
    });

    /// <summary>The show has just been found.</summary>
    public void PlayUnlockedAnimation()
    {
        if (animationUnlockedAnimation is not { } effect)
            return;
        if (collectedItemEffectImage is { } glow)
            glow.Object.Active = true;
        KRTEngineAnimationTweener.GetPooledTween(effect)?.Start();
    }
}
