/*
 * Edits one crop of a photo through drags, scaling and quarter turns. Configure stores the crop to
 * resume from and the starting one that limits the scale, then wires the photo view and the
 * buttons. Each gesture changes workingTransformation and calls UpdateMaterialProperties, which
 * runs the layout and places the photo in WorkingArea. For a background that area is the frame on
 * screen; for a card back it is the size given to Configure, and Done converts the crop to the
 * card's frame. Done and Cancel clear both callbacks before calling theirs, so a second press does
 * nothing.
 */
using KRT.Animations;
using KRT.Common;
using Mode = KRT.UI.KRTCustomImageRepositionerController.RepositionerType;

namespace KRT.UI;

/// <summary>One layout of the photo repositioner.</summary>
public class KRTCustomImageRepositionerElements : Component, KRTIMultiLayoutElementFull
{
    private const float HINT_FADE_DURATION = 0.25f;

    private Action<KRTImagePickerCropTransformation>? onDone;
    private Action? onCancel;
    private KRTImagePickerCropTransformation startingTransformation, workingTransformation;
    /// <summary>
    /// Its aspect ratio gives RotationScaleFactor, and for a card back it is also the working area,
    /// so neither side may be zero.
    /// </summary>
    private Vector2 cachedScreenDimension;
    private Mode repositionerMode;
    private bool hasDismissedFTUEView;

    public float MIN_SCALE_FACTOR = 0.01f;
    public float MAX_SCALE_FACTOR = 2.5f;
    public Transform presentationTarget = null!;
    public KRTPresentationParams? presentationParams;
    public KRTCustomImageView customImage = null!;

    /// <summary>
    /// The crop area of a background. A window cannot rotate, so this takes the aspect ratio of the orientation being edited.
    /// </summary>
    public Fitter backgroundFrame = null!;

    /// <summary>The crop area of a card back, as large as the card. Hidden while a background is edited.</summary>
    public Image customCardBackFrame = null!;

    public CanvasGroup ftueView = null!;
    public RectTransform safeAreaContainer = null!;
    public KRTTextButton cancelButton = null!;
    public KRTTextButton doneButton = null!;
    public KRTTextButton rotateButton = null!;

    public virtual KRTLayout layoutType { get; set; } = new();

    public bool isCovering => true;

    public bool constrainToSafeArea => false;

    public Transform? GetPresentationTarget() => presentationTarget;

    public KRTPresentationParams? GetPresentationParams() => presentationParams;

    public virtual void Configure(
        Mode argType, Vector2 argStartingSize, Texture argImage, bool argShowHint, KRTImagePickerCropTransformation argInitial,
        KRTImagePickerCropTransformation argWorking, Action<KRTImagePickerCropTransformation> argDone, Action argCancel)
    {
        hasDismissedFTUEView = !argShowHint;
        ftueView.Object.Active = argShowHint;
        ftueView.Alpha = 1;
        UpdateUIPositioning();
        customImage.Sprite = argImage;
        SetCachedScreenDimensions(argStartingSize);
        repositionerMode = argType;
        customCardBackFrame.Object.Active = argType == Mode.CardBack;
        backgroundFrame.Object.Active = argType == Mode.Background;
        backgroundFrame.Aspect = argStartingSize.X / argStartingSize.Y;
        (startingTransformation, workingTransformation) = (argInitial, argWorking);
        (onDone, onCancel) = (argDone, argCancel);
        customImage.SetCallbacks(OnScale, OnPan, OnPointerDown);
        cancelButton.Clicked.Add(OnCancelButtonPressed);
        doneButton.Clicked.Add(OnDoneButtonPressed);
        rotateButton.Clicked.Add(OnRotateButtonPressed);
        UpdateMaterialProperties();
    }

    /// <summary>Takes over the crop that the player has made in another layout.</summary>
    public void ContinueFrom(KRTCustomImageRepositionerElements argOther)
    {
        // The starting crop need not be copied, as the controller passes the same one to each
        // layout. Crops are relative to their area, so this one also suits a frame of another
        // size.
        workingTransformation = argOther.workingTransformation;
        UpdateMaterialProperties();
    }

    public void SetCachedScreenDimensions(Vector2 argSize) => cachedScreenDimension = argSize;

    public void UpdateUIPositioning() => KRTUtil.UpdateFullscreenRectTransformToSafeAreaSize(safeAreaContainer);

    public void OnPointerDown() => DismissFTUEView();

    public void OnPan(Vector2 argMovement)
    {
        // The movement is a fraction of the working area. It is subtracted because the photo's
        // centre lies at minus the offset: a drag of 0.1 along X lowers the offset by 0.1 and so
        // moves the photo by 0.1.
        workingTransformation.offset -= argMovement;
        ClampOffset();
        UpdateMaterialProperties();
    }

