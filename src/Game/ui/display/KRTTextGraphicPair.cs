namespace KRT.UI;

/// <summary>An element with a picture and words.</summary>
public class KRTTextGraphicPair : Component
{
    public Image image = null!;
    public Label label = null!;

    public void SetImageAndText(KRTTextGraphicDefinition argDefinition) => SetImageAndText(argDefinition.sprite, argDefinition.text);

    public void SetImageAndText(Sprite? argSprite, string argText)
    {
        image.Sprite = argSprite;
        label.Text = argText;
    }
}
