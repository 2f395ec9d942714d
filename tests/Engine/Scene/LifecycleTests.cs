/*
 * Pins down when the engine calls the hooks of a component and in which order, from creation
 * through frames to destruction. Probe writes each hook it receives into a list, and the tests
 * compare that list as one line of text such as "a.create a.enable". Creating, showing, hiding and
 * moving call hooks at once; start, frame and late hooks, and the last hooks of destroyed things,
 * need a step. Reading Heard also empties the list, so each comparison covers what happened since
 * the one before. Further tests cover actions queued for a frame and the cost of an idle one.
 */
namespace Wendrel.Tests;

public sealed class LifecycleTests : IDisposable
{
    /// <summary>
    /// Static, so that a Probe can reach it without knowing the test, and separate for each thread,
    /// so that tests running in parallel do not mix their lines.
    /// </summary>
    [ThreadStatic]
    private static List<string>? t_heard;

    private readonly EngineTest _app = EngineTest.Start(static () => { });

    /// <summary>
    /// The list is set here and not by an initialiser, which for a thread-static field would run on
    /// one thread alone and leave null on the others.
    /// </summary>
    public LifecycleTests() => t_heard = [];

    /// <summary>
    /// Reading has a side effect: the list is cleared. Tests use "_ = Heard" to drop the hooks of
    /// their preparation.
    /// </summary>
    private static string Heard
    {
        get
        {
            string all = string.Join(' ', t_heard!);
            t_heard!.Clear();
            return all;
        }
    }

    public void Dispose() => _app.Dispose();

    [Fact]
    public void Adding_creates_and_enables_at_once_and_the_next_frame_starts()
    {
        // The callback runs before OnCreate, as the first line already carries the name "a" and
        // not the default "?".
        new SceneObject("a").Add<Probe>(p => p.Name = "a");
        Assert.Equal("a.create a.enable", Heard);
        _app.Step();
        Assert.Equal("a.start a.frame a.late", Heard);
        _app.Step();
        Assert.Equal("a.frame a.late", Heard);
    }

    [Fact]
    public void Hidden_objects_are_created_and_start_when_they_are_first_shown()
    {
        var parent = new SceneObject("parent") { Active = false };
        var child = new SceneObject("child", parent);
        child.Add<Probe>(p => p.Name = "c");
        // A frame passes and still nothing but "create" is heard: enable and start wait until the
        // whole chain of parents is active.
        _app.Step();
        Assert.Equal("c.create", Heard);
        parent.Active = true;
        _app.Step();
        Assert.Equal("c.enable c.start c.frame c.late", Heard);
        child.Active = false;
        // The child is switched off itself by now, so hiding and showing its parent calls nothing
        // more on it.
        parent.Active = false;
        parent.Active = true;
        Assert.Equal("c.disable", Heard);
        Assert.False(child.ActiveInTree);
    }

    [Fact]
    public void A_template_is_whole_before_its_first_hook_runs_in_document_order()
    {
        var template = new Template("t", static parent =>
        {
            var root = new SceneObject("root", parent);
            Probe first = root.Add<Probe>(p => p.Name = "first");
            Probe second = new SceneObject("child", root).Add<Probe>(p => p.Name = "second");
            // Other is set after this Add, yet must be there when OnCreate runs. That holds
            // because the hooks wait until the builder has returned.
            first.WhenCreated = () => Assert.True(first.Other == second && root.Children.Count == 1);
            first.Other = second;
            // Both components are added by now, but inside a template no hook has run, unlike with
            // a plain Add.
            Assert.Empty(t_heard!);
            return root;
        });
        template.Create();
        // Each component gets create and enable together before the next one has its turn, parents
        // before children.
        Assert.Equal("first.create first.enable second.create second.enable", Heard);
    }

