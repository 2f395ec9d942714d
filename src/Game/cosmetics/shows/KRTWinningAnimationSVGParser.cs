using System.Xml.Linq;
using KRT.Extensions;

namespace KRT.Common;

/// <summary>
/// Parses shapes made of cards: SVG drawings in which each "image" is a card, 43 wide and 64 high at its natural size. Its link names the
/// card ("2x/l12s@2x.png" is the queen of spades). The only supported transform is "matrix(a b c d e f)".
/// </summary>
public static class KRTWinningAnimationSVGParser
{
    public const float SVG_CARD_WIDTH = 43, SVG_CARD_HEIGHT = 64;

    private const string CARD_MARKER = "2x/l";

    private static readonly XNamespace s_svg = "http://www.w3.org/2000/svg", s_link = "http://www.w3.org/1999/xlink";

    private readonly record struct SVGImageElement(Matrix4x4 Transform, float Width, float Height, float X, float Y, string Link);

    /// <summary>
    /// Returns a destination for each card of the drawing, in drawing units with Y pointing up. Parsing stops at the first error.
    /// </summary>
    /// <param name="cardRect">The size of a card on the table.</param>
    public static List<KRTWinningAnimationCardDestination> ParseShape(string drawing, KRTDeck deck, Rect cardRect)
    {
        var places = new List<KRTWinningAnimationCardDestination>(KRTDeck.NUM_CARDS_IN_STANDARD_DECK);
        List<KRTCard?> model = deck.GetModelDeck();
        if (model.Contains(null))
        {
            KRTLogger.LogErrorFormat("A full deck of cards was not generated and this should be fixed for winning animation: {0}", drawing);
            return places;
        }
        try
        {
            foreach (SVGImageElement image in ParseImageElements(KRTUtil.LoadDocumentFromXmlString(drawing)))
                places.Add(Place(image, FindCardMatchingRankAndSuit(image.Link, model), cardRect));
        }
        catch (Exception e)
        {
            KRTLogger.LogErrorFormat("Error parsing SVG: {0}", e);
        }
        return places;
    }

    /// <summary>The scale of the first card of the drawing; zero when there is none.</summary>
    public static Vector3 ParseCardSize(string drawing, Rect cardRect)
    {
        try
        {
            foreach (SVGImageElement image in ParseImageElements(KRTUtil.LoadDocumentFromXmlString(drawing)))
            {
                CalculateFinalCardTransform(image, cardRect, out _, out _, out Vector3 scale);
                return scale;
            }
        }
        catch (Exception e)
        {
            KRTLogger.LogErrorFormat("Error parsing SVG: {0}", e);
        }
        return Vector3.Zero;
    }

    private static IEnumerable<SVGImageElement> ParseImageElements(XDocument drawing)
    {
        foreach (XElement image in drawing.Descendants(s_svg + "image"))
        {
            yield return new SVGImageElement(
                ConvertTransformFunctionToMatrix(image.Attribute("transform")?.Value ?? ""),
                Number("width"), Number("height"), Number("x"), Number("y"), image.Attribute(s_link + "href")?.Value ?? "");

            float Number(string name) => image.Attribute(name)?.Value.ToFloat(0) ?? 0;
        }
    }

    private static KRTWinningAnimationCardDestination Place(in SVGImageElement image, KRTCard card, Rect cardRect)
    {
        CalculateFinalCardTransform(image, cardRect, out Vector3 position, out Quaternion rotation, out Vector3 scale);
        return new KRTWinningAnimationCardDestination(card, image.Link) { position = position, rotation = rotation, scale = scale };
    }

    private static void CalculateFinalCardTransform(
        in SVGImageElement image, Rect cardRect, out Vector3 position, out Quaternion rotation, out Vector3 scale)
    {
        // SVG positions a card by its upper left corner; the table positions it by its centre.
        Matrix4x4 all = Matrix4x4.CreateTranslation(SVG_CARD_WIDTH / 2, -SVG_CARD_HEIGHT / 2, 0) *
            Matrix4x4.CreateTranslation(image.X, -image.Y, 0) *
            Matrix4x4.CreateScale(image.Width / SVG_CARD_WIDTH, image.Height / SVG_CARD_HEIGHT, 1) * image.Transform;
        position = all.Translation;
        Vector3 right = new(all.M11, all.M12, all.M13), up = new(all.M21, all.M22, all.M23);
        rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(-up.X, up.Y));
        scale = new Vector3(right.Length() * SVG_CARD_WIDTH / cardRect.Width, up.Length() * SVG_CARD_HEIGHT / cardRect.Height, 1);
    }

    // Only "matrix" is supported: drawing programs combine rotation, scale and the rest into one matrix.
    private static Matrix4x4 ConvertTransformFunctionToMatrix(string transform)
    {
        string[] words = transform.Split('[', ']', '(', ')', ',', ' ');
        if (words[0] != "matrix")
            return Matrix4x4.Identity;
        float[] m = [.. words[1..7].Select(static word => word.ToFloat(0))];
        return new Matrix4x4(m[0], -m[1], 0, 0, -m[2], m[3], 0, 0, 0, 0, 1, 0, m[4], -m[5], 0, 1);
    }

    private static KRTCard FindCardMatchingRankAndSuit(string link, List<KRTCard?> model)
    {
        if (link.Length == 0)
            throw new FormatException("'href' is null or empty");
        int at = link.IndexOf(CARD_MARKER, StringComparison.OrdinalIgnoreCase);
        if (at < 0)
            throw new FormatException($"'{link}' names no card.");
        ReadOnlySpan<char> name = link.AsSpan(at + CARD_MARKER.Length);
        int digits = name.Length > 2 && name[2] == '@' ? 1 : 2;
        return name.Length > digits
            ? KRTWinningAnimationCards.Find(model, name[..digits], name[digits])
            : throw new FormatException($"'{link}' names no card.");
    }
}
