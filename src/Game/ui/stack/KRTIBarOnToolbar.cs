namespace KRT.UI;

/// <summary>A persistent view that sits on top of the toolbar and follows it when it hides and shows.</summary>
public interface KRTIBarOnToolbar : KRTIPersistentUI, KRTIMultiLayoutUI
{
    /// <summary>How far it drops when the toolbar hides.</summary>
    float toggleTravelDistance { get; set; }

    /// <summary>The height above the toolbar that the playfield must leave free.</summary>
    float GetReservedHeight();

    void StandOnToolbar(float argToolbarHeight);

    void FollowToolbar(bool argToolbarShowing);

    bool BlocksScreenPoint(Vector2 point) => false;
}
