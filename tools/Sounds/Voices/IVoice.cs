namespace Wendrel.Tools.Sounds.Voices;

/// <summary>Something that can be struck, rubbed or blown.</summary>
internal interface IVoice
{
    /// <summary>Plays one stroke as a single channel, at about full level.</summary>
    float[] Play(Layer layer, double frequency, Random random);
}
