/*
 * Arranges one layout of the header: which groups show, how they share the width, where the two
 * buttons sit and when the bar is drawn. Visibility setters change an object's active state first
 * and then rerun what depends on it: CheckLabelLayout for the slots, UpdateButtonPositions for the
 * buttons, UpdateBar for the background. Fields remember the requested visibility and the
 * handedness, so that later layout changes can apply them again. Several parts are optional, and
 * methods that need an absent one return early.
 */
using KRT.Animations;
using KRT.Common;
using KRT.Extensions;

namespace KRT.UI;

public partial class KRTHeaderElements : KRTIHandednessChangedHandler
{
    // The slide distance is in multiples of the text's own width; the times are in seconds.
    private const float OBJECTIVE_INTRO_DISTANCE = 1.5f, OBJECTIVE_INTRO_DURATION = 0.75f, OBJECTIVE_INTRO_DELAY = 0.1f;

    /// <summary>
    /// The combination for which the width was last divided; null until the first division, so that
    /// one is never skipped.
    /// </summary>
    private (bool Score, bool Time, bool Moves)? _visibleGroups;
    private KRTHandedness currentHandedness = KRTHandedness.Right;
    /// <summary>
    /// The last requested values: the first decides which place each button gets, the second is
    /// applied again after a resize.
    /// </summary>
    private bool settingsButtonVisible, toggleStatsVisible;

    public void SetGroupVisible(RectTransform group, bool visible)
    {
        group.Object.Active = visible;
        CheckLabelLayout();
        UpdateBar();
    }

    /// <summary>
    /// Divides the width among the visible groups. With many groups, or on narrow screens, headers are placed above their values.
    /// </summary>
    public void CheckLabelLayout()
    {
        (bool, bool, bool) visible = (parentScore.Object.Active, parentTime.Object.Active, parentMoves.Object.Active);
        // A negative threshold turns automatic layout off and leaves the groups as they were set
        // up. An unchanged combination needs no new division.
        if (visibleLabelsForVerticalTextLayout < 0 || visible == _visibleGroups)
            return;
        _visibleGroups = visible;
        (RectTransform Group, Label Header, Label Value)[] groups =
            [(parentScore, scoreHeader, scoreLabel), (parentTime, timeHeader, timeLabel), (parentMoves, movesHeader, movesLabel)];
        // Only visible groups use up a slot: with time hidden, score gets slot 0, moves gets slot
        // 1, and the count is 2.
        int count = groups.Count(static g => g.Group.Object.Active), slot = 0;
        foreach ((RectTransform group, Label header, Label value) in groups)
        {
            if (group.Object.Active)
                ApplyLayoutToSet(group, header, value, slot++, count);
        }
        // The objective's stat shares the last slot.
        if (count > 0 && objectiveStatContainer is { Object.Active: true } stat &&
            objectiveStatHeader is { } statHeader && objectiveStatLabel is { } statValue)
            ApplyLayoutToSet(stat, statHeader, statValue, count - 1, count);
    }

    public void SetContentMode(KRTHeaderController.HeaderContentMode mode)
    {
        // A layout with just one of the two containers ignores the mode, since hiding that one
        // would leave nothing in its place.
        if (statsContainer is null || objectiveContainer is null)
            return;
        statsContainer.Object.Active = mode == KRTHeaderController.HeaderContentMode.Stats;
        objectiveContainer.Object.Active = mode == KRTHeaderController.HeaderContentMode.Objective;
        UpdateBar();
    }

    public virtual void SetHeaderVisibility(bool show, bool animated, Action? onComplete) =>
        headerToggleContainer.SetVisibility(argShow: show, argAnimate: animated, onComplete is null ? null : () => onComplete());

    public void SetStatsVisible(bool show, bool animated)
    {
        if (statsToggleContainer is not { } container)
            return;
        toggleStatsVisible = show;
        container.SetVisibility(argShow: show, argAnimate: animated);
    }

    public void SetSettingsButtonVisible(bool visible)
    {
        if (buttonSettings is not { } button)
            return;
        settingsButtonVisible = visible;
        button.Object.Active = visible;
        // The deal type button moves into the first place when the settings button is hidden, and
        // back when it returns.
        UpdateButtonPositions();
        UpdateBar();
    }

    public void SetDealTypeButtonVisible(bool visible)
    {
        buttonDealType.Object.Active = visible;
        UpdateBar();
    }

