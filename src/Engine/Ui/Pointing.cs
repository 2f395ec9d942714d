namespace Felt;

/// <summary>Finds what lies under the pointer and hands it presses, clicks, drags and the wheel.</summary>
internal static class Pointing
{
    public static void Step() { }
}
