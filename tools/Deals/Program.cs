/*
 * Finds deals that can be won, checks them, and makes other game data from them. The first
 * argument picks a function, whose result is the exit code: 0 when done, 1 for faults or a
 * position that was not written, 2 after the usage. Find fills the lists that the position, weeks
 * and check commands read, so it comes first.
 */
using System.Diagnostics;
using System.Globalization;
using KRT.Common;
using Wendrel;
using Wendrel.Tools.Deals;

// Minutes such as "0.5" are read with a point on every machine.
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
Felt.Engine.Reset();

const string Usage = """
    Finds the deals that ship with the game, each with the moves that win it.

      Deals find FOLDER LIST [MINUTES]     adds deals to FOLDER/LIST.txt until it is full or the time is over
      Deals tutorial FOLDER COUNT          looks for deals that win themselves when every hint is followed
      Deals races FOLDER COUNT             records so many sets of games to race against, for draw one and draw three
      Deals position FOLDER LIST WHERE DIR  writes a saved game for "./play --data DIR", a new folder, with a deal of the list
                                           standing 1 (or any number) of moves before its end, before "recycle",
                                           or "stuck" without a useful move
      Deals wins FILE                      tells how many games a save file holds as won
      Deals piles "4 4 4 4 4 4 4" COUNT    looks for shuffles that can be won when seven piles of these heights are dealt
      Deals weeks FOLDER FILE              writes the regular tasks of the weekly events into FILE
      Deals check FOLDER                   plays all solutions and tells how long they are
    """;

// The patterns match the exact number of arguments, so one too many or too few leads to the usage.
// A number that can't be parsed throws instead.
return args switch
{
    ["find", var folder, var name] => Find(folder, name, 600),
    ["find", var folder, var name, var minutes] => Find(folder, name, double.Parse(minutes)),
    ["tutorial", var folder, var count] => FindTutorials(folder, int.Parse(count)),
    ["races", var folder, var count] => RecordRaces(folder, int.Parse(count)),
    ["position", var folder, var name, var where, var target] => WritePosition(folder, name, where, target),
    ["wins", var file] => TellWins(file),
    ["piles", var heights, var count] => FindPiles([.. heights.Split(' ').Select(int.Parse)], int.Parse(count)),
    ["weeks", var folder, var file] => WriteWeeks(folder, file),
    ["check", var folder] => Check(folder),
    _ => Help(),
};

static int Help()
{
    Console.WriteLine(Usage);
    return 2;
}

// Resumes after the last stored deal. Seeds tried in vain beyond it are tried again: if the last
// deal is 341 and the search got to 961, the next run starts at 342.
static int Find(string folder, string name, double minutes)
{
    const int threads = 2, batch = 64;
    var list = DealList.All.Single(list => list.Name == name);
    var deals = list.Read(folder);
    var watch = Stopwatch.StartNew();
    Directory.CreateDirectory(folder);
    // Each worker thread keeps a solver of its own and reuses it from seed to seed.
    using var solvers = new ThreadLocal<Solver>(() => new Solver(list.Draw, list.Recycles, width: 1000));

    // The seeds never end, so only the break below stops the loop. It is reached between batches,
    // which means that a batch under way is finished even when the time is over.
    foreach (var seeds in list.SeedsAfter(deals.Count > 0 ? deals[^1].Id : 0).Chunk(batch))
    {
        if (deals.Count >= list.Count || watch.Elapsed.TotalMinutes > minutes)
            break;
        // The results must stay in seed order, since the last deal's id is where the next run
        // resumes. Take drops the surplus: with 990 of 1000 deals, a batch adds at most ten.
        var found = seeds.AsParallel().AsOrdered().WithDegreeOfParallelism(threads).Select(seed =>
        {
            var cards = Card.Shuffle(seed);
            var layout = new Layout(cards);
            return solvers.Value!.Solve(layout) is { } steps ? new Deal(seed, cards, Writer.Write(layout, steps, list.Draw)) : null;
        }).OfType<Deal>().Take(list.Count - deals.Count).ToList();

        deals.AddRange(found);
        // Appending after each batch keeps the deals found so far if the run is interrupted.
        File.AppendAllLines(list.File(folder), found.Select(deal => deal.ToString()));
        Console.WriteLine($"{name}: {deals.Count} of {list.Count}, up to seed {seeds[^1]}, {watch.Elapsed:mm\\:ss}");
    }
    return 0;
}

