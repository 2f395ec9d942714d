/*
 * Computes rectangles centred on a point, which card stacks use for hit areas when their cards'
 * own rectangles do not serve.
 */
using KRT.Common;

namespace Wendrel;

internal static class StackSpots
{
    /// <summary>A card-sized rectangle at a stack's position.</summary>
    public static Rect CardSizedAround(KRTCardStack pile) =>
        Around(pile.Transform.Position, pile.playfield.GetCurrentCardRect().Size);

    public static Rect Around(Vector3 center, Vector2 size) => new(center.X - size.X / 2, center.Y - size.Y / 2, size.X, size.Y);
}
