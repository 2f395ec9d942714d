namespace KRT.UI;

/// <summary>A UI element that pairs an image with a label.</summary>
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
