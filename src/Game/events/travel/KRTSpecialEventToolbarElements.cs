namespace KRT.UI;

/// <summary>One layout of the button that opens the map, with the message that slides out of it.</summary>
public class KRTSpecialEventToolbarElements : KRTMultiLayoutElementBase
{
    public RectTransform buttonPositionLeft = null!;
    public RectTransform buttonPositionRight = null!;

    /// <summary>Counts as the bar's height.</summary>
    public RectTransform heightReference = null!;

    public RectTransform specialEventPlayfieldButtonContainer = null!;
    public KRTLongPressButton specialEventsPlayfieldButton = null!;
    public RectTransform messageMarkerRect = null!;
    public Image playfieldButtonMarker = null!;
    public Image playfieldButtonCheck = null!;
    public Image godRays = null!;
    public float offsetFromTopOfToolbar = 20;
    public RectTransform buttonMessageContainer = null!;
    public Label buttonMessageText = null!;
    public RectTransform messageMaskContainer = null!;
    public KRTLongPressButton messageButton = null!;
}
