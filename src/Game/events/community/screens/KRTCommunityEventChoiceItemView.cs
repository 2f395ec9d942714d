/*
 * Shows a variant's name and reward pictures, and uses the check mark's visibility as its record
 * of being selected.
 */
using KRT.TimedEvents.CommunityEvents;

namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>One variant in the choice popup.</summary>
public class KRTCommunityEventChoiceItemView : Component
{
    public KRTCommunityEventTextureLoader resources = null!;
    public SceneObject checkMark = null!;
    public Button button = null!;
    public Label text = null!;

    public KRTCommunityEventVariant? variant { get; private set; }

    public bool IsSelected => checkMark.Active;

    public void Init(KRTCommunityEventVariant variant, Action onClicked)
    {
        this.variant = variant;
        text.Text = variant.displayName;
        button.Clicked.Set(onClicked);
        // Overrides the state the check mark has in the template, which IsSelected would otherwise
        // report as a choice.
        SetSelected(false);
        // Passing false leaves out tiers without a preview, so the loader receives no null
        // entries.
        resources.Load(variant.GetPreviewDefinitionsForRewards(false));
    }

    public void SetSelected(bool selected) => checkMark.Active = selected;
}
