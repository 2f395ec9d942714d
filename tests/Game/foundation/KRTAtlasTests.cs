/*
 * Checks that KRTAtlas packs pictures into one texture and can be stored and read back under a
 * validation text. SaveToFile leaves a picture at Path and a .dat file beside it, and LoadFromFile
 * returns true only if both are readable and the text matches. When it returns false, the caller
 * has to build the atlas again with RegenerateAtlas, as Make does here.
 */
using KRT.Common;

namespace Wendrel.Tests;

public sealed class KRTAtlasTests : IDisposable
{
    private const string Path = "CardAtlas.png";

    private readonly EngineTest _game = EngineTest.Start(static () => { });

    public void Dispose() => _game.Dispose();

    [Fact]
    public void An_atlas_comes_back_as_it_was_kept()
    {
        using KRTAtlas made = Make("v1");
        made.SaveToFile(Path);
        using var read = new KRTAtlas();
        Assert.True(read.LoadFromFile(Path, "v1"));
        // Sequences are compared in order, so loading has to restore the sprites in the order in
        // which they were kept.
        Assert.Equal(made.Sprites.Values.Select(static s => (s.spriteName, s.spriteRect)),
            read.Sprites.Values.Select(static s => (s.spriteName, s.spriteRect)));
        Assert.Equal((made.atlasTexture!.Width, made.atlasTexture.Height), (read.atlasTexture!.Width, read.atlasTexture.Height));
    }

    [Fact]
    public void Another_validation_text_leaves_the_sprites_and_remembers_the_text()
    {
        Make("v1").SaveToFile(Path);
        using KRTAtlas atlas = Make("v2");
        Assert.False(atlas.LoadFromFile(Path, "v2"));
        Assert.True(atlas.ContainsSprite("high"));
        // The refused load has still taken over the text of the file, so an atlas made as v2 now
        // validates as v1 while holding its own sprites.
        Assert.True(atlas.Validate("v1"));
    }

    [Theory]
    [InlineData("CardAtlas.png")]
    [InlineData("CardAtlas.dat")]
    public void A_damaged_file_means_making_it_anew(string file)
    {
        Make("v1").SaveToFile(Path);
        _game.Files.Damage(file);
        using var atlas = new KRTAtlas();
        Assert.False(atlas.LoadFromFile(Path, "v1"));
    }

    [Fact]
    public void A_save_that_fails_half_way_leaves_no_index_beside_another_picture()
    {
        Make("v1").SaveToFile(Path);
        // Only the .dat write fails, so the picture of v2 may be on the disk already. An index
        // left from v1 would cut that picture at the wrong places, hence both texts must be
        // refused.
        _game.Files.FailWritesTo = static path => path.EndsWith(".dat", StringComparison.Ordinal);
        Assert.Throws<IOException>(() => Make("v2").SaveToFile(Path));
        using var atlas = new KRTAtlas();
        Assert.False(atlas.LoadFromFile(Path, "v1"));
        Assert.False(atlas.LoadFromFile(Path, "v2"));
    }

    [Fact]
    public void Pictures_do_not_touch()
    {
        using KRTAtlas atlas = Make("v");
        Rect[] places = [.. atlas.Sprites.Values.Select(static sprite => sprite.spriteRect)];
        for (int i = 0; i < places.Length; i++)
        {
            // Sprite rectangles are fractions of the texture, so 1 is its far edge whatever its
            // size in pixels.
            Assert.True(new Rect(0, 0, 1, 1).Overlaps(places[i]) && places[i].Right <= 1 && places[i].Top <= 1);
            // Stopping before i compares each pair once and no picture with itself: four pictures
            // give six comparisons.
            for (int j = 0; j < i; j++)
                Assert.False(places[i].Overlaps(places[j]));
        }
    }

    [Fact]
    public void What_exceeds_the_largest_texture_is_shrunk()
    {
        int largest = Engine.Host.Renderer.MaxTextureSize;
        using var wide = new Bitmap(largest + 100, 2);
        using var atlas = new KRTAtlas();
        atlas.RegenerateAtlas([("wide", wide)], "v");
        // Shrinking may not go below half the limit, and the sprite still has to reach the right
        // edge of the texture.
        Assert.InRange(atlas.atlasTexture!.Width, largest / 2, largest);
        Assert.InRange(atlas["wide"]!.spriteRect.Right, 0.99, 1);
    }

    private static KRTAtlas Make(string validation)
    {
        var atlas = new KRTAtlas();
        atlas.RegenerateAtlas([("high", new Bitmap(10, 40)), ("wide", new Bitmap(50, 8)),
            ("small", new Bitmap(3, 3)), ("card", Noise(200, 300))], validation);
        return atlas;
    }

    private static Bitmap Noise(int width, int height)
    {
        var picture = new Bitmap(width, height);
        // The channels repeat after 11, 17 and 23 pixels, so the picture is uneven yet the same in
        // each run.
        for (int i = 0; i < width * height; i++)
            picture[i % width, i / width] = new Color(i * 7 % 11 / 11f, i * 13 % 17 / 17f, i * 5 % 23 / 23f);
        return picture;
    }
}
