/*
 * Turns a folder of recipes into sounds, which are either saved or measured and printed as a
 * table. Both entry points hand a callback to RenderTakes, which renders in parallel but calls
 * back on the calling thread, one take at a time.
 */
namespace Wendrel.Tools.Sounds;

/// <summary>Renders a folder of recipes to WAV files, or to a table of their measurements.</summary>
internal static class RecipeRenderer
{
    public static int Render(string recipes, string target)
    {
        Directory.CreateDirectory(target);
        // File names follow from recipes and takes, so the files of a removed or renamed one would
        // stay behind without this.
        foreach (var old in Directory.GetFiles(target, "*.wav"))
            File.Delete(old);
        return RenderTakes(recipes, [], (name, _, sound) => sound.Save(Path.Combine(target, name + ".wav")));
    }

    public static int Check(string recipes, string[] names)
    {
        // Needs no lock, as the callback runs on the calling thread.
        var faults = 0;
        Console.WriteLine($"{"sound",-36}{"length",7}{"peak",7}{"loud",7}{"bright",8}  faults");
        var failed = RenderTakes(recipes, names, (name, recipe, sound) =>
        {
            var measure = Measure.Of(sound);
            var found = string.Join(", ", measure.Faults(recipe));
            if (found != "")
                faults++;
            Console.WriteLine(
                $"{name,-36}{measure.Length,6:0.00}s{measure.Peak,7:0.0}{measure.Loudness,7:0.0}{measure.Brightness,6:0}Hz  {found}");
        });
        return failed + faults == 0 ? 0 : 1;
    }

    /// <summary>
    /// Renders the takes of the recipes in parallel and passes them to the callback in order of name. Returns the number of failed recipes.
    /// </summary>
    private static int RenderTakes(string folder, string[] names, Action<string, Recipe, Sound> onRendered)
    {
        var failed = 0;
        var book = new RecipeBook(folder);
        // An empty array of names selects every recipe.
        var takes = book.Names.Where(name => names.Length == 0 || names.Contains(name))
            .AsParallel().AsOrdered()
            .SelectMany(name =>
            {
                try
                {
                    var recipe = book[name];
                    // Three takes of "tap" become tap1, tap2 and tap3; a single take keeps the
                    // bare name.
                    return recipe.Takes.Select((take, i) =>
                        (Name: recipe.Takes.Length > 1 ? name + (i + 1) : name,
                            Recipe: recipe,
                            Sound: new Studio(book).Record(recipe, take)));
                }
                catch (RecipeException e)
                {
                    Console.Error.WriteLine(e.Message);
                    // Several threads may get here at once, and a plain increment could lose a
                    // count.
                    Interlocked.Increment(ref failed);
                    return [];
                }
            });
        foreach (var (name, recipe, sound) in takes)
            onRendered(name, recipe, sound);
        // Final only after the loop, since enumerating the query is what runs it.
        return failed;
    }
}
