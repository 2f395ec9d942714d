/*
 * Turns a recipe and one of its takes into a finished sound. Record mixes the layers, adds the
 * room, folds the tail of a loop onto its start and masters the result, in this order, as the fold
 * needs the reverb and the loudness depends on all of it. Mix and Play call each other: a layer
 * plays either one of the Players or another recipe, which is mixed dry. The steps after the mix
 * change the sound in place.
 */
using Wendrel.Tools.Sounds.Voices;

namespace Wendrel.Tools.Sounds;

/// <summary>The studio mixes a recipe's layers, adds the room's reverb and masters the result to its loudness.</summary>
internal sealed class Studio(RecipeBook book)
{
    private static readonly Dictionary<string, IVoice> Players = new(StringComparer.Ordinal)
    {
        ["bar"] = Struck.Bar,
        ["block"] = Struck.Block,
        ["table"] = Struck.Table,
        ["tine"] = Struck.Tine,
        ["paper"] = new Paper(),
        ["tone"] = new Tone(),
    };

    public Sound Record(Recipe recipe, Pitch take)
    {
        // The extra seconds are still silent; they leave space for the reverb to ring out.
        var sound = Mix(recipe, take, Room.Tail);
        Room.Add(sound, recipe.Room);
        if (recipe.Loop > 0)
            WrapLoopTail(sound, (int)(recipe.Loop * Sound.Rate));
        Master(sound, recipe);
        return sound;
    }

    /// <summary>Mixes the layers without reverb or mastering, as other recipes use them.</summary>
    private Sound Mix(Recipe recipe, Pitch take, double tail)
    {
        // Seeded by name: a sound stays the same until its recipe changes.
        var random = new Random(recipe.Name.Aggregate(17, (hash, c) => hash * 31 + c));
        // Collected first, because the length of the sound is known only when all strokes are
        // played.
        var strokes = new List<(float[] Samples, double At, double Level, double Pan)>();
        foreach (var layer in recipe.Layers)
        {
            // Each note is played at least once: three notes with "times" 1 give three strokes,
            // with "times" 8 they repeat in turn.
            var times = Math.Max(layer.Notes.Length, (int)layer["times", 1]);
            var (everyFrom, everyTo) = layer.Glide("every", 0.1);
            var (panFrom, panTo) = layer.Glide("pan", 0);
            double at = layer["at", 0], level = layer["level", 1], loose = layer["loose", 0];
            for (var i = 0; i < times; i++)
            {
                // Runs from 0 at the first stroke to 1 at the last. A single stroke would divide
                // by zero.
                var part = times == 1 ? 0 : (double)i / (times - 1);
                var every = everyFrom + (everyTo - everyFrom) * part;
                // Voices draw from the same random sequence as the timing and level below, so one
                // more or one fewer draw changes all later strokes.
                var samples = Play(recipe, layer, layer.Notes[i % layer.Notes.Length], take, random);
                // With "loose" 0.5 and "every" 0.1 a stroke shifts by up to 0.025 s either way and
                // loses up to a quarter of its level. The shift stays out of the running time, so
                // it does not add up.
                strokes.Add((samples,
                    Math.Max(0, at + (i == 0 ? 0 : (random.NextDouble() - 0.5) * loose * every)),
                    level * (1 - loose * 0.5 * random.NextDouble()),
                    panFrom + (panTo - panFrom) * part));
                at += every;
                level *= layer["fade", 1];
            }
        }

        // The latest end counts, which need not be that of the last stroke.
        var end = strokes.Select(stroke => stroke.At + (double)stroke.Samples.Length / Sound.Rate).DefaultIfEmpty(0).Max();
        var sound = new Sound((int)((end + tail) * Sound.Rate));
        foreach (var (samples, at, level, pan) in strokes)
            sound.Mix(samples, (int)(at * Sound.Rate), level, pan);
        return sound;
    }

    private float[] Play(Recipe recipe, Layer layer, Pitch note, Pitch take, Random random)
    {
        if (layer.Other is { } other)
        {
            if (!book.Has(other) || other == recipe.Name)
                throw new RecipeException(recipe.Name + ".txt", 1, $"there is no other recipe '{other}'");
            // The other recipe is seeded by its own name, so it sounds the same wherever it is
            // used. The layer's notes only count strokes here.
            var sound = Mix(book[other], book[other].Takes[0], 0);
            return Resample([.. sound.Left.Zip(sound.Right, (l, r) => (l + r) / 2)], layer["speed", 1]);
        }
        return Players.TryGetValue(layer.Voice, out var voice)
            ? voice.Play(layer, note.Frequency(take), random)
            : throw new RecipeException(recipe.Name + ".txt", 1,
                $"there is no voice '{layer.Voice}'; there are {string.Join(", ", Players.Keys)}, sound");
    }

