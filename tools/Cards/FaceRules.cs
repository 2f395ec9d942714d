using System.Globalization;

namespace Wendrel.Tools.Cards;

/// <summary>
/// The face rules: each returns the SVG content of a card of 188 by 280. Rank and suit must be recognizable from the top 56 alone, since no
/// more of a card in a stack is visible.
/// </summary>
internal static class FaceRules
{
    /// <summary>The standard face: an index in two corners, and between them pips, one large sign or two half figures.</summary>
    public static string Standard(FaceComposer composer, string rank, string suit)
    {
        string index = composer.Rank(rank, 30, 11, 0.36) + FaceComposer.Sign(suit, rank == "10" ? 71 : 67, 29, 0.29);
        string middle = rank switch
        {
            "A" => """<use href="#ace"/>""",
            "J" => Court("jack"),
            "Q" => Court("queen"),
            "K" => Court("king"),
            _ => string.Concat(Pips(int.Parse(rank, CultureInfo.InvariantCulture))
                .Select(pip => FaceComposer.Sign(suit, pip.X, pip.Y, pip.Y > 140 ? -0.35 : 0.35))),
        };
        return $"""{middle}<g id="index">{index}</g><use href="#index" transform="rotate(180 94 140)"/>""";
    }

    /// <summary>
    /// The large face: the rank at twice the size and only once, so that it can be read from afar. The sign beside it shows in a tableau
    /// stack, the one under it in the fanned waste; a large sign fills the rest.
    /// </summary>
    public static string Large(FaceComposer composer, string rank, string suit) =>
        composer.Rank(rank, 50, 10, 0.7) + FaceComposer.Sign(suit, 149, 39, 0.52) + FaceComposer.Sign(suit, 36, 116, 0.42) +
        FaceComposer.Sign(suit, 94, 203, 1.2);

    /// <summary>
    /// The standard face with a frame around the aces' sign and a backdrop behind the courts; both arguments are ids of parts.
    /// </summary>
    public static Func<FaceComposer, string, string, string> Adorned(string? aceFrame, string? courtGround) =>
        (composer, rank, suit) => rank switch
        {
            "A" when aceFrame is not null =>
                $"""<use href="#{aceFrame}"/>{Standard(composer, rank, suit).Replace("#ace", "#small-ace", StringComparison.Ordinal)}""",
            "J" or "Q" or "K" when courtGround is not null => $"""<use href="#{courtGround}"/>{Standard(composer, rank, suit)}""",
            _ => Standard(composer, rank, suit),
        };

    /// <summary>A poster: one giant sign that runs off the card, or one figure that fills it.</summary>
    public static string Poster(FaceComposer composer, string rank, string suit)
    {
        string picture = rank switch
        {
            "J" => Figure("jack"),
            "Q" => Figure("queen"),
            "K" => Figure("king"),
            _ => $"""<circle class="sun" cx="128" cy="206" r="98"/>{FaceComposer.Sign(suit, 128, 206, 1.55)}""",
        };
        return $"""<g clip-path="url(#card)">{picture}</g>""" +
            composer.Rank(rank, 31, 11, 0.44) + FaceComposer.Sign(suit, rank == "10" ? 77 : 71, 33, 0.34);
    }

    private static string Figure(string name) =>
        """<circle class="sun" cx="138" cy="118" r="98"/>""" +
        $"""<g transform="translate(138 8) scale(1.355)"><use href="#sleeve"/><use href="#{name}"/></g>""";

    private static string Court(string figure) => $"""
        <g id="half" clip-path="url(#upper-half)"><use href="#{figure}" x="123"/></g>
        <use href="#half" transform="rotate(180 94 140)"/>
        <g clip-path="url(#panel)"><use href="#sash"/></g>
        """;

    private static IEnumerable<(double X, double Y)> Pips(int count)
    {
        const double left = 49, center = 94, right = 139, top = 75, bottom = 205;
        int rows = count switch { < 4 => 0, < 6 => 2, < 9 => 3, _ => 4 };
        for (int row = 0; row < rows; row++)
        {
            double y = top + row * (bottom - top) / (rows - 1);
            yield return (left, y);
            yield return (right, y);
        }
        double[] middle = count switch
        {
            2 => [top, bottom],
            3 => [top, 140, bottom],
            5 or 9 => [140],
            7 => [107.5],
            8 => [107.5, 172.5],
            10 => [96.5, 183.5],
            _ => [],
        };
        foreach (double y in middle)
            yield return (center, y);
    }
}
