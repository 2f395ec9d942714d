namespace KRT.Common;

public class KRTShadowLayoutDefinition : KRTLayoutDefinition
{
    /// <summary>How far the shadow lies from its card, in card heights.</summary>
    public Vector2 posOffset { get; set; }

    /// <summary>The part that the card hides anyway and that is not drawn: fractions of the shadow, from its upper left corner.</summary>
    public Rect emptyMiddlePercent { get; set; }
}