    public virtual void HandleScreenSizeChanged(KRTLayout argNewLayout)
    {
        KRTUtil.UpdateFullscreenRectTransformToSafeAreaSize(Rect);
        SetStatsVisible(show: toggleStatsVisible, animated: false);
        UpdateButtonPositions();
    }

    public virtual void HandleHandednessChanged(KRTHandedness argHandedness)
    {
        // Mirroring flips the current state, so handling the same hand twice would undo it. The
        // layout is taken to start right-handed.
        if (currentHandedness == argHandedness)
            return;
        currentHandedness = argHandedness;
        // A floating header mirrors its children; a top bar only exchanges its buttons, in
        // UpdateButtonPositions.
        if (configuration == Configuration.Floating)
        {
            foreach (SceneObject child in Object.Children)
                MirrorHorizontally(child.Rect);
        }
        UpdateButtonPositions();
    }

    public void SwapHeaderButtonLocations()
    {
        if (buttonPosition1 is not { } first || buttonPosition2 is not { } second)
        {
            KRTLogger.LogError("SwapHeaderButtonLocations: one or both buttons positions are null");
            return;
        }
        MirrorHorizontally(first);
        MirrorHorizontally(second);
    }

    public void SetFloatingButtonPosition(float argX, float argY, PivotPreset argPivot)
    {
        if (configuration != Configuration.Floating || floatingButtonsContainer is not { } container)
            return;
        // The pivot comes first, because the position set next is that of the pivot point.
        container.SetPivot(argPivot);
        container.Position = container.Position with { X = argX, Y = argY };
        if (mirrorRightFloatingButtonOffset)
            container.SizeDelta = container.SizeDelta with { X = -MathF.Abs(2 * container.AnchoredPosition.X) };
        // The new pivot can change which button comes first.
        UpdateButtonPositions();
    }

    /// <summary>Slides the objective's description and stat in from their sides.</summary>
    public void PlayObjectiveIntroAnimation()
    {
        if (objectiveDescriptionContainer is not { } description)
            return;
        CanvasGroup group = objectiveTextCanvasGroup;
        group.Alpha = 0;
        RectTransform? stat = objectiveStatContainer;
        // The slide moves the pivots, not the positions. Raising a pivot's X moves a rectangle
        // left, so the description comes from the left and the stat from the right; at a width of
        // 200, the description starts 300 units away.
        Vector2 end = description.Pivot, statEnd = stat?.Pivot ?? default, distance = new(OBJECTIVE_INTRO_DISTANCE, 0);
        new KRTGenericTweener(
            factor =>
            {
                // The header may be destroyed while the tween is still running.
                if (group.Live() is null)
                    return;
                group.Alpha = factor;
                // Keeps the text from sliding past its end should the easing leave the range 0 to
                // 1.
                float part = Math.Clamp(factor, 0, 1);
                description.Pivot = Vector2.Lerp(end + distance, end, part);
                if (stat is not null)
                    stat.Pivot = Vector2.Lerp(statEnd - distance, statEnd, part);
            }, OBJECTIVE_INTRO_DURATION, OBJECTIVE_INTRO_DELAY, KRTTweenerBase.TweenEasing.IOSEaseOut).Start();
    }

    public void PlayObjectiveAchievedEffect()
    {
        if (objectiveDescriptionLabel is not { } label)
            return;
        achievedObjectiveParticles.Transform.Position = label.Transform.Position;
        achievedObjectiveParticles.Play();
    }

    /// <summary>Returns the height that the header takes from the table.</summary>
    public float GetHeight()
    {
        // Starts from at least 0, because a size delta can be negative on a stretched rectangle.
        // The largest part wins, and hidden buttons count too, so the height does not change with
        // their visibility.
        float height = Math.Max(0, buttonDealType.Rect.SizeDelta.Y);
        if (sizeTransform is { } size)
            height = Math.Max(height, size.Height);
        if (bannerBG is { } bar)
            height = Math.Max(height, bar.Rect.SizeDelta.Y);
        if (buttonSettings is { } settings)
            height = Math.Max(height, settings.Rect.SizeDelta.Y);
        return height;
    }

    /// <summary>Returns whether the bar or a visible button covers a screen point.</summary>
    public bool BlocksScreenPoint(Vector2 argScreenPoint) =>
        (configuration == Configuration.TopBar && Covers(bannerBG, argScreenPoint)) ||
        Covers(buttonSettings, argScreenPoint) || Covers(buttonDealType, argScreenPoint);