    /// <summary>
    /// Speed 2 halves the length and raises the pitch by an octave.
    /// </summary>
    private static float[] Resample(float[] samples, double speed)
    {
        if (speed == 1)
            return samples;
        var result = new float[(int)(samples.Length / speed)];
        for (var i = 0; i < result.Length; i++)
        {
            var at = i * speed;
            // The last sample has no right neighbour, so the line through the last two is
            // extended.
            var index = Math.Min((int)at, samples.Length - 2);
            result[i] = (float)(samples[index] + (samples[index + 1] - samples[index]) * (at - index));
        }
        return result;
    }

    /// <summary>Adds the tail beyond the loop's end to its beginning.</summary>
    private static void WrapLoopTail(Sound sound, int length)
    {
        // The remainder lets a tail longer than the loop wrap more than once.
        for (var i = length; i < sound.Length; i++)
        {
            sound.Left[i % length] += sound.Left[i];
            sound.Right[i % length] += sound.Right[i];
        }
        sound.Cut(Math.Min(length, sound.Length));
    }

    /// <summary>
    /// The order matters: rumble must be gone before the loudness is measured, and the clipping and
    /// trimming thresholds apply to the final level. A loop is not trimmed, as a fade would break
    /// its seam.
    /// </summary>
    private static void Master(Sound sound, Recipe recipe)
    {
        var loops = recipe.Loop > 0;
        HighPass(sound.Left, loops);
        HighPass(sound.Right, loops);
        // Being 6 dB too quiet gives a factor of about 2.
        sound.Scale(Math.Pow(10, (recipe.Loudness - Measure.LoudnessOf(sound)) / 20));
        for (var i = 0; i < sound.Length; i++)
        {
            sound.Left[i] = SoftClip(sound.Left[i]);
            sound.Right[i] = SoftClip(sound.Right[i]);
        }
        if (!loops)
            Trim(sound);
    }

    /// <summary>Removes DC offset and rumble below 45 Hz.</summary>
    private static void HighPass(float[] samples, bool loops)
    {
        var keep = Math.Exp(-2 * Math.PI * 45 / Sound.Rate);
        double last = 0, result = 0;
        // A loop is filtered twice, so that the filter has settled in the pass that is kept.
        for (var round = loops ? 0 : 1; round < 2; round++)
        {
            for (var i = 0; i < samples.Length; i++)
            {
                result = keep * (result + samples[i] - last);
                // Must come before the sample is overwritten, as the filter needs the previous
                // input.
                last = samples[i];
                if (round == 1)
                    samples[i] = (float)result;
            }
        }
    }

    /// <summary>Leaves everything below half level alone and bends the rest towards -1 dB.</summary>
    private static float SoftClip(float sample)
    {
        // The curve leaves the knee without a kink and never passes the top: 0.89 becomes 0.5 +
        // 0.39 * tanh(1), about 0.8.
        const float knee = 0.5f, top = 0.89f;
        var size = MathF.Abs(sample);
        return size <= knee ? sample : MathF.Sign(sample) * (knee + (top - knee) * MathF.Tanh((size - knee) / (top - knee)));
    }

    /// <summary>Ends the sound where it can't be heard any more, with a short fade.</summary>
    private static void Trim(Sound sound)
    {
        const float silence = 0.0006f;
        // 882 samples, or 20 ms. The sound is longer than that, as Record adds Room.Tail.
        var fade = Sound.Rate / 50;
        var end = sound.Length;
        while (end > fade && Math.Abs(sound.Left[end - 1]) < silence && Math.Abs(sound.Right[end - 1]) < silence)
            end--;
        sound.Cut(Math.Min(sound.Length, end + fade));
        for (var i = 0; i < fade; i++)
        {
            // Counts back from the end, so the very last sample becomes 0.
            var level = (float)i / fade;
            sound.Left[sound.Length - 1 - i] *= level;
            sound.Right[sound.Length - 1 - i] *= level;
        }
    }
}
