using KRT.Animations;
using KRT.Audio;
using KRT.Common;
using KRT.Timer;

namespace KRT.UI;

/// <summary>One layout of the V2 avatar selector: a carousel that scrolls by dragging or by taps at its sides, with a tick sound.</summary>
public class KRTAvatarSelectorElementsV2 : KRTMultiLayoutElementBase, KRTICarouselScrollerDelegate
{
    public enum MoveDirection { Left = -1, Right = 1 }

    private static readonly Curve s_fromMiddle = new(new CurveKey(0, 1, -1, -1), new CurveKey(1, 0, -1, -1));

    private IReadOnlyList<KRTAvatarDefinition> avatars = [];
    private Action<int>? onDoneButtonPressed, onLastKnownIndexChanged;
    private Action? onEditNameButtonPressed;
    private int lastKnownDataIndex = -1;
    private float savedCellViewSize, centeredWidth;
    private bool currentlyDisabled;
    private CanvasGroup carouselCanvasGroup = null!;

    public Template cellTemplate = null!;
    public KRTCarouselScroller carousel = null!;
    public Label? titleText;
    public Label? headerText;
    public SceneObject? editNameContainer;
    public Label? editNameText;
    public KRTTextButton doneButton = null!;
    public KRTTextButton backButton = null!;
    public RectTransform? editNameButtonContainer;
    public Button editNameButton = null!;

    /// <summary>The fraction of the width, at each side, in which a tap scrolls the carousel.</summary>
    public float sideTouchAreaSizeRatio = 0.3f;

    /// <summary>The curves are functions of the distance from the centre, which is 1 at the edge.</summary>
    public Curve cellScaleCurve = s_fromMiddle;

    public Curve cellAlphaCurve = s_fromMiddle;

    /// <summary>The duration of the slide after a tap at a side.</summary>
    public float carouselSlideTweenTime = 0.25f;

    public KRTTweenerBase.TweenEasing carouselSlideTweenType = KRTTweenerBase.TweenEasing.QuadOut;

    public bool IsMoving => carousel.IsScrolling || carousel.IsTweening;

    // The cells have their positions only once the layout has settled.
    private bool IsLayoutValid => centeredWidth > 0 && carousel.Rect.Width == centeredWidth;

    public void Init(Action<int> argOnIndexChanged)
    {
        onLastKnownIndexChanged = argOnIndexChanged;
        doneButton.Clicked.Add(OnDoneButtonPressed);
        editNameButton.Clicked.Add(OnEditNameButtonPressed);
        carousel.onPointerClickAction = OnCarouselClicked;
        carousel.carouselDelegate = this;
    }

    public void LoadWithAvatarDefinitions(IReadOnlyList<KRTAvatarDefinition> argAvatars) => avatars = argAvatars;

    public void SetOnDoneButtonPressed(Action<int> argAction) => onDoneButtonPressed = argAction;

    public void SetOnEditNameButtonPressed(Action argAction) => onEditNameButtonPressed = argAction;

    /// <summary>Tracks the centred avatar, and plays the tick sound when dragging changes it.</summary>
    public void DoUpdate()
    {
        if (!Object.ActiveInTree || carousel.Rect.Width <= 0)
            return;
        if (!IsLayoutValid && !carousel.IsTweening)
        {
            centeredWidth = carousel.Rect.Width;
            ResyncCarouselWithLastKnownDataIndex();
        }
        if (!carousel.IsTweening && GetCurrDataIndexFromCarousel() is >= 0 and var middle)
            SetLastKnownDataIndex(middle, argPlaySound: true);
    }

    /// <summary>Returns the index of the avatar nearest to the centre; negative before the cells are positioned.</summary>
    public int GetCurrDataIndexFromCarousel() => carousel.Middle;

    /// <summary>Snaps to the target of a running slide, or else to the avatar nearest to the centre.</summary>
    public void SnapImmediately()
    {
        int index = carousel.IsTweening ? lastKnownDataIndex : GetCurrDataIndexFromCarousel();
        if (index >= 0)
            JumpToDataIndex(index);
    }

    /// <summary>Scrolls to an avatar. With sound, a tick plays for each avatar that reaches the centre on the way.</summary>
    public void JumpToDataIndex(
        int argIndex, float argTweenTime = 0, KRTTweenerBase.TweenEasing argTweenType = KRTTweenerBase.TweenEasing.Linear,
        bool argPlaySound = false)
    {
        SetLastKnownDataIndex(argIndex, argPlaySound: false);
        if (!Object.ActiveInTree)
            return;
        Action? onStep = argPlaySound ? GetScrollTickSoundUpdateCallback() : null;
        carousel.JumpToDataIndex(lastKnownDataIndex, argTweenTime, argTweenType, onStep);
    }

