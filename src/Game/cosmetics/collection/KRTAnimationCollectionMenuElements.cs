/*
 * Fills a scrollable menu with one view per winning animation pack, and can scroll to a pack or
 * fade the packs out around a preview. Init must run first, because it creates the pool that
 * SetAnimationCollectionPacks fetches from. A fetched view is appended to activePackViews, so a
 * view's place in that list is its pack index, and SetScrollToPackIndex relies on this. Presses
 * reach the owner through two stored callbacks that are read at the moment of the press, so they
 * can be set before or after the packs.
 */
using KRT.Animations;
using KRT.Common;

namespace KRT.UI;

/// <summary>One layout of the winning animation collection menu.</summary>
public class KRTAnimationCollectionMenuElements : KRTMultiLayoutElementBase
{
    private const int PREPARED_PACK_VIEWS = 3;

    private readonly List<KRTAnimationCollectionPackView> activePackViews = [];
    private KRTPool<KRTAnimationCollectionPackView> packViewPool = null!;
    private Action? onDoneButtonPressed;
    private Action<KRTWinningAnimationObject>? onCollectedItemButtonPressed;

    public ScrollView scrollRect = null!;
    public KRTTextButton doneButton = null!;
    public LayoutGroup packCollectionContainer = null!;
    public Template packViewTemplate = null!;
    public CanvasGroup packCollectionCanvasGroup = null!;

    public void Init()
    {
        doneButton.Clicked.Add(() => onDoneButtonPressed?.Invoke());
        packViewPool = new KRTPool<KRTAnimationCollectionPackView>(CreatePackView, DestroyPackView, FetchPackView, ReleasePackView);
        packViewPool.Prepopulate(PREPARED_PACK_VIEWS);
    }

    public void SetOnDoneButtonPressed(Action argAction) => onDoneButtonPressed = argAction;

    public void SetOnCollectedItemButtonPressedCallback(Action<KRTWinningAnimationObject> argCallback) =>
        onCollectedItemButtonPressed = argCallback;

    /// <summary>Adds a view for each pack. The list must be empty.</summary>
    /// <param name="argCurrentPackIndex">The index of the last unlocked pack.</param>
    public void SetAnimationCollectionPacks(IReadOnlyList<KRTWinningAnimationPack> argPacks, int argCurrentPackIndex)
    {
        for (int i = 0; i < argPacks.Count; i++)
        {
            KRTAnimationCollectionPackView view = packViewPool.Fetch();
            // Pooled views can sit in any order in the container, so each one takes its pack's
            // index.
            view.Object.Index = i;
            // With a current index of 1, packs 0 and 1 are unlocked and the rest locked; -1 locks
            // them all.
            view.SetCollectionPack(argPacks[i], i <= argCurrentPackIndex);
            view.SetPackItemViewsCollectedButtonPressedCallback(animation => onCollectedItemButtonPressed?.Invoke(animation));
        }
    }

    /// <summary>Scrolls a pack into view.</summary>
    public void SetScrollToPackIndex(int argIndex)
    {
        if (argIndex < 0 || argIndex >= activePackViews.Count)
            return;
        // The views may have just been filled, so the layout is brought up to date before heights
        // are read.
        Layout.Update();
        float content = scrollRect.Content!.Height, viewport = (scrollRect.Viewport ?? scrollRect.Rect).Height;
        float first = activePackViews[0].Rect.Height, last = activePackViews[^1].Rect.Height;
        float packsAbove = first * argIndex / Math.Max(1, content - last);
        // Position 1 is the top, where index 0 lands. With six packs of height 400, content 2400
        // and viewport 880, index 2 gives packsAbove 800 / 2000 = 0.4 and roomAround 480 * 2 / 4 /
        // 2400 = 0.1, so the position is 0.5. The Math.Max calls prevent division by zero or a
        // negative number when there are few packs.
        float roomAround = (viewport - first) * argIndex / Math.Max(1, activePackViews.Count - 2) / content;
        scrollRect.Position = new Vector2(0, Math.Clamp(1 - packsAbove - roomAround, 0, 1));
    }

    /// <summary>Hides the packs and disables their input during a preview.</summary>
    public void SetAnimationPreviewMode(bool argShow)
    {
        packCollectionCanvasGroup.Alpha = argShow ? 0 : 1;
        packCollectionCanvasGroup.Interactable = scrollRect.Enabled = !argShow;
    }

    /// <summary>Creates the tween that fades the packs out before a preview or in after it. The caller starts it.</summary>
    public KRTTweenerBase GetPreviewModeTransitionTweener(bool argShowPreview, float argDuration, float argDelay) =>
        CreatePreviewFade(packCollectionCanvasGroup, argShowPreview, argDuration, argDelay);

    internal static KRTTweenerBase CreatePreviewFade(CanvasGroup group, bool showPreview, float duration, float delay)
    {
        // The starting alpha is applied at once, so it holds through the delay. It also overrides
        // the alpha from SetAnimationPreviewMode, so create the tween after calling that method.
        group.Alpha = showPreview ? 1 : 0;
        return new KRTCanvasGroupAlphaTweener(
            group.Alpha, 1 - group.Alpha, group, duration, delay,
            showPreview ? KRTTweenerBase.TweenEasing.QuadIn : KRTTweenerBase.TweenEasing.QuadOut);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        KRTGameManagerBase.instance.FrameRateLimiterObserveScrollRect(scrollRect);
    }

    private KRTAnimationCollectionPackView CreatePackView()
    {
        KRTAnimationCollectionPackView view = packViewTemplate.Create<KRTAnimationCollectionPackView>(packCollectionContainer.Object);
        view.Object.Name = "[New PackView]";
        // Prepared views stay hidden until FetchPackView activates them.
        view.Object.Active = false;
        return view;
    }

    private void FetchPackView(KRTAnimationCollectionPackView view)
    {
        view.Object.Name = "[Fetched PackView]";
        view.Object.Active = true;
        activePackViews.Add(view);
    }

    private void ReleasePackView(KRTAnimationCollectionPackView view)
    {
        view.Object.Name = "[Pooled PackView]";
        view.Object.Active = false;
        activePackViews.Remove(view);
    }

    private static void DestroyPackView(KRTAnimationCollectionPackView view)
    {
        if (view.IsAlive)
            view.Object.Destroy();
    }
}
