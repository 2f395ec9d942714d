namespace Wendrel.Tools.Sounds;

/// <summary>
/// A recipe describes a sound as a list of layers. A line is either a setting for the whole sound ("room 0.2") or a voice with its values
/// ("bar at 0.1 note C5 ring 0.6"). README.md in content/sounds explains all of them.
/// </summary>
internal sealed class Recipe
{
    public required string Name { get; init; }

    /// <summary>How loud the loudest moment is, in dB.</summary>
    public double Loudness { get; private set; } = -20;

    /// <summary>The level of the room's reverb, from 0 to 1.</summary>
    public double Room { get; private set; } = 0.12;

    /// <summary>The length of a seamless loop in seconds; 0 for sounds that do not loop.</summary>
    public double Loop { get; private set; }

    /// <summary>One sound is rendered for each take; its pitch replaces "@" in the layers.</summary>
    public Pitch[] Takes { get; private set; } = [new(0)];

    public List<Layer> Layers { get; } = [];

    public static Recipe Read(string file)
    {
        var recipe = new Recipe { Name = Path.GetFileNameWithoutExtension(file) };
        var number = 0;
        foreach (var line in File.ReadLines(file))
        {
            number++;
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0][0] == '#')
                continue;
            try
            {
                recipe.Add(words);
            }
            catch (FormatException e)
            {
                throw new RecipeException(file, number, e.Message);
            }
        }
        return recipe;
    }

    private void Add(string[] words)
    {
        switch (words)
        {
            case ["loudness", var value]:
                Loudness = Layer.Number(value);
                break;
            case ["room", var value]:
                Room = Layer.Number(value);
                break;
            case ["loop", var value]:
                Loop = Layer.Number(value);
                break;
            case ["takes", .. var notes]:
                Takes = [.. notes.Select(Pitch.Parse)];
                break;
            default:
                Layers.Add(new Layer(words));
                break;
        }
    }
}
