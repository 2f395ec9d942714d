namespace Felt;

/// <summary>What a routine waits for before its next step.</summary>
public readonly struct Wait
{
    internal enum Kind { NextFrame, FrameEnd, Seconds, Routine, Condition }

    internal Kind What { get; private init; }

    internal float Seconds { get; private init; }

    internal object? Target { get; private init; }

    public static Wait NextFrame => default;

    /// <summary>Waits until this frame has been drawn.</summary>
    public static Wait FrameEnd => new() { What = Kind.FrameEnd };

    /// <summary>Waits until the following frames add up to this time.</summary>
    public static Wait For(float seconds) => new() { What = Kind.Seconds, Seconds = seconds };

    public static Wait Until(Routine routine) => new() { What = Kind.Routine, Target = routine };

    public static Wait Until(Func<bool> condition) => new() { What = Kind.Condition, Target = condition };
}