    public void ResyncCarouselWithLastKnownDataIndex()
    {
        if (carousel.IsTweening || lastKnownDataIndex < 0)
            return;
        carousel.RefreshActiveCells();
        JumpToDataIndex(lastKnownDataIndex);
    }

    /// <summary>Hides the carousel until its layout is done, so that its jump is not visible.</summary>
    public void DelayResyncCarousel(int argFrames)
    {
        carouselCanvasGroup.Alpha = 0;
        KRTTimerManager.instance.StartFrameTimer(argFrames, _ =>
        {
            if (!IsAlive)
                return;
            if (Object.ActiveInTree)
                ResyncCarouselWithLastKnownDataIndex();
            carouselCanvasGroup.Alpha = 1;
        });
    }

    public Action GetScrollTickSoundUpdateCallback()
    {
        int middle = carousel.Middle;
        return () =>
        {
            if (carousel.Middle == middle)
                return;
            middle = carousel.Middle;
            KRTCoreAudioHooks.instance.carouselScrollTick.PlayNullCheck();
        };
    }

    public void SetLastKnownDataIndex(int argIndex, bool argPlaySound)
    {
        if (avatars.Count > 0)
            argIndex %= avatars.Count;
        if (argIndex == lastKnownDataIndex)
            return;
        lastKnownDataIndex = argIndex;
        onLastKnownIndexChanged?.Invoke(argIndex);
        if (argPlaySound)
            KRTCoreAudioHooks.instance.carouselScrollTick.PlayNullCheck();
    }

    public void SlideCarouselToNextIndex(MoveDirection argDirection) =>
        JumpToDataIndex(lastKnownDataIndex + (int)argDirection + avatars.Count, carouselSlideTweenTime, carouselSlideTweenType);

    public void OnMoveArrowTapped(MoveDirection argDirection)
    {
        SlideCarouselToNextIndex(argDirection);
        KRTCoreAudioHooks.instance.carouselArrowTap.PlayNullCheck();
    }

    public virtual void DecorateCellView(
        KRTCarouselScroller argScroller, SceneObject argCell, float argDistance, int argDataIndex, int argCellIndex)
    {
        if (argCell.Get<KRTAvatarSelectorCellV2>() is not { } cell)
        {
            KRTLogger.LogError("Invalid cell sent to DecorateCellView");
            return;
        }
        cell.SetAlpha(Math.Clamp(cellAlphaCurve.At(argDistance), 0, 1));
        cell.SetScale(cellScaleCurve.At(argDistance));
    }

    public virtual int GetNumberOfCells() => avatars.Count;

    public virtual float GetCellViewSize(int argDataIndex) => savedCellViewSize;

    public virtual SceneObject GetCellView(int argDataIndex)
    {
        KRTAvatarSelectorCellV2 cell = carousel.Take<KRTAvatarSelectorCellV2>(cellTemplate);
        cell.SetImage(avatars[argDataIndex]);
        return cell.Object;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        carouselCanvasGroup = carousel.Object.Get<CanvasGroup>() ?? carousel.Object.Add<CanvasGroup>();
        // The cell size can only be read from an instance.
        KRTAvatarSelectorCellV2 cell = cellTemplate.Create<KRTAvatarSelectorCellV2>(Object);
        savedCellViewSize = cell.GetCellSize();
        cell.Object.Destroy();
    }

    protected override void OnDisable() => currentlyDisabled = true;

    // Another layout's carousel may have been scrolled meanwhile.
    protected override void OnEnable()
    {
        if (!currentlyDisabled)
            return;
        currentlyDisabled = false;
        if (IsLayoutValid)
            ResyncCarouselWithLastKnownDataIndex();
        else
            DelayResyncCarousel(1);
    }

    private void OnCarouselClicked(PointerEvent e)
    {
        RectTransform rect = carousel.Rect;
        Vector3 at = rect.ToLocal(new Vector3(Window.ToWorld(e.Position), 0));
        float share = (at.X - rect.Area.X) / rect.Width;
        if (share < sideTouchAreaSizeRatio)
            OnMoveArrowTapped(MoveDirection.Left);
        else if (share > 1 - sideTouchAreaSizeRatio)
            OnMoveArrowTapped(MoveDirection.Right);
    }

    private void OnEditNameButtonPressed() => onEditNameButtonPressed?.Invoke();

    private void OnDoneButtonPressed()
    {
        SnapImmediately();
        if (lastKnownDataIndex >= 0 && lastKnownDataIndex < avatars.Count)
            onDoneButtonPressed?.Invoke(avatars[lastKnownDataIndex].UniqueId);
    }
}
