/*
 * Checks in which order KRTEvent calls its listeners, and what happens when they join, leave or
 * lose their owner while it is in use. Tests trigger the event and compare _calls, the record of
 * who was heard, while _log gathers log texts so that warnings can be counted. The last test does
 * the same for the change event of KRTWatchedValue.
 */
using KRT.Common;

namespace Wendrel.Tests;

public sealed class KRTEventTests : IDisposable
{
    private readonly KRTEvent _event = new();
    private readonly List<string> _calls = [];
    private readonly List<string> _log = [];

    public KRTEventTests()
    {
        Felt.Engine.Reset();
        Log.Written.Add(entry => _log.Add(entry.Text));
    }

    public void Dispose() => Felt.Engine.Reset();

    [Fact]
    public void A_listener_is_kept_once_and_warned_about()
    {
        Action listener = () => _calls.Add("a");
        _event.Subscribe(listener);
        _event.Subscribe(listener);
        _event.Trigger();
        Assert.Equal(["a"], _calls);
        Assert.Single(_log);
        // One Unsubscribe is enough after two Subscribes, since the second was not kept.
        _event.Unsubscribe(listener);
        _event.Trigger();
        Assert.Single(_calls);
    }

    [Fact]
    public void Leaving_while_the_event_runs_counts_at_once_and_joining_from_the_next_time()
    {
        Action late = () => _calls.Add("late"), leaving = () => _calls.Add("leaving");
        _event.Subscribe(() =>
        {
            _calls.Add("first");
            _event.Unsubscribe(leaving);
            _event.Subscribe(late);
        });
        _event.Subscribe(leaving);
        _event.Trigger();
        Assert.Equal(["first"], _calls);
        // The first listener subscribes late once more during the next trigger, which would log a
        // warning.
        _event.logMultipleSubscribes = false;
        _event.Trigger();
        Assert.Equal(["first", "first", "late"], _calls);
    }

    [Fact]
    public void A_trigger_inside_a_trigger_leaves_the_outer_one_whole()
    {
        bool inside = false;
        Action once = () => _calls.Add("once");
        _event.Subscribe(once);
        _event.Subscribe(() =>
        {
            _calls.Add(inside ? "inner" : "outer");
            if (inside)
                return;
            inside = true;
            _event.Unsubscribe(once);
            _event.Trigger();
        });
        _event.Subscribe(() => _calls.Add("last"));
        _event.Trigger();
        // The inner trigger runs without once and calls inner and last. The outer one then resumes
        // where it stood and calls last again, hence the name twice at the end.
        Assert.Equal(["once", "outer", "inner", "last", "last"], _calls);
    }

    [Fact]
    public void Listeners_without_a_living_owner_are_dropped_uncalled()
    {
        var owner = new SceneObject("owner").Add<Listener>(l => l.Calls = _calls);
        _event.Subscribe(owner.Hear);
        _event.Trigger();
        owner.Object.Destroy();
        _event.Trigger();
        // The trigger before this one meets the dead owner. A second one shows that the listener
        // is gone and not merely skipped, as the log still has a single entry.
        _event.Trigger();
        Assert.Equal(["heard"], _calls);
        Assert.Single(_log);
    }

    [Fact]
    public void A_watched_value_announces_equal_values_too()
    {
        var watched = new KRTWatchedValue<int>(1);
        KRTWatchedValue<int> copy = watched;
        // Subscribing through one variable and assigning through the other shows that both share
        // their listeners.
        copy.onValueChanged += value => _calls.Add($"{value}");
        watched.value = 1;
        watched.value = 2;
        Assert.Equal(["1", "2"], _calls);
    }

    /// <summary>
    /// Being a component gives the listener an owner that can be destroyed while the event still
    /// holds its delegate.
    /// </summary>
    private sealed class Listener : Component
    {
        public List<string> Calls = [];

        public void Hear() => Calls.Add("heard");
    }
}
