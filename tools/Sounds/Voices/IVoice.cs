namespace Wendrel.Tools.Sounds.Voices;

/// <summary>A voice: an instrument that a recipe's layers can play.</summary>
internal interface IVoice
{
    /// <summary>Plays one stroke as a single channel, at about full level.</summary>
    float[] Play(Layer layer, double frequency, Random random);
}
