using KRT.Common;

namespace KRT.UI;

// The current layout, and the handling of window resizes.
public abstract partial class KRTUIManagerBase<T>
{
    // The long and the short side of the screen that everything is authored for, in canvas units.
    public const float TARGET_WIDTH = 2732, TARGET_HEIGHT = 2048;

    private const float FOUR_THREE_ASPECT_RATIO = 4 / 3f, SAME_RATIO = 0.001f, DRAG_THRESHOLD_DPI = 240;

    private static readonly Static<KRTLayout> s_currentLayout = new(static () => new KRTLayout());

    private int lastScreenWidth, lastScreenHeight;
    private Vector2 lastSafeAreaSize;
    private bool needsToTriggerSizeChange;

    /// <summary>The window's current layout. It is one object that is updated in place, so a stored reference stays current.</summary>
    public static KRTLayout currentLayout => s_currentLayout.Value!;

    public static bool isPortrait => Window.Width < Window.Height;

    public static bool isLandscape => !isPortrait;

    public bool isTablet => KRTUtil.IsDeviceTablet();

    /// <summary>The layouts for which views create variants: this device, in any orientation and aspect ratio.</summary>
    public KRTLayout supportedLayouts { get; private set; } = new();

    /// <summary>The parent of all views. Its children are drawn in order.</summary>
    public RectTransform uiRoot => uiRootCanvas.Rect;

    public Canvas uiRootCanvas { get; private set; } = null!;

    public Canvas overlayCanvas { get; private set; } = null!;

    public RectTransform GetUiRoot() => uiRoot;

    public Canvas GetUIRootCanvas() => uiRootCanvas;

    public RectTransform GetOverlayCanvasRoot() => overlayCanvas.Rect;

    /// <summary>In pixels at 240 DPI.</summary>
    public int defaultDragThreshold { get; set; } = 15;

    /// <summary>Fires in the frame after the views were laid out for a new window size.</summary>
    public KRTEvent DelHandleScreenSizeChanged { get; set; } = new();

    // The room that a view must keep free at each edge, in canvas units.

    public float safeAreaLeftOffset { get; private set; }

    public float safeAreaRightOffset { get; private set; }

    public float safeAreaTopOffset { get; private set; }

    public float safeAreaBottomOffset { get; private set; }

    protected override void OnCreate()
    {
        base.OnCreate();
        uiRootCanvas = Canvas.Create("UI", 0);
        overlayCanvas = Canvas.Create("Overlay", 1);
        CheckCurrentLayout();
    }

    public override void DoFirstUpdate()
    {
        lastScreenWidth = Window.Width;
        lastScreenHeight = Window.Height;
        supportedLayouts = new KRTLayout { device = DeviceOf(isTablet) };
        CheckCurrentLayout();
    }

    public override void DoUpdate(KRTTimeVals argTimeVals)
    {
        if (needsToTriggerSizeChange)
        {
            needsToTriggerSizeChange = false;
            DelHandleScreenSizeChanged.Trigger();
            UpdateUIForPlayfieldChange();
        }
        Vector2 safeAreaSize = KRTUtil.GetSafeAreaRect().Size;
        if (lastScreenWidth != Window.Width || lastScreenHeight != Window.Height || safeAreaSize != lastSafeAreaSize)
        {
            lastScreenWidth = Window.Width;
            lastScreenHeight = Window.Height;
            lastSafeAreaSize = safeAreaSize;
            HandleScreenResize();
        }
        // An index loop, because views may be shown or dismissed during their update.
        for (int i = 0; i < displayedViews.Count; i++)
            displayedViews[i].DoUpdate(argTimeVals);
    }

    /// <summary>Recomputes <see cref="currentLayout"/>.</summary>
    public void CheckCurrentLayout()
    {
        KRTLayout layout = currentLayout;
        layout.device = DeviceOf(isTablet);
        layout.orientation = isPortrait ? KRTLayout.LayoutOrientations.Portrait : KRTLayout.LayoutOrientations.Landscape;
        layout.aspectRatio = GetTargetScreenSizeFactor() < FOUR_THREE_ASPECT_RATIO + SAME_RATIO
            ? KRTLayout.LayoutAspectRatios.FourThree
            : KRTLayout.LayoutAspectRatios.SixteenNine;
        layout.platform = KRTLayout.LayoutPlatforms.Android;
    }

    /// <summary>Lays out all views for a new window size. The canvases have already been resized.</summary>
    public virtual void HandleScreenResize()
    {
        UpdateSafeAreaEdgeOffsets();
        HandleUIChange();
        CheckCurrentLayout();
        foreach (KRTIPresentableUIView view in displayedViews.ToArray())
        {
            if (view is KRTIMultiLayoutUI layouts)
                layouts.HandleScreenSizeChanged(currentLayout);
        }
        if (GetTopmostUI() is { } top)
        {
            CheckIfNeedToShowBannerAd(top);
            CheckForUIVisibility();
        }
        Input.DragThreshold = MathF.Max(1, MathF.Round(KRTUtil.GetScreenDPI() / DRAG_THRESHOLD_DPI * defaultDragThreshold));
        needsToTriggerSizeChange = true;
        // The playfield is laid out and its cards are repainted only in the next frame.
        Engine.SkipDraw();
    }

