namespace KRT.UI;

/// <summary>Furniture that stands on the toolbar and follows it down and up.</summary>
public interface KRTIBarOnToolbar : KRTIPersistentUI, KRTIMultiLayoutUI
{
    /// <summary>How far it drops when the toolbar hides.</summary>
    float toggleTravelDistance { get; set; }

    /// <summary>The height above the toolbar that the cards keep clear of.</summary>
    float GetReservedHeight();

    void StandOnToolbar(float argToolbarHeight);

    void FollowToolbar(bool argToolbarShowing);

    bool BlocksScreenPoint(Vector2 point) => false;
}
