/*
 * Keeps the current page, its dots and the navigation buttons in step, and turns pages by fading.
 * Buttons and drags do not turn a page themselves: they call the next and previous actions given
 * to Init, whose receiver is expected to call ShowNextPage or ShowPreviousPage. Those go through
 * SwapPages, whereas SetPages and ShowPage switch at once. Each of these paths ends in
 * UpdateNavigation, which subclasses can extend.
 */
using KRT.Animations;
using KRT.Common;
using KRT.Localization;

namespace KRT.UI;

public partial class KRTPaginatedPopupElements : IDrag
{
    private const float DRAG_DPI = 160;

    private readonly List<Graphic> pageDots = [];
    /// <summary>
    /// The tweens of the leaving and the arriving page. The arriving one also serves as the lock
    /// against turning during a fade.
    /// </summary>
    private KRTTweenerBase? outTweener, inTweener;
    private Action? onNextAction, onPreviousAction;
    /// <summary>
    /// Set when the current drag has turned a page, and cleared when the drag ends.
    /// </summary>
    private bool pageTurnedViaDrag;

    public int currentPageIndex { get; private set; }

    public bool IsAnimatingNextPage => inTweener is not null;

    public KRTPaginatedPopupPage GetDisplayedPage => pages[currentPageIndex];

    public int GetCurrentPageIndex() => currentPageIndex;

    public IReadOnlyList<KRTPaginatedPopupPage> GetPages() => pages;

    public Button? GetCloseButton() => closeButton;

    public CanvasGroup GetRootGroup() => rootGroup;

    /// <summary>
    /// Call it once, because each call adds further click handlers.
    /// </summary>
    public virtual void Init(Action argOnClose, Action argOnNext, Action argOnPrevious)
    {
        SetPages(pages);
        onNextAction = argOnNext;
        onPreviousAction = argOnPrevious;
        closeButton.Clicked.Add(argOnClose);
        // The lambda reads the field at each click, so an action set later through
        // SetOnNextButtonPressed takes effect. Close is bound directly and stays as given.
        nextButton.Clicked.Add(() => onNextAction?.Invoke());
        prevButton.Clicked.Add(() => onPreviousAction?.Invoke());
        // Only the pages in the list at this moment get the close action on their own button.
        foreach (KRTPaginatedPopupPage page in pages)
            page.pageButton?.Clicked.Add(argOnClose);
    }

    public void SetPages(List<KRTPaginatedPopupPage> argPages)
    {
        pages = argPages;
        // Running fades must end before Show sets the pages below, or they could still change the
        // alpha or deactivate a page afterwards.
        FinishTweens();
        pageDots.ForEach(static dot => dot.Object.Destroy());
        pageDots.Clear();
        currentPageIndex = 0;
        for (int i = 0; i < pages.Count; i++)
        {
            Show(pages[i], i == 0);
            // One dot per page in page order, so dot i belongs to page i. Without a template or
            // group the list stays empty and UpdateNavigation colors nothing.
            if (pageDotGroup is not null && pageDotTemplate is not null)
                pageDots.Add(pageDotTemplate.Create<Graphic>(pageDotGroup.Object));
        }
        UpdateNavigation();
    }

    public virtual void ShowNextPage() => SwapPages(1);

    public virtual void ShowPreviousPage() => SwapPages(-1);

    /// <summary>Shows a page at once.</summary>
    public virtual void ShowPage(int argIndex)
    {
        // An index outside the list is ignored and the current page stays.
        if (argIndex < 0 || argIndex >= pages.Count)
            return;
        currentPageIndex = argIndex;
        FinishTweens();
        for (int i = 0; i < pages.Count; i++)
            Show(pages[i], i == argIndex);
        UpdateNavigation();
    }

    /// <summary>Disables Previous on the first page and Next on the last. A page's own button replaces Next.</summary>
    public virtual void UpdateNavigation()
    {
        if (pageCount is { } count)
            count.Text = KRTLocalization.Get(LocKey.KRT.PAGE_COUNT, currentPageIndex + 1, pages.Count);
        for (int i = 0; i < pageDots.Count; i++)
            pageDots[i].Color = i == currentPageIndex ? pageDotActiveColor : pageDotInactiveColor;
        prevButton.Interactable = currentPageIndex > 0;
        // With three pages, Next works at index 0 and 1 and is disabled at 2. An empty list
        // disables both buttons.
        nextButton.Interactable = currentPageIndex + 1 < pages.Count;
        // GetDisplayedPage indexes the list, so it must not be read when there are no pages.
        KRTTextButton? own = pages.Count > 0 ? GetDisplayedPage.pageButton : null;
        SetNextButtonActive(own is null);
        if (own is not null)
            own.Object.Active = true;
    }

