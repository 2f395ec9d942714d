namespace Wendrel.Tools.Deals;

/// <summary>
/// A deal list that ships with the game. Each list has its own seeds, so that no deal is in two of them. Players know a deal by its index,
/// so a list never changes once it is full.
/// </summary>
/// <param name="Count">The number of deals in the full list.</param>
/// <param name="Draw">Cards drawn at a time.</param>
/// <param name="Recycles">How often the waste may be recycled.</param>
/// <param name="Start">The first seed to try.</param>
/// <param name="Ends">Last digits of the seeds that belong to it.</param>
internal sealed record DealList(string Name, int Count, int Draw, int Recycles, int Start, string Ends)
{
    private const int Unlimited = 1000;

    public static readonly DealList[] All =
    [
        new("winning-draw1", 1000, 1, Unlimited, 1, "1"),
        new("winning-draw3", 1000, 3, Unlimited, 1, "2"),
        new("daily-draw1", 4000, 1, Unlimited, 1, "3456"),
        new("daily-draw3", 4000, 3, Unlimited, 1, "7890"),
        // Vegas scoring allows one pass through the stock with draw one, and three with draw three.
        new("vegas-draw1", 200, 1, 0, 100_000, "13579"),
        new("vegas-draw3", 200, 3, 2, 100_000, "24680"),
    ];

    public string File(string folder) => Path.Combine(folder, Name + ".txt");

    public List<Deal> Read(string folder) =>
        System.IO.File.Exists(File(folder)) ? [.. System.IO.File.ReadLines(File(folder)).Select(Deal.Read)] : [];

    public IEnumerable<int> SeedsAfter(int seed)
    {
        for (seed = Math.Max(seed + 1, Start); ; seed++)
        {
            if (Ends.Contains((char)('0' + seed % 10)))
                yield return seed;
        }
    }

    /// <summary>Lists all faults of the list.</summary>
    public IEnumerable<string> Check(string folder)
    {
        var deals = Read(folder);
        var ids = new HashSet<int>();
        foreach (var deal in deals)
        {
            if (!ids.Add(deal.Id) || !Ends.Contains((char)('0' + deal.Id % 10)) || deal.Id < Start)
                yield return $"{Name}: deal {deal.Id} does not belong here";
            if (Checker.FindFault(deal, Draw, Recycles) is { } fault)
                yield return $"{Name}: deal {deal.Id}: {fault}";
        }
        if (deals.Count < Count && Recycles == Unlimited)
            yield return $"{Name}: {Count - deals.Count} deals are missing";
    }
}
