/*
 * Checks the copy that PhotoImport.Make writes into a folder: its orientation, size and colours,
 * and when there is none. The tests put pictures of known content into _folder, import them and
 * decode the file at the path that comes back. Photo draws the picture for the orientation cases,
 * and Find tells in which corner a colour ended up.
 */
using SkiaSharp;

namespace Wendrel.Tests;

public sealed class PhotoImportTests : IDisposable
{
    private const int LongestSide = 4096;

    private readonly string _folder = Directory.CreateTempSubdirectory("wendrel-test-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>Where a photo's first row and first column belong, for each EXIF orientation.</summary>
    [Theory]
    [InlineData(1, "left top", "right top")]
    [InlineData(2, "right top", "left top")]
    [InlineData(3, "right bottom", "left bottom")]
    [InlineData(4, "left bottom", "right bottom")]
    [InlineData(5, "left top", "left bottom")]
    [InlineData(6, "right top", "right bottom")]
    [InlineData(7, "right bottom", "right top")]
    [InlineData(8, "left bottom", "left top")]
    public void Photos_come_upright(byte orientation, string red, string green)
    {
        string path = Path.Combine(_folder, "photo.jpg");
        File.WriteAllBytes(path, Photo(orientation));
        using SKBitmap copy = SKBitmap.Decode(PhotoImport.Make(path, Path.Combine(_folder, "temp"), LongestSide));
        // Orientations 5 to 8 swap the sides, so 96 by 64 comes out as 64 by 96.
        Assert.Equal(orientation < 5 ? (96, 64) : (64, 96), (copy.Width, copy.Height));
        // Red marks the start of the first row and lime its end; the two corners together tell all
        // eight orientations apart.
        Assert.Equal((red, green), (Find(copy, SKColors.Red), Find(copy, SKColors.Lime)));
        Assert.True(File.Exists(path));
        using SKBitmap small = SKBitmap.Decode(PhotoImport.Make(path, Path.Combine(_folder, "temp"), longestSide: 24));
        // The longer side is 96 either way, and 24 is a quarter of it.
        Assert.Equal((copy.Width / 4, copy.Height / 4), (small.Width, small.Height));
    }

    [Fact]
    public void Large_pictures_shrink_and_others_are_refused()
    {
        string path = Path.Combine(_folder, "large.png"), temp = Path.Combine(_folder, "temp");
        using (var large = new SKBitmap(6000, 30))
            File.WriteAllBytes(path, large.Encode(SKEncodedImageFormat.Png, 100).ToArray());
        string first = PhotoImport.Make(path, temp, LongestSide)!;
        // Shrinking 6000 to 4096 takes the height from 30 to 20.48, of which 20 whole pixels
        // remain.
        using (SKBitmap copy = SKBitmap.Decode(first))
            Assert.Equal((4096, 20), (copy.Width, copy.Height));
        File.WriteAllText(path, "no picture");
        Assert.Null(PhotoImport.Make(path, temp, LongestSide));
        Assert.Null(PhotoImport.Make(Path.Combine(_folder, "missing.png"), temp, LongestSide));
    }

    [Fact]
    public void A_photo_with_a_colour_profile_keeps_its_colours()
    {
        // The primaries and the white point of Display P3, in which these values are pure red.
        var primaries = new SKColorSpacePrimaries(0.680f, 0.320f, 0.265f, 0.690f, 0.150f, 0.060f, 0.3127f, 0.3290f);
        using SKColorSpace profile = SKColorSpace.CreateRgb(SKColorSpaceTransferFn.Srgb, primaries.ToColorSpaceXyz());
        var info = new SKImageInfo(1, 1, SKColorType.Rgba8888, SKAlphaType.Premul, profile);
        using SKImage photo = SKImage.FromPixelCopy(info, [234, 51, 35, 255]);
        string path = Path.Combine(_folder, "photo.png");
        // PNG loses nothing, so the comparison below can be exact. A copy that dropped the profile
        // without converting would show (234, 51, 35).
        File.WriteAllBytes(path, photo.Encode(SKEncodedImageFormat.Png, 100).ToArray());
        using SKBitmap copy = SKBitmap.Decode(PhotoImport.Make(path, Path.Combine(_folder, "temp"), LongestSide));
        Assert.Equal(SKColors.Red, copy.GetPixel(0, 0));
    }

    [Fact]
    public void Only_earlier_copies_are_deleted_from_the_folder()
    {
        string path = Path.Combine(_folder, "photo.jpg"), temp = Path.Combine(_folder, "temp");
        File.WriteAllBytes(path, Photo(1));
        string own = Path.Combine(Directory.CreateDirectory(temp).FullName, "picture-of-me.jpg");
        File.WriteAllText(own, "somebody's own");
        PhotoImport.Make(path, temp, LongestSide);
        string second = PhotoImport.Make(path, temp, LongestSide)!;
        // The second import deletes the first one's copy but not a file that Make did not write.
        // The expected order relies on the copy's name sorting before picture-of-me.jpg.
        Assert.Equal([second, own], Directory.GetFiles(temp).Order(StringComparer.Ordinal));
    }

    /// <summary>
    /// JPEG can be decoded straight to a reduced size, PNG only in full. PNG as such is not
    /// refused: the one of 6000 by 30 above is taken.
    /// </summary>
    [Theory]
    [InlineData(SKEncodedImageFormat.Jpeg, true)]
    [InlineData(SKEncodedImageFormat.Png, false)]
    public void A_huge_picture_is_taken_only_when_it_can_be_decoded_smaller(SKEncodedImageFormat format, bool taken)
    {
        string path = Path.Combine(_folder, "huge");
        // Gray8 needs one byte a pixel, which makes 65.6 MB instead of 262.4 MB at four.
        using (var huge = new SKBitmap(16_400, 4_000, SKColorType.Gray8, SKAlphaType.Opaque))
        {
            huge.Erase(SKColors.Gray);
            File.WriteAllBytes(path, huge.Encode(format, 50).ToArray());
        }
        Assert.Equal(taken, PhotoImport.Make(path, Path.Combine(_folder, "temp"), LongestSide) is not null);
    }

    /// <summary>
    /// Gives a blue JPEG with a red block at the top left and a lime one at the top right. The EXIF
    /// note is put in by hand, and only the orientation in it varies.
    /// </summary>
    private static byte[] Photo(byte orientation)
    {
        using var bitmap = new SKBitmap(96, 64);
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear(SKColors.Blue);
            canvas.DrawRect(0, 0, 32, 32, new SKPaint { Color = SKColors.Red });
            canvas.DrawRect(64, 0, 32, 32, new SKPaint { Color = SKColors.Lime });
        }
        byte[] plain = bitmap.Encode(SKEncodedImageFormat.Jpeg, 95).ToArray();
        byte[] note =
        [
            0xFF, 0xE1, 0, 34, .. "Exif\0\0MM"u8, 0, 42, 0, 0, 0, 8, 0, 1, 0x01, 0x12, 0, 3, 0, 0, 0, 1, 0, orientation, 0, 0, 0, 0, 0, 0,
        ];
        // The note has to follow the two bytes that start a JPEG.
        return [.. plain[..2], .. note, .. plain[2..]];
    }

    private static string Find(SKBitmap picture, SKColor color)
    {
        foreach (string row in new[] { "top", "bottom" })
        {
            foreach (string column in new[] { "left", "right" })
            {
                // The blocks are 32 pixels wide, so a point 10 pixels from the edges lies well
                // inside one.
                SKColor found = picture.GetPixel(column == "left" ? 10 : picture.Width - 10, row == "top" ? 10 : picture.Height - 10);
                // JPEG shifts colours a little, so the three differences may add up to 59. The
                // blue ground is 510 away from either colour, so it cannot match.
                if (Math.Abs(found.Red - color.Red) + Math.Abs(found.Green - color.Green) + Math.Abs(found.Blue - color.Blue) < 60)
                    return $"{column} {row}";
            }
        }
        return "nowhere";
    }
}
