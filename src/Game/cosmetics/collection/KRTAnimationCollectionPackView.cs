/*
 * Shows one pack as a header, an optional locked note and a grid of item views. SetCollectionPack
 * creates the item views it lacks and gives each its data and state, so it must run before a
 * callback is attached or an unlock effect is played. Item views are kept and reused when another
 * pack is shown.
 */
using KRT.Common;
using KRT.Localization;
using CollectionState = KRT.UI.KRTAnimationCollectionPackItemView.CollectionState;

namespace KRT.UI;

/// <summary>The view of a pack of winning animations.</summary>
public class KRTAnimationCollectionPackView : Component
{
    private readonly List<KRTAnimationCollectionPackItemView> packItemViews = [];

    public Label packHeaderLabel = null!;
    public Label? packSubheaderLabel;
    public Grid itemCollectionContainer = null!;
    public Template packItemViewTemplate = null!;

    /// <summary>Shows a pack. Only an unlocked pack reveals which winning animations are collected.</summary>
    public void SetCollectionPack(KRTWinningAnimationPack argPack, bool argUnlocked)
    {
        KRTWinningAnimations? collection = KRTGameLogic.instance.winningAnimations;
        // Pack numbers start at 1, so index 2 is shown as 3. Without a collection the number is 1.
        SetPackHeaderLabel(KRTLocalization.Get(
            LocKey.KRT.WINNING_ANIMATION_COLLECTION_PACK_NAME, (collection?.GetPackIndexForPackName(argPack.packName) ?? 0) + 1));
        if (packSubheaderLabel is { } note)
        {
            note.Object.Active = !argUnlocked;
            note.Text = KRTLocalization.Get(LocKey.KRT.WINNING_ANIMATION_COLLECTION_PACK_LOCKED_SUBHEADER);
        }
        IReadOnlyList<KRTWinningAnimationObject?> animations = argPack.winningAnimations;
        // The list only grows. Going from nine animations to six keeps nine views and hides the
        // last three.
        while (packItemViews.Count < animations.Count)
            packItemViews.Add(packItemViewTemplate.Create<KRTAnimationCollectionPackItemView>(itemCollectionContainer.Object));
        for (int i = 0; i < packItemViews.Count; i++)
        {
            packItemViews[i].Object.Active = i < animations.Count;
            if (i >= animations.Count)
                continue;
            packItemViews[i].SetItemData(animations[i]);
            bool isCollected = animations[i] is { } animation && collection?.HasWinningAnimationBeenCollected(animation.name) == true;
            // Locked is tested first, so a locked pack hides even collected animations. An empty
            // entry in an unlocked pack shows as uncollected.
            packItemViews[i].SetCollectionState(
                !argUnlocked ? CollectionState.Locked
                : isCollected ? CollectionState.Collected
                : CollectionState.Uncollected);
        }
    }

    public void SetPackHeaderLabel(string argText) => packHeaderLabel.Text = argText;

    public void SetPackItemViewsCollectedButtonPressedCallback(Action<KRTWinningAnimationObject> argCallback)
    {
        // Only views that exist by now get the callback, including hidden ones.
        foreach (KRTAnimationCollectionPackItemView item in packItemViews)
        {
            item.SetCollectedButtonPressedCallback(argCallback);
            item.SetCollectedButtonInteractable(true);
        }
    }

    /// <summary>
    /// Hidden views may still hold data from a larger pack, so they are left out of the search.
    /// </summary>
    public void PlayUnlockedAnimationAnimation(string argAnimationName) =>
        packItemViews.Find(item => item.Object.Active && item.dataObject?.name == argAnimationName)?.PlayUnlockedAnimation();
}
