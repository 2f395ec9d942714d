/*
 * Holds the recipes in content/sounds to the audio hooks that the game declares, and pins the
 * frequencies that note names stand for.
 */
using KRT.Audio;
using KRT.UI.TimedEvents.CommunityEvents;
using VMC.Leagues;
using Wendrel.Tools.Sounds;

namespace Wendrel.Tests;

public class SoundsTests
{
    [Fact]
    public void Every_sound_starts_at_once_ends_softly_and_keeps_its_level() =>
        Assert.Equal(0, RecipeRenderer.Check(Path.Combine(Repository.Root, "content/sounds"), []));

    [Fact]
    public void Every_sound_of_the_game_has_its_recipe_and_every_recipe_its_use()
    {
        var book = new RecipeBook(Path.Combine(Repository.Root, "content/sounds"));
        // Add throws on a second hook of the same name, so names must be unique across the three
        // owners.
        Dictionary<string, int> played = [];
        var hooks = new WendrelAudioHooks();
        foreach (object owner in
            (object[])[hooks, hooks.GetSubHooks<KRTCommunityEventAudioHooks>()!, hooks.GetSubHooks<VMCLeaguesAudioHooks>()!])
        {
            foreach (var field in owner.GetType().GetFields())
            {
                // A single hook needs one take in its recipe, and an array of hooks needs one take
                // for each element.
                if (field.FieldType == typeof(KRTAudioHook))
                    played.Add(field.Name, 1);
                else if (field.GetValue(owner) is KRTAudioHook[] several)
                    played.Add(field.Name, several.Length);
            }
        }
        Assert.Equal(played.OrderBy(pair => pair.Key, StringComparer.Ordinal),
            book.Names.ToDictionary(name => name, name => book[name].Takes.Length));
    }

    /// <summary>
    /// The take is A4, 440 Hz. "@+7" lies seven semitones above it: 440 * 2^(7/12) = 659.26.
    /// </summary>
    [Theory]
    [InlineData("C5", 523.25)]
    [InlineData("F#4", 369.99)]
    [InlineData("@+7", 659.26)]
    [InlineData("180", 180)]
    public void Notes_have_their_frequency(string note, double frequency) =>
        Assert.Equal(frequency, Pitch.Parse(note).Frequency(take: Pitch.Parse("A4")), 0.01);
}
