namespace KRT.UI;

/// <summary>
/// A button of the Simple play menu, whose sprite depends on its position in the list. Both ends use one sprite, flipped for the bottom.
/// </summary>
public class KRTSimplePlayMenuButton : Component
{
    /// <summary>TopNativeAd is the first button when an ad or a cross-promotion button is above it.</summary>
    public enum SimpleButtonType { Top, TopNativeAd, Middle, Bottom, Single }

    public Sprite? simpleHalfCurveSprite;
    public Sprite? simpleFullCurveSprite;
    public Sprite? simpleSquareSprite;
    public RectTransform buttonTransform = null!;
    public Image buttonImage = null!;
    public SceneObject? buttonSeperator;

    public SimpleButtonType simpleButtonType { get; private set; }

    public void SetupSimpleButton(SimpleButtonType argType)
    {
        simpleButtonType = argType;
        buttonImage.Sprite = argType switch
        {
            SimpleButtonType.Top or SimpleButtonType.Bottom => simpleHalfCurveSprite,
            SimpleButtonType.Single => simpleFullCurveSprite,
            _ => simpleSquareSprite,
        };
        bool flipped = argType == SimpleButtonType.Bottom;
        bool changes = buttonTransform.LocalScale.Y < 0 != flipped;
        Flip(buttonTransform, flipped);
        // Flip the children too, so that they stay upright.
        foreach (SceneObject child in changes ? buttonTransform.Object.Children : [])
            Flip(child.Transform, flipped);
        if (buttonSeperator is not null)
            buttonSeperator.Active = argType is SimpleButtonType.Top or SimpleButtonType.TopNativeAd or SimpleButtonType.Middle;
    }

    private static void Flip(Transform transform, bool flipped)
    {
        Vector3 scale = transform.LocalScale;
        transform.LocalScale = scale with { Y = flipped ? -MathF.Abs(scale.Y) : MathF.Abs(scale.Y) };
    }
}
