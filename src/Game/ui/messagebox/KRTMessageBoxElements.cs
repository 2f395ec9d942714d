/*
 * Holds the references and settings of one layout, which the setters fill and the controller reads
 * for presentation. Nullable fields are parts that a layout may leave out.
 */
namespace KRT.UI;

/// <summary>The elements of one layout of the message box.</summary>
public partial class KRTMessageBoxElements : Component, KRTIMultiLayoutElement
{
    public Transform presentationTarget = null!;
    public KRTPresentationParams? presentationParams;
    public Label titleText = null!;
    public Image mainImage = null!;
    public Label mainText = null!;

    /// <summary>Beyond this height the text shrinks.</summary>
    public float mainTextMaxHeight;

    /// <summary>
    /// If null, PerformTextLayout does nothing and mainTextMaxHeight has no effect.
    /// </summary>
    public LayoutElement? mainTextMaxHeightLayoutElement;
    public SceneObject? secondaryTextGroup;
    public Label? secondaryTextBold;
    public Label? secondaryTextGrey;
    public Toggle checkBoxToggle = null!;
    public Label checkBoxText = null!;
    public SceneObject textLinkGroup = null!;
    public Label textLinkText = null!;
    /// <summary>
    /// The controller passes this color when its caller gives none for the link.
    /// </summary>
    public Color defaultTextLinkColor = new(0.098f, 0.2f, 0.3607f);
    public Button textLinkButton = null!;
    public Label? inputErrorText;
    public TextField inputField = null!;
    public KRTTextButton button1 = null!;
    public KRTTextButton button2 = null!;

    /// <summary>
    /// Decides whether the controller picks the tablet or the other button style.
    /// </summary>
    public virtual KRTLayout layoutType { get; set; } = new();
}