static int FindTutorials(string folder, int count)
{
    // The shortest games come first, and the file is replaced, not extended.
    var found = Tutorials.Find(seeds: 20_000).OrderBy(tutorial => tutorial.Moves).Take(count).ToList();
    File.WriteAllLines(Path.Combine(folder, "tutorial.txt"), found.Select(tutorial => tutorial.Text));
    foreach (var (_, seed, moves) in found)
        Console.WriteLine($"seed {seed}: {moves} moves");
    return 0;
}

// A deal that can be won with draw three can also be won with draw one.
static int FindPiles(int[] heights, int count)
{
    var solver = new Solver(draw: 3, recycles: int.MaxValue, width: 300);
    // Lazy: seeds are tried only until enough are found. Heights of "4 4 4 4 4 4 4" take 28 cards
    // and leave 24 for the stock, the most it may hold.
    var seeds = Enumerable.Range(1, int.MaxValue - 1).Where(seed => solver.Solve(new Layout(Card.Shuffle(seed), heights)) != null);
    Console.WriteLine(string.Join(", ", seeds.Take(count)));
    return 0;
}

static int RecordRaces(string folder, int count)
{
    (string, Races)[] recorders =
        [("draw1", new Races(DrawOption.DrawOne, 200_000)), ("draw3", new Races(DrawOption.DrawThree, 300_000))];
    foreach (var (name, races) in recorders)
    {
        Directory.CreateDirectory(Path.Combine(folder, name));
        // Sets of the same number are overwritten, but higher ones from an earlier, larger run
        // stay.
        for (var i = 1; i <= count; i++)
            File.WriteAllText(Path.Combine(folder, name, $"set-{i:00}.json"), races.RecordSet());
    }
    return 0;
}

static int WriteWeeks(string folder, string file)
{
    Weeks.Write(DealList.All.Single(list => list.Name == "winning-draw3").Read(folder), file);
    return 0;
}

static int WritePosition(string folder, string name, string where, string target)
{
    if (Directory.Exists(target) && Directory.EnumerateFileSystemEntries(target).Any())
    {
        Console.WriteLine($"{target} is not empty. Name a new folder, so that no saved game is replaced or opened instead.");
        return 1;
    }
    var list = DealList.All.Single(list => list.Name == name);
    var draw = list.Draw == 3 ? DrawOption.DrawThree : DrawOption.DrawOne;
    // Also lazy: deals are played in list order up to the first that reaches the position. For
    // "recycle", those won without a recycle are passed over.
    var text = list.Read(folder).Select(deal => Positions.Write(deal, draw, where)).FirstOrDefault(text => text != null);
    // Returning before the folder is created leaves nothing behind when no deal fits.
    if (text == null)
        return 1;
    Directory.CreateDirectory(target);
    File.WriteAllText(Path.Combine(target, KRTFileSaveLoad.FILENAME_A), text);
    return 0;
}

static int TellWins(string file)
{
    // A damaged save throws in CountWins, so no number is printed for it.
    Console.WriteLine(Positions.CountWins(File.ReadAllText(file)));
    return 0;
}

static int Check(string folder)
{
    var faults = 0;
    foreach (var list in DealList.All)
    {
        foreach (var fault in list.Check(folder))
        {
            Console.WriteLine(fault);
            faults++;
        }
        // Sorted, so that the ends are the shortest and longest solutions and the middle one is
        // the median. Of 90, 100, 110 and 120 moves, index 2 gives 110.
        int[] moves = [.. list.Read(folder).Select(deal => deal.Moves).Order()];
        if (moves.Length > 0)
            Console.WriteLine(
                $"{list.Name}: {moves.Length} deals, won in {moves[0]} to {moves[^1]} moves, half of them in {moves[moves.Length / 2]}");
    }
    return faults == 0 ? 0 : 1;
}
