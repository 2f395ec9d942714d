/*
 * Checks the rectangle packer through Pack, which fixes all settings but the size limit and the
 * rectangles. Small cases pin exact places and sizes, and random ones test that rectangles stay
 * inside and apart.
 */
using KRT.UI;

namespace Wendrel.Tests;

public class PackerTests
{
    [Fact]
    public void Rectangles_lie_apart_where_there_is_room()
    {
        KRTTexturePackerResults five = Pack(1 << 14, [.. Enumerable.Repeat(new Vector2(10), 5)]);
        Assert.Equal((32, 32), (five.width, five.height));
        // A padding of 1 puts the neighbours of a 10 wide square at 11. The fifth starts at 22 and
        // ends exactly at 32, the edge.
        Assert.Equal([(0, 0), (0, 11), (11, 0), (11, 11), (0, 22)], five.packedRects.Select(static r => ((int)r.x, (int)r.y)));
        Assert.All(five.packedRects, static r => Assert.Equal((10, 10), (r.width, r.height)));
        // The padding is left out where it does not fit.
        KRTTexturePackerResults exact = Pack(1 << 14, new Vector2(4));
        Assert.Equal((4, 4), (exact.width, exact.height));
    }

    [Fact]
    public void Parts_of_pixels_are_cut_off()
    {
        KRTTexturePackerResults two = Pack(1 << 14, new Vector2(100.7f, 20.2f), new Vector2(50, 20));
        // The widths 100 and 50 would need 151 side by side, so in 128 they are stacked. That
        // takes 20 + 1 + 20 = 41, and the height becomes 64.
        Assert.Equal((128, 64), (two.width, two.height));
        Assert.Equal(100, two[0].width);
    }

    [Fact]
    public void What_does_not_fit_has_no_size()
    {
        // One unit beyond the limit of 64 gives a size of 0, while exactly 64 still fits.
        Assert.Equal(0, Pack(64, new Vector2(65, 1)).width);
        Assert.Equal(0, Pack(64, new Vector2(1, 65)).height);
        Assert.Equal(64, Pack(64, new Vector2(64)).width);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Nothing_ever_overlaps(int seed)
    {
        var random = new Random(seed);
        Vector2[] sizes = [.. Enumerable.Range(0, 120).Select(_ => new Vector2(random.Next(1, 90), random.Next(1, 60)))];
        KRTTexturePackerResults all = Pack(1 << 14, sizes);
        // Results keep the order of the input, so a caller can match them by index.
        Assert.Equal(sizes, all.packedRects.Select(static r => new Vector2(r.width, r.height)));
        for (int i = 0; i < all.packedRects.Length; i++)
        {
            KRTRect a = all[i];
            Assert.True(a.x >= 0 && a.y >= 0 && a.x + a.width <= all.width && a.y + a.height <= all.height);
            for (int j = 0; j < i; j++)
            {
                KRTRect b = all[j];
                // Two rectangles are apart if one ends before the other begins on either axis.
                // Touching edges are allowed.
                Assert.True(a.x + a.width <= b.x || b.x + b.width <= a.x || a.y + a.height <= b.y || b.y + b.height <= a.y);
            }
        }
    }

    private static KRTTexturePackerResults Pack(int largest, params Vector2[] sizes) =>
        KRTTexturePacker.PackRectangles(sizes, 4, 4, 1, largest, argNormalize: false);
}
