/*
 * Checks the order in which the UI manager shows, hides and removes views, and the toasts, boxes
 * and loading screens built on it. The nested view writes each lifecycle call into a list shared
 * with the test, so a whole sequence can be compared at once. Views slide over game time: what a
 * test asserts before Run happened inside the call itself, and what it asserts after Run needed
 * the animation.
 */
using System.Runtime.CompilerServices;
using KRT.Common;
using KRT.UI;

namespace Wendrel.Tests;

public sealed class ViewStackTests : IDisposable
{
    private readonly GameTest _game = GameFixture.StartAtTable("--screen 1600x1000@96");
    private readonly List<string> _steps = [];

    private static KRTUIManager UI => KRTUIManager.instance;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_view_that_is_pushed_lets_the_one_before_arrive_first()
    {
        UI.ShowView(Make("a"), onViewTweenComplete: () => _steps.Add("a done"));
        UI.ShowView(Make("b"));
        // No time has passed, so showing b has itself finished the arrival of a, callback
        // included, before b begins.
        Assert.Equal(["a will show", "a shown", "a done", "b will show"], _steps);
        _game.Run(0.5);
        Assert.Equal("b shown", _steps[^1]);
        Assert.False(UI.IsViewAnimating());
    }

    [Fact]
    public void A_view_sent_away_on_its_way_in_goes_from_where_it_is()
    {
        View view = Make("a");
        UI.ShowView(view);
        _game.Run(0.1);
        float height = view.Transform.LocalPosition.Y;
        // A view comes in from below, so a negative height proves that it is still on its way.
        Assert.True(height < 0);
        Assert.True(UI.DismissView(view));
        // The view is already leaving, so a second request is refused.
        Assert.False(UI.DismissView(view));
        // Leaving must start from the present height. A jump to the resting place first would show
        // up here, as no time has run.
        Assert.Equal(height, view.Transform.LocalPosition.Y, 1f);
        // Showing a view that is leaving changes nothing: the steps below hold no second "will
        // show" and the view still goes.
        UI.ShowView(view);
        _game.Run(0.5);
        Assert.Equal(["a will show", "a shown", "a will go", "a gone"], _steps);
        Assert.False(UI.IsViewDisplayed());
    }

    [Fact]
    public void Sending_a_view_away_when_it_has_arrived_is_done_once()
    {
        View view = Make("a");
        // The view is still sliding when the dismissal below is called. If that finishes the
        // arrival, this callback asks for the same dismissal, and the steps must still appear just
        // once.
        UI.ShowView(view, onViewTweenComplete: () => UI.DismissView(view));
        UI.DismissView(view);
        _game.Run(0.5);
        Assert.Equal(["a will show", "a shown", "a will go", "a gone"], _steps);
    }

    [Fact]
    public void A_view_that_follows_the_one_before_is_not_lost_when_another_one_hurries_them()
    {
        View follower = Make("b");
        UI.ShowView(Make("a"), onViewTweenComplete: () => UI.ShowView(follower));
        // Showing c hurries a to its end. The callback of a then shows b, which must be hurried as
        // well before c starts, hence "b shown" ahead of "c will show". With b dropped or still
        // moving the order would differ.
        UI.ShowView(Make("c"));
        UI.DismissView(follower);
        _game.Run(0.5);
        Assert.Equal(
            ["a will show", "a shown", "b will show", "b shown", "c will show", "b will go", "c shown", "b gone"], _steps);
    }

    [Fact]
    public void A_toast_stays_in_reach_when_the_window_takes_a_shape_that_one_left_before()
    {
        int taps = 0;
        Show();
        _game.Run(2);
        // The first toast ran its course in the wide layout. The second begins in the tall one and
        // is carried back to the wide one, where it must be clickable although a toast has left
        // that layout before.
        _game.Resize(900, 1400);
        Show();
        _game.Resize(1600, 1000);
        _game.Click("clickableArea");
        Assert.Equal(1, taps);

        void Show()
        {
            UI.EnqueueToast(
                KRTToastManager.ToastType.DealInfo,
                new KRTToastConfig("Text", ToastImages.None, 1, () => taps++) { canBeDismissedEarly = false });
            _game.Run(0.5);
        }
    }