    [Fact]
    public void A_template_that_fails_leaves_nothing_behind()
    {
        var template = new Template("t", static parent =>
        {
            // The component is complete when the exception comes, yet neither its hooks nor the
            // half-built objects may remain.
            new SceneObject("child", new SceneObject("root", parent)).Add<Probe>();
            throw new FormatException();
        });
        Assert.Throws<FormatException>(() => template.Create());
        _app.Step();
        Assert.Empty(Engine.World.Roots);
        Assert.Equal("", Heard);
    }

    [Fact]
    public void Destroying_takes_the_branch_out_at_once_and_runs_its_last_hooks_late()
    {
        var parent = new SceneObject("parent");
        var child = new SceneObject("child", parent);
        Probe probe = child.Add<Probe>(p => p.Name = "c");
        child.Transform.LocalPosition = new Vector3(1, 2, 3);
        _app.Step();
        _ = Heard;

        parent.Destroy();
        Assert.Equal("", Heard);
        // Live turns a destroyed thing into null although the reference still exists, and it takes
        // a null reference too.
        Assert.Null(probe.Live());
        Assert.Null(((IDisposable?)null).Live());
        Assert.Null(child.Get<Probe>());
        Assert.Empty(Engine.World.Roots);

        // Writing to a destroyed object changes nothing; reading gives its last value.
        child.Transform.LocalPosition = Vector3.Zero;
        child.Active = probe.Enabled = false;
        child.Add<Probe>(p => p.Name = "late");
        // Building below a destroyed object is allowed but has no effect: neither "late" nor
        // "grandchild" shows up in the hooks of the next frame.
        new SceneObject("grandchild", child).Add<Probe>(p => p.Name = "grandchild");
        Assert.Equal(new Vector3(1, 2, 3), child.Transform.LocalPosition);
        _app.Step();
        Assert.Equal("c.disable c.destroy", Heard);
        _app.Step();
        Assert.Equal("", Heard);
    }

    [Fact]
    public void A_component_can_go_alone()
    {
        var thing = new SceneObject("thing");
        Probe first = thing.Add<Probe>(p => p.Name = "1"), second = thing.Add<Probe>(p => p.Name = "2");
        first.Destroy();
        Assert.Same(second, thing.Get<Probe>());
        _app.Step();
        // The first component was destroyed before its first frame, so it never starts. Its
        // disable and destroy follow after the late hooks of that frame.
        Assert.Equal("1.create 1.enable 2.create 2.enable 2.start 2.frame 2.late 1.disable 1.destroy", Heard);
    }

    [Fact]
    public void What_throws_is_logged_with_its_place_and_stops_nobody()
    {
        var parent = new SceneObject("table");
        new SceneObject("card", parent).Add<Probe>(p => (p.Name, p.Fails) = ("bad", true));
        new SceneObject("good", parent).Add<Probe>(p => p.Name = "good");
        _app.Step();
        // "bad.enable" is cut from the compared text, but the five errors expected below still
        // count it: create, enable, start, frame and late each throw once.
        Assert.Equal("bad.create good.create good.enable bad.start good.start bad.frame good.frame bad.late good.late",
            Heard.Replace("bad.enable ", "", StringComparison.Ordinal));
        _app.ExpectError("table/card:Probe", times: 5);
    }

    [Fact]
    public void OnStart_runs_in_the_same_frame_for_what_another_OnStart_shows()
    {
        var hidden = new SceneObject("hidden") { Active = false };
        hidden.Add<Probe>(p => p.Name = "h");
        new SceneObject("shower").Add<Probe>(p => (p.Name, p.WhenStarted) = ("s", () => hidden.Active = true));
        _ = Heard;
        _app.Step();
        // Showing h from within s.start runs its enable and start in the same frame, early enough
        // for h.frame. h then comes before s in the frame order, although it started later.
        Assert.Equal("s.start h.enable h.start h.frame s.frame h.late s.late", Heard);
    }

