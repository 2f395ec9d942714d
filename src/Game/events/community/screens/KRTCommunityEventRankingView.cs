/*
 * Turns the event's helper ranking into a label text and a pointer position, in Init and again
 * when the view's rectangle changes.
 */
using KRT.Localization;
using KRT.TimedEvents.CommunityEvents;

namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>Shows the player's helper ranking as a pointer on a bar and as "top N players" text.</summary>
public class KRTCommunityEventRankingView : Component
{
    private KRTCommunityEventData? eventData;

    public Label? rankingText;
    public RectTransform? barPointer;
    public RectTransform? barPointerContainer;

    public void Init(KRTCommunityEventData data)
    {
        eventData = data;
        Refresh();
    }

    public void Refresh()
    {
        // The rectangle can change before Init has supplied the data.
        if (eventData is not { } data)
            return;
        if (rankingText is { } label)
        {
            label.Text = KRTLocalization.Get(
                LocKey.KRT.COMMUNITY_EVENTS_HUB_POPUP_HELPER, data.GetHelperRankingTopPlayersNumberText(getMaximum: false));
        }
        if (barPointer is { } pointer && barPointerContainer is { } bar)
        {
            // Expects a fraction: on a bar from -100 to 100, 0.25 gives -50. Lerp does not clamp,
            // so a value above 1 would put the pointer past the right edge.
            float x = float.Lerp(bar.Area.X, bar.Area.Right, data.GetHelperPercentage(getMaximum: false));
            pointer.AnchoredPosition = pointer.AnchoredPosition with { X = x };
        }
    }

    protected override void OnRectChanged() => Refresh();
}
