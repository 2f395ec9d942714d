/*
 * Hands the command line to RecipeRenderer and returns its result as the exit code; anything else
 * prints the usage and returns 2.
 */
using System.Globalization;
using Wendrel.Tools.Sounds;

// Set first, so that numbers are printed with a decimal point whatever the system's language.
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

const string Usage = """
    Makes the game's sounds out of the recipes in content/sounds.

      Sounds render RECIPES OUT           renders all recipes to WAV files, each field "name" to OUT/name.wav
      Sounds check RECIPES [NAME …]       measures what they render, and fails on clicks, silence, harshness and bad levels
    """;

switch (args)
{
    case ["render", var recipes, var target]:
        return RecipeRenderer.Render(recipes, target);
    case ["check", var recipes, .. var names]:
        return RecipeRenderer.Check(recipes, names);
    default:
        Console.WriteLine(Usage);
        return 2;
}
