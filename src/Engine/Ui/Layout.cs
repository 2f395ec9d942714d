namespace Felt;

/// <summary>Measures and places everything that changed. Runs by itself before drawing.</summary>
public static class Layout
{
    /// <summary>Does it now: call it before reading sizes that you just caused.</summary>
    public static void Update() { }

    internal static void RectChanged(RectTransform rect) { }

    internal static void OrderChanged(SceneObject at) { }
}
