namespace KRT.Common;

/// <summary>The victory banner shown after a win. Optional parts that its template does not bind are skipped.</summary>
public class KRTVictoryAnimation : Component
{
    /// <summary>Golden for a win, blue for a new record.</summary>
    public enum VictoryColor { Golden, Blue }

    public Clip? _victoryAnimationClip;
    public ClipPlayer _victoryAnimation = null!;
    public ClipPlayer? _iconAnimation;
    public TextLook? goldenMaterial;
    public TextLook? goldenBackMaterial;
    public TextLook? blueMaterial;
    public TextLook? blueBackMaterial;
    public Label? headerLabel;

    [Unbound("The back label gives the letters their depth.")]
    public Label? headerShadowLabel;

    public Label? headerBackLabel;
    public Label? subheaderLabel;

    [Unbound("The back label gives the letters their depth.")]
    public Label? subheaderShadowLabel;

    public Label? subheaderBackLabel;
    public RectTransform? canvasSquare;
    public SceneObject? particleParent;
    public SceneObject? shineCircle;
    public SceneObject? vignette;
    public RectTransform[] quadStars = [];
    public Color goldenStarColor = Color.White;
    public Color blueStarColor = Color.White;

    /// <summary>The emblem of each colour: sun over hills, and moon over night hills.</summary>
    public SceneObject[] emblems = [];

    /// <summary>Sets the text. The font size shrinks from the largest to the smallest until the text fits.</summary>
    public void SetHeaderText(string text, bool isBlue, float largest, float smallest) =>
        SetTexts(headerLabel, headerShadowLabel, headerBackLabel, text, isBlue, largest, smallest);

    public void SetSubheaderText(string text, bool isBlue, float largest, float smallest) =>
        SetTexts(subheaderLabel, subheaderShadowLabel, subheaderBackLabel, text, isBlue, largest, smallest);

    public virtual void ShowForFullAnimations() => SetEffectsActive(true);

    /// <summary>Shows the banner without effects, frozen at the middle of its clip.</summary>
    public virtual void ShowForReducedAnimations()
    {
        if (_victoryAnimationClip is { } clip)
            _victoryAnimation.Sample(clip, 0.5f);
        SetEffectsActive(false);
    }

    private void SetTexts(Label? front, Label? shadow, Label? back, string text, bool isBlue, float largest, float smallest)
    {
        SetText(front, isBlue ? blueMaterial : goldenMaterial);
        SetText(shadow, shadow?.Look);
        SetText(back, isBlue ? blueBackMaterial : goldenBackMaterial);
        for (int i = 0; i < emblems.Length; i++)
            emblems[i].Active = i == (int)(isBlue ? VictoryColor.Blue : VictoryColor.Golden);
        foreach (RectTransform star in quadStars)
        {
            // The last child is the star itself, drawn over its shadow.
            if (star.Object.Children is [.., var face] && face.Get<Image>() is { } image)
                image.Color = isBlue ? blueStarColor : goldenStarColor;
        }

        void SetText(Label? label, TextLook? look)
        {
            if (label is not null)
                (label.Size, label.MinSize, label.Text, label.Look) = (largest, smallest, text, look);
        }
    }

    private void SetEffectsActive(bool active)
    {
        foreach (SceneObject? effect in (ReadOnlySpan<SceneObject?>)[shineCircle, particleParent, vignette])
        {
            if (effect is not null)
                effect.Active = active;
        }
        foreach (RectTransform star in quadStars)
            star.Object.Active = active;
    }
}
