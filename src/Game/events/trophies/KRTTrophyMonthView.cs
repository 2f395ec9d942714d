namespace KRT.UI.DailyChallenges;

/// <summary>A month's trophy in one of its colours.</summary>
public class KRTTrophyMonthView : Component
{
    public enum TrophyType { Invalid, Bronze, Silver, Gold }

    public enum PlayModeLoadMode { Script, LoadConfigOnEnable, LoadConfigWithCurrentMonthOnEnable }

    public Color disabledTint = new(0.3f, 0.3f, 0.3f);
    public Image? trophyBG;
    public Image? wreathLeft;
    public Image? wreathRight;
    public Image? crownTop;
    public Image trophyMain = null!;
    public PlayModeLoadMode loadModeType;

    /// <summary>The trophy in bronze, silver and gold.</summary>
    public Sprite[] trophies = [];
}
