/*
 * Checks a Signal whose listeners change while it fires: they add, remove and fire again, are
 * destroyed, or throw.
 */
namespace Wendrel.Tests;

public class SignalTests
{
    private readonly List<string> _heard = [];

    public SignalTests() => Engine.Reset();

    [Fact]
    public void Listeners_may_come_and_go_while_it_fires()
    {
        var signal = new Signal<int>();
        Action<int> third = n => _heard.Add($"third {n}"), late = n => _heard.Add($"late {n}");
        signal.Add(n =>
        {
            _heard.Add($"first {n}");
            signal.Remove(third);
            signal.Add(late);
            if (n == 1)
                signal.Fire(2);
        });
        signal.Add(n => _heard.Add($"second {n}"));
        signal.Add(third);
        // The nested Fire(2) finds third gone and late there once. The outer round then skips
        // third, and late too, which came after that round began. Late was added twice, so first,
        // second and two lates make 4.
        signal.Fire(1);
        Assert.Equal(["first 1", "first 2", "second 2", "late 2", "second 1"], _heard);
        Assert.Equal(4, signal.Count);
    }

    [Fact]
    public void The_dead_are_dropped_and_failures_stay_alone()
    {
        var signal = new Signal();
        var errors = new List<string>();
        Log.Written.Add(e => errors.Add(e.Text));
        Listener dead = new SceneObject("dead").Add<Listener>(), alive = new SceneObject("alive").Add<Listener>();
        signal.Add(dead.Hear);
        signal.Add(static () => throw new InvalidOperationException("no"));
        signal.Add(alive.Hear);
        dead.Object.Destroy();
        signal.Fire();
        // The listener that throws stays in the list; the destroyed one is dropped.
        Assert.Equal((0, 1, 2), (dead.Heard, alive.Heard, signal.Count));
        Assert.Single(errors);
        // The method name makes a new delegate here, so removal must go by equal target and
        // method, not by reference.
        signal.Remove(alive.Hear);
        signal.Fire();
        Assert.Equal(1, alive.Heard);
    }

    private sealed class Listener : Component
    {
        public int Heard { get; private set; }

        public void Hear() => Heard++;
    }
}
