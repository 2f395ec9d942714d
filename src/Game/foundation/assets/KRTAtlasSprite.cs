namespace KRT.Common;

/// <summary>One picture of an atlas.</summary>
/// <param name="spriteRect">Its place in the texture, as fractions from the lower left corner.</param>
public sealed record KRTAtlasSprite(KRTAtlas atlas, string spriteName, Rect spriteRect);
