/*
 * Keeps one tab's text colours, background sprite, badge and arrow in step with its state. Init
 * comes first, since it stores the colours, arrow and data that SetButtonSelected reads. The arrow
 * is a separate object handed in by the caller, so it does not follow the tab by itself:
 * UpdateArrowPosition moves it after a short frame delay.
 */
using KRT.Timer;

namespace KRT.UI;

/// <summary>A play menu header button (a tab), with an arrow below it while it is selected.</summary>
public class KRTPlayMenuHeaderButton : Component
{
    // The row's layout takes this many frames to settle.
    internal const int FRAMES_UNTIL_PLACED = 2;

    private bool _isShowingBadge;
    private SceneObject? arrowObj;
    private Color backgroundColor, uiMatchingColor;

    public Button button = null!;
    public Sprite? selectedMiddleButtonImage;
    public Sprite? selectedSideButtonImage;
    public Sprite? unselectedMiddleButtonImage;
    public Sprite? unselectedSideButtonImage;
    public Label mainText = null!;
    public Label subText = null!;
    public Image backgroundFill = null!;
    public SceneObject? buttonBadge;

    public KRTPlayMenuButtonHeaderData buttonConfigData { get; private set; } = new();

    public bool isSelected { get; private set; }

    /// <summary>
    /// The value is stored even when the tab has no badge object, so the getter reports the last
    /// value set.
    /// </summary>
    public bool isShowingBadge
    {
        get => _isShowingBadge;
        set
        {
            _isShowingBadge = value;
            if (buttonBadge is not null)
                buttonBadge.Active = value;
        }
    }

    public void Init(KRTPlayMenuButtonHeaderData argData, SceneObject argArrow, Color argBackgroundColor, Color argMatchingColor)
    {
        (backgroundColor, uiMatchingColor) = (argBackgroundColor, argMatchingColor);
        arrowObj = argArrow;
        buttonConfigData = argData;
        mainText.Text = argData.mainText;
        subText.Text = argData.subText;
        // Comes after the assignments above, because it reads the arrow, both colours and the end
        // type in buttonConfigData.
        SetButtonSelected(argData.initiallySelected);
        // Assigning the stored value to itself runs the setter, which brings the badge object into
        // line with the flag.
        isShowingBadge = _isShowingBadge;
    }

    public void SetButtonSelected(bool argSelected)
    {
        isSelected = argSelected;
        if (arrowObj is not null)
            arrowObj.Active = argSelected;
        mainText.Color = subText.Color = argSelected ? backgroundColor : uiMatchingColor;
        ConfigureButtonBackgroundImage(argSelected);
    }

    public void UpdateArrowPosition(bool argHideUntilPlaced)
    {
        if (argHideUntilPlaced && arrowObj is not null)
            arrowObj.Active = false;
        KRTTimerManager.instance.StartFrameTimer(FRAMES_UNTIL_PLACED, _ =>
        {
            // The tab or its arrow may have been destroyed during the wait.
            if (!IsAlive || arrowObj.Live() is not { } arrow)
                return;
            // Only X is copied, so the arrow keeps its own height and depth.
            arrow.Transform.Position = arrow.Transform.Position with { X = Transform.Position.X };
            // The selection is read now, not when the timer started, so a tab deselected during
            // the wait does not get its arrow back.
            if (argHideUntilPlaced && isSelected)
                arrow.Active = true;
        });
    }

    // The side sprite is drawn for the right end, and mirrored for the left end.
    private void ConfigureButtonBackgroundImage(bool selected)
    {
        backgroundFill.Color = uiMatchingColor;
        bool isMiddle = buttonConfigData.buttonEndType == KRTPlayMenuHeaderButtonEndType.Middle;
        backgroundFill.Sprite = isMiddle
            ? selected ? selectedMiddleButtonImage : unselectedMiddleButtonImage
            : selected ? selectedSideButtonImage : unselectedSideButtonImage;
        if (!isMiddle)
        {
            bool isLeft = buttonConfigData.buttonEndType == KRTPlayMenuHeaderButtonEndType.Left;
            backgroundFill.Transform.LocalAngles = new Vector3(0, isLeft ? 180 : 0, 0);
        }
    }
}
