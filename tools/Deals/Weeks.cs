using KRT.WeeklyEvents;

namespace Wendrel.Tools.Deals;

/// <summary>
/// Generates the regular tasks of the weekly events. There are more tasks than deals, so the deals repeat in a new order about every thirty
/// weeks, most of them with another goal.
/// </summary>
internal static class Weeks
{
    private const string Heading = "[regular]";
    private const int WinGoal = 401, MovesGoal = 402, TimeGoal = 403;
    private const int PerWeek = KRTWeeklyEventsData.NUM_OBJECTIVES_PER_WEEK;
    private const int Count = KRTWeeklyEventsData.NUM_YEARS_TO_GENERATE * KRTWeeklyEventsData.NUM_WEEKS_IN_YEAR * PerWeek;

    private static readonly int[] Goals = [WinGoal, TimeGoal, MovesGoal, MovesGoal, WinGoal];
    private static readonly int[] Seconds = [420, 480, 540, 360];

    /// <summary>Rewrites the file's regular list. The lists before it are kept, and their deals are not reused.</summary>
    public static void Write(List<Deal> deals, string file)
    {
        string[] head = [.. File.ReadLines(file).TakeWhile(line => line != Heading)];
        var taken = head.Select(line => line.Split(' ')[0]).ToHashSet();
        Deal[] free = [.. deals.Where(deal => !taken.Contains(deal.Id.ToString()))];
        var random = new Random(1);
        List<Deal> order = [];
        while (order.Count < Count)
        {
            random.Shuffle(free);
            // Whole weeks only, so that no week has a deal twice.
            order.AddRange(free.Take(free.Length / PerWeek * PerWeek));
        }
        File.WriteAllLines(file, [.. head, Heading, .. order.Take(Count).Select(WriteTask)]);
    }

    private static string WriteTask(Deal deal, int index) => Goals[index % Goals.Length] switch
    {
        MovesGoal => $"{deal.Id} {MovesGoal} {MovesAllowed(deal)}",
        TimeGoal => $"{deal.Id} {TimeGoal} {Seconds[index / Goals.Length % Seconds.Length]}",
        _ => $"{deal.Id} {WinGoal}",
    };

    // The solution uses draw three and knows every card. A player who draws one and has to search needs more moves.
    private static int MovesAllowed(Deal deal) => (int)Math.Ceiling((deal.Moves * 1.6 + 30) / 10) * 10;
}
