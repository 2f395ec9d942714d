/*
 * Checks the two readers that turn SVG drawings and plain-text 3D models into card destinations,
 * each a card with position, rotation and scale. Most tests pass short handwritten input together
 * with the deck of a HeadlessTable, which spares them a running game. The last test reads the
 * content of the listed shows and checks it for completeness.
 */
using KRT.Common;

namespace Wendrel.Tests;

public class ShowDrawingTests
{
    /// <summary>
    /// Image sizes are measured against this rectangle: a width of 43 gives the scale 43 / 86 =
    /// 0.5.
    /// </summary>
    private static readonly Rect s_card = new(0, 0, 86, 128);

    /// <summary>
    /// The expected position is the centre of the image with y pointing up, so 43 by 64 at the
    /// origin gives (21.5, -32). The first matrix adds (10, 20) and gives (31.5, -52), while the
    /// translate row stays where it was. The last matrix maps (21.5, 32) to (-32, 21.5), hence y =
    /// -21.5, and its quarter turn reads as 270 degrees once y is flipped.
    /// </summary>
    [Theory]
    [InlineData("l1s@", "x='0' y='0' width='43' height='64'", KRTCard.Rank.Ace, KRTCard.Suit.Spades, 21.5f, -32, 0, 0.5f)]
    [InlineData("L10d@", "width='43' height='64' transform='matrix(1,0,0,1,10,20)'", KRTCard.Rank.Ten,
        KRTCard.Suit.Diamonds, 31.5f, -52, 0, 0.5f)]
    [InlineData("l12c", "width='43' height='64' transform='translate(10 20)'", KRTCard.Rank.Queen, KRTCard.Suit.Clubs, 21.5f, -32, 0, 0.5f)]
    [InlineData("l7h@", "x='10' width='86' height='128'", KRTCard.Rank.Seven, KRTCard.Suit.Hearts, 63, -64, 0, 1)]
    [InlineData("l7h@", "width='43' height='64' transform='matrix(0 1 -1 0 0 0)'", KRTCard.Rank.Seven,
        KRTCard.Suit.Hearts, -32, -21.5f, 270, 0.5f)]
    public void A_drawing_says_where_each_card_goes(
        string name, string image, KRTCard.Rank rank, KRTCard.Suit suit, float x, float y, float degrees, float scale)
    {
        using var table = new HeadlessTable();
        KRTWinningAnimationCardDestination place = Assert.Single(Parse(table, $"<image xlink:href='2x/{name}' {image}/>"));
        Assert.Equal((rank, suit), (place.card.rank, place.card.suit));
        Assert.True(Vector3.Distance(new Vector3(x, y, 0), place.position) < 0.01f, place.position.ToString());
        Assert.Equal(degrees, Transform.ToAngles(place.rotation).Z, 0.01f);
        Assert.Equal(scale, place.scale.X, 0.001f);
    }

    [Fact]
    public void A_drawing_is_read_up_to_its_first_fault()
    {
        using var table = new HeadlessTable();
        const string good = "<image xlink:href='2x/l2h@' width='43' height='64'/>";
        // Each fault stands between two good images, and Single shows that the one after it is no
        // longer read. The faults are a missing reference, an upper-case suit, the rank 14 and a
        // matrix of two numbers. The first good image also shows that images inside a group are
        // found.
        foreach (string bad in (string[])["<image/>", "<image xlink:href='2x/l7H@'/>",
            "<image xlink:href='2x/l14s'/>", "<image xlink:href='2x/l2s@' transform='matrix(1 2)'/>"])
            Assert.Single(Parse(table, $"<g>{good}</g>{bad}{good}"));
        Assert.Empty(Parse(table, "<path/>"));
        // A drawing without images gives a zero size rather than an exception.
        Assert.Equal(Vector3.Zero, KRTWinningAnimationSVGParser.ParseCardSize("<svg xmlns='http://www.w3.org/2000/svg'/>", s_card));
    }

    [Fact]
    public void A_model_has_a_card_in_each_line()
    {
        using var table = new HeadlessTable();
        KRTDeck deck = table.Logic.deck!;
        // A line holds a card name, then position, rotation in radians and scale. The second and
        // third axes change places, so 1 2 3 becomes (1, 3, 2), and a quarter turn about the third
        // axis comes out as 270 degrees about Y. Runs of spaces are accepted. Of the four card
        // lines, one has an x where a number is due, and three places result.
        List<KRTWinningAnimationCardDestination> places =
            KRTWinningAnimationModel3DParser.ParseModel(
                "1s 0 0 0 0 0 0 1 1 1\n  10h 1   2 3 0 0 1.5707963 1 2 3\r\n2c 0 0 x 0 0 0 1 1 1\n\n3c 0 0 0 0 0 0 1 1 1", deck);
        Assert.Equal(3, places.Count);
        Assert.Equal((KRTCard.Rank.Ten, KRTCard.Suit.Hearts), (places[1].card.rank, places[1].card.suit));
        Assert.Equal((new Vector3(1, 3, 2), new Vector3(1, 3, 2)), (places[1].position, places[1].scale));
        Assert.Equal(270, Transform.ToAngles(places[1].rotation).Y, 0.01f);
    }

    [Fact]
    public void Every_picture_and_sculpture_uses_the_whole_deck()
    {
        using var table = new HeadlessTable();
        KRTDeck deck = table.Logic.deck!;
        foreach (KRTWinningAnimationObject show in table.Logic.winningAnimationsList!.winningAnimationObjects)
        {
            Assert.True(Content.Load<Sprite>(show.winningAnimationIconPath) is not null, $"{show.name} has no icon");
            List<KRTWinningAnimationCardDestination>? places = show.animType switch
            {
                KRTWinningAnimationObject.AnimType.SVG =>
                    KRTWinningAnimationSVGParser.ParseShape(Content.Load<string>(show.textAsset)!, deck, s_card),
                KRTWinningAnimationObject.AnimType.MODEL_3D =>
                    KRTWinningAnimationModel3DParser.ParseModel(Content.Load<string>(show.textAsset)!, deck),
                _ => null,
            };
            // Distinct cards are counted, so a drawing that repeats one card and lacks another
            // fails even if its number of images is right. Shows of other types have no places to
            // count and only need their icon.
            Assert.True(places is null || places.Select(static place => place.card).Distinct().Count() == deck.myCards.Count,
                $"{show.name} lacks cards");
        }
    }

    /// <summary>
    /// The root element declares the xlink prefix, because XML with an undeclared prefix cannot be
    /// parsed.
    /// </summary>
    private static List<KRTWinningAnimationCardDestination> Parse(HeadlessTable table, string images) =>
        KRTWinningAnimationSVGParser.ParseShape(
            $"<svg xmlns='http://www.w3.org/2000/svg' xmlns:xlink='http://www.w3.org/1999/xlink'>{images}</svg>",
            table.Logic.deck!, s_card);
}
