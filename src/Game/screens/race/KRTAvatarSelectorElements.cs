/*
 * Gives the avatar selector its controls for one layout; the references must be assigned before
 * they are used.
 */
namespace KRT.UI;

/// <summary>One layout of the avatars.</summary>
public class KRTAvatarSelectorElements : KRTMultiLayoutElementBase
{
    public Template cellTemplate = null!;
    public KRTCarouselScroller multiplayerAvatarScroller = null!;
    public Label footerText = null!;
    public KRTTextButton backButton = null!;
    public KRTTextButton doneButton = null!;
}
