namespace KRT.Common;

public class KRTShadowLayoutDefinition : KRTLayoutDefinition
{
    /// <summary>The shadow's offset from its card, in card heights.</summary>
    public Vector2 posOffset { get; set; }

    /// <summary>The part that the card hides and that is not drawn, in fractions of the shadow from its upper left corner.</summary>
    public Rect emptyMiddlePercent { get; set; }
}