    public void OnScale(float argAmount)
    {
        // A turn of the wheel comes without a press, so the hint must be dismissed here as well.
        DismissFTUEView();
        // The scale limits apply to the unrotated photo.
        Vector2 upright = DoesNeedOffestBecauseOfRotation()
            ? workingTransformation.scale / RotationScaleFactor
            : workingTransformation.scale;
        Vector2 start = startingTransformation.scale;
        // Steps and limits are multiples of the starting scale, so width and height keep their
        // proportion. From a start of (1, 1.33), an amount of 0.1 gives (1.1, 1.47), and the upper
        // limit is (2.5, 3.33).
        upright = Vector2.Clamp(upright + start * argAmount, start * MIN_SCALE_FACTOR, start * MAX_SCALE_FACTOR);
        workingTransformation.scale = DoesNeedOffestBecauseOfRotation() ? upright * RotationScaleFactor : upright;
        ClampOffset();
        UpdateMaterialProperties();
    }

    public void OnRotateButtonPressed()
    {
        DismissFTUEView();
        workingTransformation.rotation = ((int)workingTransformation.rotation + 90) % 360;
        // SizeIn swaps the area's sides for a photo on its side, so the scale must change to keep
        // the photo's size. In a 1920 by 1080 area, (1, 1.33) becomes about (1.78, 0.75), which is
        // 1920 by 1440 both before and after.
        workingTransformation.scale = DoesNeedOffestBecauseOfRotation()
            ? workingTransformation.scale * RotationScaleFactor : workingTransformation.scale / RotationScaleFactor;
        UpdateMaterialProperties();
    }

    public void OnDoneButtonPressed()
    {
        Action<KRTImagePickerCropTransformation>? done = onDone;
        ClearCallbacks();
        done?.Invoke(repositionerMode == Mode.CardBack ? InCardFrame() : workingTransformation);
    }

    public void OnCancelButtonPressed()
    {
        Action? cancel = onCancel;
        ClearCallbacks();
        cancel?.Invoke();
    }

    public void ClearCallbacks() => (onDone, onCancel) = (null, null);

    public void CleanupRawImage() => customImage.Sprite = null;

    /// <summary>Fades out the hint on the player's first input.</summary>
    public void DismissFTUEView()
    {
        if (hasDismissedFTUEView)
            return;
        hasDismissedFTUEView = true;
        KRTCanvasGroupAlphaTweener
            .GetPooledTween(1, 0, ftueView, HINT_FADE_DURATION, 0, KRTTweenerBase.TweenEasing.Linear, () => ftueView.Object.Active = false)
            .Start();
    }

    public bool DoesNeedOffestBecauseOfRotation() => workingTransformation.IsOnItsSide;

    // The crop area's size is known only after the layout pass, and changes with the window.
    protected override void OnFrame(float delta)
    {
        if (customImage.workingArea != WorkingArea)
            UpdateMaterialProperties();
    }

    private Vector2 WorkingArea => repositionerMode == Mode.Background ? backgroundFrame.Rect.Size : cachedScreenDimension;

    private Vector2 RotationScaleFactor =>
        new(cachedScreenDimension.X / cachedScreenDimension.Y, cachedScreenDimension.Y / cachedScreenDimension.X);

    // Converts the transformation from canvas-relative to card-relative.
    private KRTImagePickerCropTransformation InCardFrame()
    {
        // Keeps the photo's size and place while changing the unit. With a screen of 1000 by 800
        // and a frame of 250 by 400, share is (4, 2): a scale of (0.5, 0.5) becomes (2, 1), which
        // is 500 by 400 both times, and an offset of 0.1 in X becomes 0.4. For a photo on its
        // side, SizeIn swaps the area's sides, so the scale factors swap to (2, 4).
        Vector2 screen = cachedScreenDimension, frame = customCardBackFrame.Rect.Size;
        Vector2 share = screen / frame;
        return workingTransformation with
        {
            scale = workingTransformation.scale *
                (workingTransformation.IsOnItsSide ? new Vector2(screen.Y / frame.Y, screen.X / frame.X) : share),
            offset = workingTransformation.offset * share,
        };
    }

    // Clamps the offset so that a scaled-down photo cannot leave the window.
    private void ClampOffset()
    {
        Vector2 minMaxPan = CalculateMinMaxPanningValues();
        workingTransformation.offset = Vector2.Clamp(workingTransformation.offset, -minMaxPan, minMaxPan);
    }

    /// <summary>
    /// For an upright photo, half its size plus half the area is the distance at which their edges
    /// meet: a scale of 1 allows an offset of up to 1, and a scale of 0.5 allows 0.75.
    /// </summary>
    private Vector2 CalculateMinMaxPanningValues() =>
        DoesNeedOffestBecauseOfRotation() ? workingTransformation.scale : workingTransformation.scale * 0.5f + new Vector2(0.5f);

    private void UpdateMaterialProperties()
    {
        // The layout pass comes first, since WorkingArea may read the frame's size. The stored
        // area turns drags into fractions and lets OnFrame notice the next change, so it must
        // match the one drawn with.
        Layout.Update();
        customImage.workingArea = WorkingArea;
        KRTImagePickerHandler.UpdateCropperMaterialProperties(customImage, workingTransformation, WorkingArea);
    }
}
