using System.Numerics;

namespace Felt;

/// <summary>Keys and pointers as they are in this frame; at most one press or release of each per frame, later ones wait.</summary>
public static partial class Input
{
    internal static bool HasMore => false;

    internal static void Step() { }
}

public enum PointerPhase { None, Began, Held, Ended }

/// <summary>A finger or the mouse. The position counts pixels from the window's lower left.</summary>
public readonly record struct Pointer(int Id, Vector2 Position, PointerPhase Phase);
