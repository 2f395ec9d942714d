using System.Text;

namespace Wendrel.Tools.Deals;

/// <summary>
/// Writes the solver's steps as the game reads them: three characters per move, for source, target and count. 0 to 6 are the columns, 789A
/// the foundations, B the stock and C the waste.
/// </summary>
internal static class Writer
{
    private const string Places = "0123456789ABC", Counts = "0123456789ABCD";
    private const int Stock = 11, Waste = 12;

    public static string Write(Layout layout, List<Step> steps, int draw)
    {
        var text = new StringBuilder();
        var piles = new Piles(layout);
        // A suit's foundation is the first that is free when its ace arrives.
        var foundations = new List<int>();

        void Move(int from, int to, int count)
        {
            // The game counts the cards of a recycle itself.
            text.Append(Places[from]).Append(Places[to]).Append(Counts[to == Stock ? 1 : count]);
            piles.Move(from, to, count);
        }

        void Draw(Step step)
        {
            for (var deals = step.Deals; deals > 0; deals--)
            {
                if (piles[Stock].Count == 0)
                    Move(Waste, Stock, piles[Waste].Count);
                Move(Stock, Waste, Math.Min(draw, piles[Stock].Count));
            }
        }

        foreach (var step in steps)
        {
            var from = step.From;
            if (step.From == Step.Waste)
            {
                Draw(step);
                from = Waste;
            }
            else if (step.From == Step.Foundation)
            {
                Move(7 + foundations.IndexOf(step.Count), step.To, 1);
                continue;
            }

            int to = step.To;
            if (step.To == Step.Foundation)
            {
                var suit = Card.Suit(piles[from][^1]);
                if (!foundations.Contains(suit))
                    foundations.Add(suit);
                to = 7 + foundations.IndexOf(suit);
            }
            Move(from, to, step.Count);
        }
        return text.ToString();
    }
}