    /// <summary>Left-handed play mirrors the HUD and some views.</summary>
    public virtual void HandleHandednessChanged(KRTHandedness argHandedness)
    {
        HandleScreenResize();
        foreach (KRTIPresentableUIView view in displayedViews.ToArray())
        {
            if (view is KRTIHandednessChangedHandler handler)
                handler.HandleHandednessChanged(argHandedness);
        }
    }

    /// <summary>Called after the playfield has been laid out for a new window size.</summary>
    public virtual void UpdateUIForPlayfieldChange() { }

    public void UpdateSafeAreaEdgeOffsets()
    {
        Rect safe = KRTUtil.GetSafeAreaRect();
        Vector2 unitsPerPixel = Vector2.One / GetCanvasScaleFactor();
        safeAreaLeftOffset = safe.Min.X * unitsPerPixel.X;
        safeAreaBottomOffset = safe.Min.Y * unitsPerPixel.Y;
        safeAreaRightOffset = (Window.Width - safe.Max.X) * unitsPerPixel.X;
        safeAreaTopOffset = (Window.Height - safe.Max.Y) * unitsPerPixel.Y;
    }

    public virtual Vector2 GetCanvasSizeForOrientation(bool argIsPortrait)
    {
        float longSide = TARGET_HEIGHT * GetTargetScreenSizeFactor();
        return argIsPortrait ? new Vector2(TARGET_HEIGHT, longSide) : new Vector2(longSide, TARGET_HEIGHT);
    }

    public Vector2 GetCanvasSize() => GetCanvasSizeForOrientation(isPortrait);

    /// <summary>Long side over short side.</summary>
    public static float GetTargetScreenSizeFactor() => KRTUtil.GetScreenAspectRatio();

    /// <summary>Pixels per canvas unit.</summary>
    public Vector2 GetCanvasScaleFactor() => new Vector2(Window.Width, Window.Height) / GetCanvasSize();

    public static Vector2 GetScreenDimensionsInInches() => new Vector2(Window.Width, Window.Height) / KRTUtil.GetScreenDPI();

    /// <summary>The position of an anchor, from the canvas's centre. The offset points outwards, beyond the edge.</summary>
    public Vector2 GetCanvasPosition(KRTAnchor argAnchor, Vector2 argOffset = default)
    {
        Vector2 edge = GetCanvasSize() / 2 + argOffset;
        return new Vector2(Side(KRTAnchor.Left, KRTAnchor.Right) * edge.X, Side(KRTAnchor.Bottom, KRTAnchor.Top) * edge.Y);

        float Side(KRTAnchor low, KRTAnchor high) => (argAnchor & low) != 0 ? -1 : (argAnchor & high) != 0 ? 1 : 0;
    }

    /// <summary>The bounds of an element and its active, unmasked descendants, relative to another element.</summary>
    public Bounds CalculateViewBounds(RectTransform argView, RectTransform? argRelativeTo = null)
    {
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        Include(argView.Object, argRelativeTo ?? uiRoot);
        return new Bounds(min, max);

        void Include(SceneObject at, RectTransform from)
        {
            Span<Vector3> corners = stackalloc Vector3[4];
            at.Rect.Corners(corners);
            foreach (Vector3 corner in corners)
            {
                Vector3 place = from.ToLocal(corner);
                (min, max) = (Vector3.Min(min, place), Vector3.Max(max, place));
            }
            if (at.Get<Mask>() is not null)
                return;
            foreach (SceneObject child in at.Children)
            {
                if (child.Active)
                    Include(child, from);
            }
        }
    }

    public Vector2 CalculateViewSize(RectTransform argView, RectTransform? argRelativeTo = null)
    {
        Bounds bounds = CalculateViewBounds(argView, argRelativeTo);
        return new Vector2(bounds.Max.X - bounds.Min.X, bounds.Max.Y - bounds.Min.Y);
    }

    public void MoveUIToOverlayCanvas(Transform argTransform) => argTransform.Object.SetParent(overlayCanvas.Object, keepWorld: false);

    public virtual string GetCurrentDeviceAndOrientationString() =>
        (currentLayout.device == KRTLayout.LayoutDevices.Tablet ? "pad" : "phone") +
        (currentLayout.orientation == KRTLayout.LayoutOrientations.Landscape ? "Landscape" : "Portrait");

    /// <summary>Creates a view and its variants. A presentable view stays inactive until it is shown.</summary>
    public TView InstantiateMultiLayoutUI<TView>(Template argTemplate) where TView : class, KRTIMultiLayoutUI
    {
        TView view = argTemplate.Create<TView>(uiRoot.Object);
        if (view is KRTIPresentableUIView)
            view.Object.Active = false;
        view.Init(currentLayout, supportedLayouts);
        return view;
    }

    /// <summary>Creates a view from a template's path; null if the template is missing.</summary>
    public TView? InstantiateMultiLayoutUI<TView>(Assets.KRTStringBackedSceneObjectAsset? argAsset)
        where TView : class, KRTIMultiLayoutUI =>
        argAsset?.LoadFromResources() is { } template ? InstantiateMultiLayoutUI<TView>(template) : null;

    private static KRTLayout.LayoutDevices DeviceOf(bool tablet) => tablet ? KRTLayout.LayoutDevices.Tablet : KRTLayout.LayoutDevices.Phone;
}
