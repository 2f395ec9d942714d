/*
 * Points one layout of the overlay at a header button by copying the button's picture, size and
 * position, then fitting the arrow and label around it. EnableSpecificOverlay does the work in a
 * fixed order, since the label is placed from the arrow's final rectangle. After a screen size
 * change, it runs again for the remembered overlay type once the header reports that its buttons
 * have moved.
 */
using KRT.Common;
using KRT.Extensions;

namespace KRT.UI;

/// <summary>One layout of the header FTUE overlay.</summary>
public class KRTHeaderFTUEOverlayElements : Component, KRTIMultiLayoutElement
{
    public enum OverlayType { Settings, Leaderboard, Calendar }

    /// <summary>
    /// Far larger than a real width, so that the spacer on the far side takes up the space left
    /// over.
    /// </summary>
    private const float SPACER_FLEXIBLE_WIDTH = 10000;

    private OverlayType lastOverlay;

    public Button backgroundButton = null!;
    public Transform presentationTarget = null!;
    public KRTPresentationParams? presentationParams;

    /// <summary>The parent of the icon and the arrow.</summary>
    public RectTransform iconContainer = null!;

    public Image icon = null!;
    public RectTransform arrowTransform = null!;
    public Label ftueLabel = null!;
    public LayoutElement leftLabelSpacer = null!;
    public LayoutElement rightLabelSpacer = null!;
    public LayoutGroup labelLayoutGroup = null!;
    public float arrowVerticalOffset = 30;
    public float labelLeadingOffset = 10;
    public float labelTrailingOffset = 50;
    public float phoneTextSize = 100;
    public float tabletTextSize = 60;

    public virtual KRTLayout layoutType { get; set; } = new();

    public void SetTextOnCurrentOverlay(string argText) => ftueLabel.Text = argText;

    /// <summary>
    /// Adds to the existing handlers, so a second call makes both callbacks run on a tap.
    /// </summary>
    public void SetDismissCallback(Action argAction) => backgroundButton.Clicked.Add(argAction);

    public void EnableSpecificOverlay(OverlayType argType)
    {
        lastOverlay = argType;
        KRTHeaderElements? header = KRTUIManager.instance.inGameHeader?.currentlyDisplayedElement;
        // Leaderboard and Calendar share the header's right button, which shows one picture or the
        // other. The target stays null without a header or a settings button.
        Image? target = argType switch
        {
            OverlayType.Settings => header?.buttonSettings?.Object.Below<Image>(),
            OverlayType.Leaderboard or OverlayType.Calendar => header?.rightButtonImageBank.Object.Get<Image>(),
            _ => null,
        };
        iconContainer.Object.Active = target is not null;
        if (target is null)
        {
            KRTLogger.LogErrorFormat("No FTUE overlay defined for: {0}", argType);
            return;
        }
        // The rectangles read next are only right once pending layout changes have been applied.
        Layout.Update();
        Rect area = target.Rect.GetCanvasSpaceRect(), own = Rect.GetCanvasSpaceRect();
        icon.Sprite = target.Sprite;
        icon.Rect.SetSize(area.Size);
        iconContainer.AnchoredPosition = area.Center;
        // True when the target's centre is nearer the left edge. With an overlay from -500 to 500
        // and a centre at -400, 100 < 900 gives true; an exact middle counts as right.
        bool isLeft = area.Center.X - own.X < own.Right - area.Center.X;
        arrowTransform.LocalScale = new Vector3(isLeft ? 1 : -1, 1, 1);
        PlaceBelowTop(arrowTransform, area.Height + arrowVerticalOffset);
        PlaceLabel(own, arrowTransform.GetCanvasSpaceRect(), isLeft);
        ftueLabel.Size = KRTUIManager.instance.isTablet ? tabletTextSize : phoneTextSize;
    }

    /// <summary>Repositions the overlay once the header's buttons have moved.</summary>
    public void HandleScreenSizeChanged()
    {
        if (KRTUIManager.instance.inGameHeader is not { } header)
            return;
        // The buttons have not reached their new places yet, so the work waits for the header's
        // event. Follow removes itself and thus runs once per subscription.
        header.onFloatingButtonRepositioned += Follow;

        void Follow()
        {
            header.onFloatingButtonRepositioned -= Follow;
            // The overlay may have been destroyed while it waited.
            if (IsAlive)
                EnableSpecificOverlay(lastOverlay);
        }
    }

    // The label starts (or ends) beside the arrow's inner edge, with its top at the arrow's bottom.
    private void PlaceLabel(Rect own, Rect arrow, bool isLeft)
    {
        (LayoutElement near, LayoutElement far) = isLeft ? (leftLabelSpacer, rightLabelSpacer) : (rightLabelSpacer, leftLabelSpacer);
        // Measured from the edge on the target's side: with own.X -500, arrow.Right -350 and an
        // offset of 10, the spacer is 160 wide.
        near.MinWidth = labelLeadingOffset + (isLeft ? arrow.Right - own.X : own.Right - arrow.X);
        near.FlexibleWidth = -1;
        far.MinWidth = labelTrailingOffset;
        far.FlexibleWidth = SPACER_FLEXIBLE_WIDTH;
        labelLayoutGroup.Pad = labelLayoutGroup.Pad with { W = MathF.Truncate(own.Top - arrow.Y) };
    }

    private static void PlaceBelowTop(RectTransform rect, float inset)
    {
        rect.AnchorMin = rect.AnchorMin with { Y = 1 };
        rect.AnchorMax = rect.AnchorMax with { Y = 1 };
        // Puts the top edge at the inset whatever the pivot: inset 110, height 60 and pivot 0.5
        // give -110 - 30 = -140.
        rect.AnchoredPosition = rect.AnchoredPosition with { Y = -inset - rect.Height * (1 - rect.Pivot.Y) };
    }
}
