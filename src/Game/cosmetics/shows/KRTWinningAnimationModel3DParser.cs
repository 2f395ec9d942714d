using KRT.Extensions;

namespace KRT.Common;

/// <summary>
/// Parses 3D models made of cards. Each line has a card name ("12s" is the queen of spades), then position, rotation in radians and scale,
/// each as x, y and z. Z points up, as in modelling tools. A card of scale 1 is 64 high.
/// </summary>
public static class KRTWinningAnimationModel3DParser
{
    public const float MODEL_3D_CARD_HEIGHT = 64;

    private enum BlenderModelElements
    {
        RankSuit, TranslationX, TranslationY, TranslationZ, RotationX, RotationY, RotationZ, ScaleX, ScaleY, ScaleZ, Total,
    }

    /// <summary>Returns a destination for each card, with Y pointing up. Parsing stops at the first invalid line.</summary>
    public static List<KRTWinningAnimationCardDestination> ParseModel(string text, KRTDeck deck)
    {
        var places = new List<KRTWinningAnimationCardDestination>(KRTDeck.NUM_CARDS_IN_STANDARD_DECK);
        List<KRTCard?> model = deck.GetModelDeck();
        if (model.Contains(null))
        {
            KRTLogger.LogErrorFormat("A full deck of cards was not generated for winning animation: {0}", text);
            return places;
        }
        try
        {
            using var lines = new StringReader(text);
            while (lines.ReadLine() is { } line)
                places.Add(ParseLine(line, model));
        }
        catch (FormatException e)
        {
            KRTLogger.LogErrorFormat("Error parsing Model3D: {0}", e);
        }
        return places;
    }

    public static Quaternion BlenderEulerToEngineRotation(float x, float y, float z) =>
        Quaternion.CreateFromAxisAngle(Vector3.UnitY, -z) * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -y) *
        Quaternion.CreateFromAxisAngle(Vector3.UnitX, -x);

    /// <summary>From radians to degrees.</summary>
    public static Vector3 BlenderEulerAnglesToEngine(float x, float y, float z) =>
        BlenderVectorToEngineVector(x, y, z) * -float.RadiansToDegrees(1);

    public static Vector3 BlenderVectorToEngineVector(float x, float y, float z) => new(x, z, y);

    private static KRTWinningAnimationCardDestination ParseLine(string line, List<KRTCard?> model)
    {
        string[] words = line.Trim(' ').Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length < (int)BlenderModelElements.Total)
            throw new FormatException($"'{line}' does not place a card.");
        string name = words[(int)BlenderModelElements.RankSuit];
        int digits = name.Length == 2 ? 1 : 2;
        if (name.Length <= digits)
            throw new FormatException($"'{name}' is no card.");
        return new KRTWinningAnimationCardDestination(KRTWinningAnimationCards.Find(model, name.AsSpan(0, digits), name[digits]), name)
        {
            position = BlenderVectorToEngineVector(
                Number(BlenderModelElements.TranslationX), Number(BlenderModelElements.TranslationY),
                Number(BlenderModelElements.TranslationZ)),
            rotation = BlenderEulerToEngineRotation(
                Number(BlenderModelElements.RotationX), Number(BlenderModelElements.RotationY), Number(BlenderModelElements.RotationZ)),
            scale = BlenderVectorToEngineVector(
                Number(BlenderModelElements.ScaleX), Number(BlenderModelElements.ScaleY), Number(BlenderModelElements.ScaleZ)),
        };

        float Number(BlenderModelElements element) => words[(int)element].ToFloat(0);
    }
}