    // An empty bar is not drawn, but it keeps its place and still blocks the table below it.
    private void UpdateBar()
    {
        if (bannerBG is { } bar)
        {
            bar.Enabled = parentScore.Object.Active || parentTime.Object.Active || parentMoves.Object.Active ||
                buttonDealType.Object.Active || buttonSettings is { Object.Active: true } || objectiveContainer is { Object.Active: true };
        }
    }

    private void UpdateButtonPositions()
    {
        if (buttonPosition1 is not { } first || buttonPosition2 is not { } second)
            return;
        // A top bar follows the player's hand. A floating header follows its container's pivot,
        // where any X above 0 counts as mirrored and a missing container does not.
        bool isMirrored = configuration == Configuration.TopBar
            ? currentHandedness == KRTHandedness.Left
            : floatingButtonsContainer is { Pivot.X: > 0 };
        // Buttons stacked vertically have no left or right, so their order stays.
        if (isMirrored && !buttonsStackVertically)
            (first, second) = (second, first);
        // With both buttons shown and mirrored, settings goes to buttonPosition2 and deal type to
        // buttonPosition1.
        Move(buttonSettings, settingsButtonVisible ? first : second);
        Move(buttonDealType, settingsButtonVisible ? second : first);

        static void Move(Button? button, RectTransform place)
        {
            if (button is null)
                return;
            button.Object.SetParent(place.Object, keepWorld: false);
            button.Rect.AnchoredPosition = default;
        }
    }

    private void ApplyLayoutToSet(RectTransform group, Label header, Label value, int slot, int count)
    {
        float half = horizontalSpacing / 2;
        // Each slot is an equal share of the parent's width: slot 1 of 3 spans from 1/3 to 2/3.
        group.AnchorMin = new Vector2((float)slot / count, 0);
        group.AnchorMax = new Vector2((slot + 1f) / count, 1);
        TextLayout layout = count >= visibleLabelsForVerticalTextLayout ? TextLayout.Vertical : TextLayout.Horizontal;
        if (layout == TextLayout.Vertical)
        {
            // The header gets the top share and the value the rest: at 0.4, the header spans 0.6
            // to 1 and the value 0 to 0.6.
            Place(header, new Vector2(0, 1 - labelToValueVertical), Vector2.One, half, -half, Align.Bottom);
            Place(value, Vector2.Zero, new Vector2(1, 1 - labelToValueVertical), half, -half, Align.Top);
            return;
        }
        float shift = slot == 2 ? secondToThirdHorizontalFudgeSpacing : 0;
        // Equal offsets on both sides shift the third group without changing its width.
        group.LowOffset = group.HighOffset = new Vector2(shift, 0);
        // A lone group splits in the middle, so that header and value meet at the centre of the
        // bar.
        float split = count < 2 ? 0.5f : labelToValueHorizontal;
        Place(header, Vector2.Zero, new Vector2(split, 1), half, -labelHorizontalValueSpacing, Align.Right);
        Place(value, new Vector2(split, 0), Vector2.One, 0, -half, Align.Left);
    }

    private static void MirrorHorizontally(RectTransform rect)
    {
        // Reflects the rectangle about its parent's vertical centre line: anchors 0 to 0.25 become
        // 0.75 to 1, and an offset of 20 becomes -20. Applying it twice restores the start.
        rect.Pivot = rect.Pivot with { X = 1 - rect.Pivot.X };
        (float left, float right) = (rect.AnchorMin.X, rect.AnchorMax.X);
        rect.AnchorMin = rect.AnchorMin with { X = 1 - right };
        rect.AnchorMax = rect.AnchorMax with { X = 1 - left };
        rect.AnchoredPosition = rect.AnchoredPosition with { X = -rect.AnchoredPosition.X };
    }

    private static void Place(Label label, Vector2 anchorMin, Vector2 anchorMax, float left, float right, Align align)
    {
        RectTransform rect = label.Rect;
        (rect.AnchorMin, rect.AnchorMax) = (anchorMin, anchorMax);
        (rect.LowOffset, rect.HighOffset) = (new Vector2(left, 0), new Vector2(right, 0));
        label.Align = align;
    }

    /// <summary>
    /// Tests the whole tree's active state, so a button inside a hidden parent does not block the
    /// table.
    /// </summary>
    private static bool Covers(Component? part, Vector2 point) => part is not null && part.Object.ActiveInTree && part.Rect.Contains(point);
}
