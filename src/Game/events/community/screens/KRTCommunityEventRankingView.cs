using KRT.Localization;
using KRT.TimedEvents.CommunityEvents;

namespace KRT.UI.TimedEvents.CommunityEvents;

/// <summary>How much the player has helped: a mark on a bar, and among how many he is.</summary>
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
        if (eventData is not { } data)
            return;
        if (rankingText is { } label)
            label.Text = KRTLocalization.Get(LocKey.KRT.COMMUNITY_EVENTS_HUB_POPUP_HELPER, data.GetHelperRankingTopPlayersNumberText(false));
        if (barPointer is { } pointer && barPointerContainer is { } bar)
            pointer.AnchoredPosition = pointer.AnchoredPosition with { X = float.Lerp(bar.Area.X, bar.Area.Right, data.GetHelperPercentage(false)) };
    }

    protected override void OnRectChanged() => Refresh();
}