    [Fact]
    public void What_a_view_covers_is_hidden_until_it_leaves()
    {
        View below = Make("below"), cover = Make("cover");
        cover.Covers = true;
        UI.ShowView(below);
        UI.ShowView(cover);
        _game.Run(0.5);
        Assert.False(below.Object.Active);
        Assert.False(UI.toolBar!.Object.Active);
        Assert.False(GameLogic.gameInstance.playfield.Object.Active);
        // No Run follows, so what lay below must be active again as soon as the cover starts to
        // leave, or there would be nothing behind it while it slides.
        UI.DismissView(cover);
        Assert.True(below.Object.Active);
        Assert.True(UI.toolBar.Object.Active);
        Assert.True(GameLogic.gameInstance.playfield.Object.Active);
    }

    [Fact]
    public void All_views_can_go_at_once_also_those_that_are_leaving()
    {
        View a = Make("a"), b = Make("b"), c = Make("c");
        UI.ShowView(a);
        UI.ShowView(b);
        UI.ShowView(c);
        // This puts the three views in different states: a stands, b is leaving and c is still
        // arriving. Dismissing all must end each of them exactly once.
        UI.DismissView(b);
        Assert.False(UI.DismissView(a, argIgnoreViewState: false));
        UI.DismissAllViewsImmediately();
        Assert.False(UI.IsViewDisplayed());
        // The names are sorted because the order in which the views go is not part of the rule.
        Assert.Equal(["a gone", "b gone", "c gone"], _steps.Where(static s => s.EndsWith("gone", StringComparison.Ordinal)).Order());
    }

    [Fact]
    public void The_back_key_reaches_only_a_view_that_stands()
    {
        UI.ShowView(Make("a"));
        // The key counts as handled even while the view slides, but the view itself is not told.
        // After the run it is.
        Assert.True(UI.OnAndroidBackButtonPressed());
        Assert.DoesNotContain("a back", _steps);
        _game.Run(0.5);
        Assert.True(UI.OnAndroidBackButtonPressed());
        Assert.Contains("a back", _steps);
    }

    [Fact]
    public void A_box_says_the_same_in_every_shape_of_the_window()
    {
        string answer = "";
        KRTMessageBoxController box = UI.CreateMessageBox()
            .SetTitle("Title").SetMainText("Text").SetCheckBox("Not again", isChecked: false)
            .SetButton1("No", () => answer = "no", KRTMessageBoxController.ButtonColor.Grey)
            .SetButton2("Yes", () => answer = "yes", KRTMessageBoxController.ButtonColor.Blue);
        UI.ShowMessageBox(box);
        _game.Run(0.5);
        _game.Click("checkBoxToggle");
        // The new shape brings another layout of the same box to the front. Title and tick must
        // have been carried over to it.
        _game.Resize(900, 1400);
        Assert.Equal("Title", GameTest.Text("titleText"));
        Assert.True(box.currentlyDisplayedElement.IsChecked);
        _game.Click("button2");
        _game.Run(0.5);
        Assert.Equal("yes", answer);
        // The answer can still be read after the box has been destroyed, which the next check
        // confirms.
        Assert.True(box.IsChecked);
        Assert.Null(box.Live());
    }

    [Fact]
    public void Loading_blocks_until_the_last_operation_ends()
    {
        int ended = 0;
        uint first = UI.StartLoading(() => ended++, 0.5f, argCancelable: true), second = UI.StartLoading(null, 0.5f, argCancelable: false);
        // Loading was asked to appear after 0.5, so nothing is visible yet. Work that ends sooner
        // never flashes a screen.
        Assert.False(GameTest.Sees("visuals"));
        _game.Run(0.8);
        Assert.True(GameTest.Sees("visuals"));
        UI.StopLoading(first);
        // Stopping the same operation twice must count once. Otherwise the second call would
        // release the block that the other operation still needs.
        UI.StopLoading(first);
        _game.Run(0.5);
        Assert.True(GameTest.Sees("visuals"));
        UI.StopLoading(second);
        Assert.False(GameTest.Sees("cancelButton"));
        _game.Run(0.5);
        Assert.False(UI.IsViewDisplayed());
        Assert.Equal(1, ended);

        uint third = UI.StartLoading(() => ended++, 0, argCancelable: true);
        _game.Run(0.5);
        _game.Press(Key.Escape);
        _game.Run(0.5);
        // Escape has already cancelled this operation. Stopping it afterwards must not run the
        // callback again: the total of 2 is one for the first operation and one for this.
        UI.StopLoading(third);
        Assert.Equal(2, ended);
        // The click reaches the table only if nothing is blocking any more.
        _game.Click("playButton");
        Assert.True(UI.IsShowingUI<KRTPlayMenuController>());
    }