    public void SetHeaderText(string argText) => header.Text = argText;

    public void SetOnNextButtonPressed(Action argAction) => onNextAction = argAction;

    public void SetOnPreviousButtonPressed(Action argAction) => onPreviousAction = argAction;

    public void SetNextButtonActive(bool argActive)
    {
        nextButton.Object.Active = argActive;
    }

    public void SetPrevButtonActive(bool argActive)
    {
        prevButton.Object.Active = argActive;
    }

    public void SetCloseButtonInteractable(bool argInteractable)
    {
        closeButton.Interactable = argInteractable;
    }

    public virtual void OnBeginDrag(PointerEvent e) { }

    /// <summary>One drag turns at most one page.</summary>
    public virtual void OnDrag(PointerEvent e)
    {
        if (IsAnimatingNextPage || pageTurnedViaDrag)
            return;
        // Converts the limits to pixels: at 320 DPI the scale is 2, so a threshold of 10 means 20
        // pixels and a distance of 75 means 150.
        float scale = KRTUtil.GetScreenDPI() / DRAG_DPI;
        Vector2 way = e.Position - e.PressedAt;
        // A fast move turns the page right away. A slow one must cover the long distance from the
        // press point and be moving more sideways than up or down.
        bool isQuick = MathF.Abs(e.Moved.X) >= pageTurnDragThreshold * scale;
        bool isLong = MathF.Abs(e.Moved.X) > MathF.Abs(e.Moved.Y) && MathF.Abs(way.X) > pageTurnDragDistance * scale;
        if (!isQuick && !isLong)
            return;
        // Set before the action runs, so the rest of this drag turns nothing more, even when the
        // fade is over. Moving right goes back, moving left goes on.
        pageTurnedViaDrag = true;
        (e.Moved.X > 0 ? onPreviousAction : onNextAction)?.Invoke();
    }

    public virtual void OnEndDrag(PointerEvent e) => pageTurnedViaDrag = false;

    private void SwapPages(int way)
    {
        int next = currentPageIndex + way;
        // Ignores a turn during a fade or past either end: on the last of three pages, next would
        // be 3.
        if (inTweener is not null || next < 0 || next >= pages.Count)
            return;
        KRTPaginatedPopupPage from = pages[currentPageIndex], to = pages[next];
        currentPageIndex = next;
        FinishTweens();
        // Only an active element fades. The elements of a hidden layout switch at once, and so are
        // ready when that layout is shown.
        if (Object.ActiveInTree)
        {
            outTweener = Fade(from, 1, 0, () =>
            {
                // The old page stays active until it has faded out, so both pages are drawn during
                // the crossfade.
                from.Object.Active = false;
                outTweener = null;
            });
            // Activated before its fade starts, so that the page is there while its alpha rises
            // from 0.
            to.Object.Active = true;
            inTweener = Fade(to, 0, 1, () => inTweener = null);
        }
        else
        {
            Show(from, show: false);
            Show(to, show: true);
        }
        UpdateNavigation();
    }

    private static KRTCanvasGroupAlphaTweener Fade(
        KRTPaginatedPopupPage page, float from, float to, KRTTweenerBase.OnTweenCompletedCallback onFaded)
    {
        KRTCanvasGroupAlphaTweener tween = KRTCanvasGroupAlphaTweener.GetPooledTween(
            from, to, page.group, PAGE_ANIMATION_DURATION, 0, KRTTweenerBase.TweenEasing.IOSEaseInOut, onFaded);
        tween.Start();
        return tween;
    }

    private static void Show(KRTPaginatedPopupPage page, bool show)
    {
        page.group.Alpha = show ? 1 : 0;
        page.Object.Active = show;
    }

    private void FinishTweens()
    {
        outTweener?.Remove();
        inTweener?.Remove();
    }
}
