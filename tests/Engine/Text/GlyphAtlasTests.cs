namespace Wendrel.Tests;

public class GlyphAtlasTests
{
    [Theory]
    [InlineData(0, 2048)]
    [InlineData(10, 1024)]
    public void The_texture_only_grows_when_it_fills_quickly(double seconds, int size)
    {
        using var program = EngineTest.Start(static () => { });
        GlyphAtlas atlas = GlyphAtlas.Shared;
        Typeface typeface = Typefaces.All.Own(400);
        Texture first = atlas.Texture;
        program.Run(seconds);
        for (ushort glyph = 1; glyph < 500 && atlas.Texture == first; glyph++)
            atlas.Get(new GlyphKey(typeface.Number, glyph, Size: 300 * 64), typeface);
        Assert.NotSame(first, atlas.Texture);
        Assert.Equal(size, atlas.Texture.Width);
    }
}