    [Fact]
    public void A_cancel_callback_that_throws_leaves_nothing_loading()
    {
        bool hasEnded = false;
        // The throwing callback is registered first, so the second one runs only if the exception
        // does not break off the cancelling.
        UI.StartLoading(static () => throw new InvalidOperationException("broken callback"), 0, argCancelable: true);
        UI.StartLoading(() => hasEnded = true, 0, argCancelable: true);
        _game.Run(0.5);
        _game.Press(Key.Escape);
        _game.Run(0.5);
        _game.ExpectError("broken callback");
        Assert.True(hasEnded);
        // A fresh operation must show its screen again, which proves that the failed cancel left
        // no stale state.
        UI.StartLoading(null, 0, argCancelable: true);
        _game.Run(0.5);
        Assert.True(GameTest.Sees("visuals"));
    }

    [Fact]
    public void The_copy_of_the_loading_background_holds_prompts_back_until_it_has_faded()
    {
        int dismissed = 0;
        // With no copy on screen there is nothing to fade, so the callback runs at once.
        UI.DismissLoadingScreenBackgroundDummy(argImmediately: false, () => dismissed++);
        Assert.Equal(1, dismissed);
        Assert.True(CanShowResumePrompts(KRTGameManagerBase.instance));

        UI.ShowLoadingScreenBackgroundDummy();
        // A second call while the copy exists must not add another; the search counts inactive
        // ones too.
        UI.ShowLoadingScreenBackgroundDummy();
        Assert.Single(UI.overlayCanvas.Object.AllBelow<KRTLoadingScreenBackgroundDummy>(inactive: true));
        UI.DismissLoadingScreenBackgroundDummy(argImmediately: false, () => dismissed++);
        // The fade is still going on after 0.3 and over by 0.7. Prompts are held back until then,
        // and the copy is removed at the end.
        _game.Run(0.3);
        Assert.False(CanShowResumePrompts(KRTGameManagerBase.instance));
        _game.Run(0.4);
        Assert.Equal(2, dismissed);
        Assert.True(CanShowResumePrompts(KRTGameManagerBase.instance));
        Assert.Empty(UI.overlayCanvas.Object.AllBelow<KRTLoadingScreenBackgroundDummy>(inactive: true));
    }

    /// <summary>
    /// Binds to the non-public instance method of the same name on the manager. Renaming that
    /// method, or changing its signature, breaks the test at run time and not at compile time.
    /// </summary>
    [UnsafeAccessor(UnsafeAccessorKind.Method)]
    private static extern bool CanShowResumePrompts(KRTGameManagerBase manager);

    /// <summary>
    /// The step list is handed over in the setup callback, because the view writes to it from its
    /// first lifecycle call on.
    /// </summary>
    private View Make(string name) => new SceneObject(name, UI.uiRoot.Object).Add<View>(v => v.Steps = _steps);

    private sealed class View : Component, KRTIPresentableUIView, KRTIFullScreenCover
    {
        public List<string> Steps = null!;
        public bool Covers;

        public bool IsCovering() => Covers;

        public void ViewWillBeShown() => Steps.Add(Object.Name + " will show");

        public void ViewWasShown() => Steps.Add(Object.Name + " shown");

        public void ViewWillBeDismissed() => Steps.Add(Object.Name + " will go");

        public void ViewWasDismissed() => Steps.Add(Object.Name + " gone");

        public bool HandleBackButtonPressed()
        {
            Steps.Add(Object.Name + " back");
            return true;
        }

        public KRTPresentationParams? GetPresentationParams() => new();

        public Transform? GetPresentationTarget() => null;

        public void DoFirstUpdate() { }

        public void DoUpdate(KRTTimeVals argTimeVals) { }
    }
}