    [Fact]
    public void Moving_an_object_carries_its_activity_and_tells_it()
    {
        var hidden = new SceneObject("hidden") { Active = false };
        var child = new SceneObject("child");
        child.Add<Probe>(p => p.Name = "c");
        child.SetParent(hidden, keepWorld: false);
        // The change of activity is told before the move, here as disable and on the way back as
        // enable.
        Assert.Equal("c.create c.enable c.disable c.moved", Heard);
        // An object cannot go below its own child. The refused call leaves no trace, as the next
        // lines heard belong to the move after it.
        Assert.Throws<InvalidOperationException>(() => hidden.SetParent(child, keepWorld: false));
        child.SetParent(null, keepWorld: false);
        Assert.Equal("c.enable c.moved", Heard);
    }

    [Fact]
    public void Actions_for_the_next_frame_wait_for_it()
    {
        int ran = 0;
        // Each frame queues one more action. The one from frame 1 runs in frame 2, and the one
        // queued in frame 2 still waits, so ran is 1 and not 2.
        new SceneObject("a").Add<Probe>(p => p.EachFrame = () => Engine.NextFrame(() => ran++));
        _app.Step();
        Assert.Equal(0, ran);
        _app.Step();
        Assert.Equal(1, ran);
    }

    [Fact]
    public void Results_of_other_threads_arrive_in_a_frame()
    {
        int thread = 0;
        var worker = new Thread(() => Engine.Post(() => thread = Environment.CurrentManagedThreadId));
        worker.Start();
        worker.Join();
        // Join makes sure that the action was posted by now. It is still 0, so the worker thread
        // did not run it itself.
        Assert.Equal(0, thread);
        _app.Step();
        Assert.Equal(Environment.CurrentManagedThreadId, thread);
    }

    [Fact]
    public void An_idle_frame_allocates_nothing_and_draws_nothing()
    {
        Canvas canvas = Canvas.Create("game", 0);
        for (int i = 0; i < 100; i++)
            new SceneObject($"o{i}", canvas.Object).Add<Image>();
        new SceneObject("busy").Add<Idle>();
        // One second to settle first, so that the first pictures and one-time allocations fall
        // outside the measured run.
        _app.Run(1);
        int shown = _app.Machine.Renderer.Frames;
        Assert.Equal(0, Garbage.Of(() => _app.Run(1)));
        Assert.Equal(shown, _app.Machine.Renderer.Frames);
        _app.Machine.Window.Send(new WindowEvent(WindowEventKind.Exposed));
        _app.Run(1);
        // Exposing the window costs exactly one picture, though the engine runs on for a whole
        // second.
        Assert.Equal(shown + 1, _app.Machine.Renderer.Frames);
    }

    /// <summary>
    /// Changes a private field in each frame and nothing visible, so the idle test includes a
    /// running OnFrame that gives no reason to draw.
    /// </summary>
    private sealed class Idle : Component
    {
        private float _time;

        protected internal override void OnFrame(float delta) => _time += delta;
    }

    private sealed class Probe : Component
    {
        public string Name { get; set; } = "?";

        public bool Fails { get; set; }

        public Probe? Other { get; set; }

        public Action? WhenCreated { get; set; }

        public Action? WhenStarted { get; set; }

        public Action? EachFrame { get; set; }

        protected internal override void OnCreate() => Say("create", WhenCreated);

        protected internal override void OnEnable() => Say("enable");

        protected internal override void OnStart() => Say("start", WhenStarted);

        protected internal override void OnFrame(float delta) => Say("frame", EachFrame);

        protected internal override void OnLateFrame() => Say("late");

        protected internal override void OnDisable() => Say("disable");

        protected internal override void OnDestroy() => Say("destroy");

        protected internal override void OnParentChanged() => Say("moved");

        /// <summary>
        /// Notes the hook first, then runs the extra action, and throws last. A failing hook is
        /// therefore still heard, and its name becomes the message of the exception.
        /// </summary>
        private void Say(string what, Action? then = null)
        {
            t_heard!.Add($"{Name}.{what}");
            then?.Invoke();
            if (Fails)
                throw new InvalidOperationException(what);
        }
    }
}
