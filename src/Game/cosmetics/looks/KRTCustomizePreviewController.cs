namespace KRT.UI;

/// <summary>Shows a look at full size before it is taken.</summary>
public class KRTCustomizePreviewController : KRTMultiLayoutUI<KRTCustomizePreviewElements>
{
    public enum PreviewType { Background, CardBack, CardFace, HolidayTheme, PremiumTheme, CommunityEvent, DarkModeTheme, None }
}
