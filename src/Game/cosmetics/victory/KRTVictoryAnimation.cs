namespace KRT.Common;

/// <summary>The banner after a win. What a banner lacks is left out.</summary>
public class KRTVictoryAnimation : Component
{
    /// <summary>Golden for a win, blue for a new best.</summary>
    public enum VictoryColor { Golden, Blue }

    public Clip? _victoryAnimationClip;
    public ClipPlayer _victoryAnimation = null!;
    public ClipPlayer? _iconAnimation;
    public TextLook? goldenMaterial;
    public TextLook? goldenBackMaterial;
    public TextLook? blueMaterial;
    public TextLook? blueBackMaterial;
    public Label? headerLabel;
    public Label? headerShadowLabel;
    public Label? headerBackLabel;
    public Label? subheaderLabel;
    public Label? subheaderShadowLabel;
    public Label? subheaderBackLabel;
    public RectTransform? canvasSquare;
    public SceneObject? particleParent;
    public SceneObject? shineCircle;
    public SceneObject? vignette;
    public RectTransform[] quadStars = [];

    /// <summary>The emblem of each colour: sun over hills, and moon over night hills.</summary>
    public SceneObject[] emblems = [];
}
