/*
 * Keeps a list of free rectangles that starts with the whole bin. Insert scores each free
 * rectangle that is large enough and places the new one at the lowest x and y of the best. Split
 * then cuts the placed area out of every free rectangle it overlaps, and Prune drops those that
 * lie within another. The list must go through both steps before the next Insert, which relies on
 * free rectangles never covering a used one.
 */
namespace KRT.UI;

/// <summary>
/// The texture packer places rectangles in a bin without rotating them. It tracks all maximal free rectangles, which may overlap, and
/// chooses among them by a heuristic. The same input in the same order always gives the same result.
/// </summary>
public partial class KRTTexturePacker
{
    /// <summary>The rule for choosing the free rectangle that receives the next one.</summary>
    public enum FreeRectChoiceHeuristic
    {
        RectBestShortSideFit, RectBestLongSideFit, RectBestAreaFit, RectBottomLeftRule, RectContactPointRule,
    }

    private const int DEFAULT_PADDING = 1, DEFAULT_STARTING_SIZE = 4;

    /// <summary>
    /// The used rectangles serve only the contact score; the free ones alone decide what fits.
    /// </summary>
    private readonly List<KRTRect> usedRectangles = [], freeRectangles = [];
    private int binWidth, binHeight;

    public KRTTexturePacker(int argWidth, int argHeight) => Init(argWidth, argHeight);

    /// <summary>
    /// Discards all placements, so a packer can be reused for another bin.
    /// </summary>
    public void Init(int argWidth, int argHeight)
    {
        (binWidth, binHeight) = (argWidth, argHeight);
        usedRectangles.Clear();
        freeRectangles.Clear();
        freeRectangles.Add(new KRTRect(0, 0, argWidth, argHeight));
    }

    /// <summary>Places one rectangle. If it does not fit, the result has height 0.</summary>
    public KRTRect Insert(int argWidth, int argHeight, FreeRectChoiceHeuristic argMethod)
    {
        KRTRect? best = null;
        (int First, int Second) bestScore = (int.MaxValue, int.MaxValue);
        foreach (KRTRect free in freeRectangles)
        {
            if (argWidth > free.width || argHeight > free.height)
                continue;
            (int, int) score = Score(free, argWidth, argHeight, argMethod);
            // On an equal score the earlier free rectangle stays chosen, which makes the result
            // depend on the order of the list.
            if (score.CompareTo(bestScore) >= 0)
                continue;
            bestScore = score;
            best = new KRTRect(free.x, free.y, argWidth, argHeight);
        }
        // Returns before the lists are touched, so a failed insert has no effect on later ones.
        if (best is not { } placed)
            return default;
        Split(placed);
        Prune();
        usedRectangles.Add(placed);
        return placed;
    }

    // Lower is better; the second number breaks ties.
    private (int, int) Score(KRTRect free, int width, int height, FreeRectChoiceHeuristic method)
    {
        // For a 6 by 3 rectangle in a free one of 8 by 4, 2 are left in width and 1 in height. The
        // short side rule gives (1, 2), the long side rule (2, 1), and the area rule (14, 1), as
        // 32 - 18 = 14. Contact is negated because more contact is better but the lowest score
        // wins. An unknown method scores no better than Insert's starting value, so nothing is
        // placed.
        int left = (int)free.width - width, above = (int)free.height - height;
        int shorter = Math.Min(left, above), longer = Math.Max(left, above);
        return method switch
        {
            FreeRectChoiceHeuristic.RectBestShortSideFit => (shorter, longer),
            FreeRectChoiceHeuristic.RectBestLongSideFit => (longer, shorter),
            FreeRectChoiceHeuristic.RectBestAreaFit => ((int)free.width * (int)free.height - width * height, shorter),
            FreeRectChoiceHeuristic.RectBottomLeftRule => ((int)free.y + height, (int)free.x),
            FreeRectChoiceHeuristic.RectContactPointRule => (-Contact((int)free.x, (int)free.y, width, height), 0),
            _ => (int.MaxValue, int.MaxValue),
        };
    }

    /// <summary>The length of the rectangle's edges that would touch the bin's sides or other rectangles.</summary>
    private int Contact(int x, int y, int width, int height)
    {
        // Each axis counts once, even if the rectangle spans the whole bin. A 3 by 2 rectangle in
        // the corner of an empty 8 by 8 bin scores 2 + 3 = 5.
        int score = (x == 0 || x + width == binWidth ? height : 0) + (y == 0 || y + height == binHeight ? width : 0);
        foreach (KRTRect used in usedRectangles)
        {
            if (used.x == x + width || used.x + used.width == x)
                score += Overlap((int)used.y, (int)(used.y + used.height), y, y + height);
            if (used.y == y + height || used.y + used.height == y)
                score += Overlap((int)used.x, (int)(used.x + used.width), x, x + width);
        }
        return score;

        static int Overlap(int start1, int end1, int start2, int end2) =>
            end1 < start2 || end2 < start1 ? 0 : Math.Min(end1, end2) - Math.Max(start1, start2);
    }

    private void Split(KRTRect placed)
    {
        // Counts only the entries present at the start. The pieces added at the end do not overlap
        // the placed rectangle and need no visit.
        for (int i = 0, left = freeRectangles.Count; left > 0; left--)
        {
            KRTRect free = freeRectangles[i];
            // Rectangles that merely share an edge do not overlap. The index advances only here,
            // because a removal moves the next entry into the same position.
            if (placed.x >= free.x + free.width || placed.x + placed.width <= free.x || placed.y >= free.y + free.height ||
                placed.y + placed.height <= free.y)
            {
                i++;
                continue;
            }
            freeRectangles.RemoveAt(i);
            float right = placed.x + placed.width, top = placed.y + placed.height;
            // Each piece keeps the full extent of the free rectangle along the other axis, so
            // pieces can overlap. Placing 3 by 2 at the origin of an 8 by 8 bin leaves 8 by 6 at
            // (0, 2) and 5 by 8 at (3, 0).
            if (free.y < placed.y)
                freeRectangles.Add(free with { height = placed.y - free.y });
            if (top < free.y + free.height)
                freeRectangles.Add(free with { y = top, height = free.y + free.height - top });
            if (free.x < placed.x)
                freeRectangles.Add(free with { width = placed.x - free.x });
            if (right < free.x + free.width)
                freeRectangles.Add(free with { x = right, width = free.x + free.width - right });
        }
    }

    private void Prune()
    {
        for (int i = 0; i < freeRectangles.Count; i++)
        {
            for (int j = i + 1; j < freeRectangles.Count; j++)
            {
                // Of two equal rectangles, this test removes the first and keeps the second, so
                // the space is not lost. Stepping the index back makes the loop visit the entry
                // that moved into the gap.
                if (IsInside(freeRectangles[i], freeRectangles[j]))
                {
                    freeRectangles.RemoveAt(i--);
                    break;
                }
                if (IsInside(freeRectangles[j], freeRectangles[i]))
                    freeRectangles.RemoveAt(j--);
            }
        }
    }

    /// <summary>
    /// Shared edges count as inside, so equal rectangles contain each other.
    /// </summary>
    private static bool IsInside(KRTRect a, KRTRect b) =>
        a.x >= b.x && a.y >= b.y && a.x + a.width <= b.x + b.width && a.y + a.height <= b.y + b.height;
}
