namespace KRT.Common;

/// <summary>One sprite of an atlas.</summary>
/// <param name="spriteRect">Its UV rectangle in the texture, with the origin at the lower left.</param>
public sealed record KRTAtlasSprite(KRTAtlas atlas, string spriteName, Rect spriteRect);
