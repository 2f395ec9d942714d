using KRT.Animations;
using KRT.Common;

namespace KRT.UI;

/// <summary>
/// The base of multi-layout view controllers. It owns one variant per layout and shows the one that matches. A controller applies its data
/// to every variant, so the content survives a resize of the window.
/// </summary>
public abstract class KRTMultiLayoutUI<T> : Component, KRTIMultiLayoutUI where T : class, KRTIMultiLayoutElement
{
    private readonly List<T> instancedLayouts = [];

    /// <summary>The variants' templates, in the order of the screen file. If several match, the last one wins.</summary>
    public List<Template> layoutTemplates = [];

    /// <summary>The variant being shown; set by Init.</summary>
    public T currentlyDisplayedElement { get; private set; } = null!;

    /// <summary>The variants instantiated for this device.</summary>
    public IReadOnlyList<T> GetInstancedLayouts => instancedLayouts;

    public virtual bool ShouldDoSpecialFullscreenDim()
    {
        Rect safe = KRTUtil.GetSafeAreaRect();
        return (safe.Width < Window.Width || safe.Height < Window.Height) && this is KRTIDimmableView &&
            currentlyDisplayedElement is KRTIMultiLayoutElementFull { isCovering: true, constrainToSafeArea: true };
    }

    public virtual void DoFirstUpdate() { }

    public virtual void DoUpdate(KRTTimeVals argTimeVals) { }

    public virtual void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        if (argCurrentLayout is not null && argSupportedLayouts is not null)
        {
            for (int i = layoutTemplates.Count - 1; i >= 0; i--)
            {
                KRTLayout layout = KRTLayout.For(layoutTemplates[i].Case);
                if (layout.IsDeviceMatch(argSupportedLayouts.device) && layout.IsPlatformMatch(argCurrentLayout.platform))
                    Instantiate(layoutTemplates[i]);
                else if (layoutTemplates.Count > 1)
                    layoutTemplates.RemoveAt(i);
            }
        }
        if (instancedLayouts.Count == 0)
            Instantiate(layoutTemplates[^1]);
        ShowLayout(argCurrentLayout ?? new KRTLayout());
    }

    public virtual void HandleScreenSizeChanged(KRTLayout argNewLayout) => ShowLayout(argNewLayout);

    public void ShowLayout(KRTLayout argLayout)
    {
        T? before = currentlyDisplayedElement;
        currentlyDisplayedElement = GetMatchingLayout(argLayout, argHideMismatches: true);
        if (currentlyDisplayedElement is KRTIMultiLayoutElementFull full)
            UpdateRectTransformSize(full);
        currentlyDisplayedElement.Object.Active = true;
        if (before is not null && before != currentlyDisplayedElement)
            MoveToShownPosition();
    }

    public T GetMatchingLayout(KRTLayout argLayout, bool argHideMismatches = false)
    {
        T? match = null;
        foreach (T element in instancedLayouts)
        {
            if (match is null && KRTLayout.IsMatch(element.layoutType, argLayout))
                match = element;
            else if (argHideMismatches)
                element.Object.Active = false;
        }
        return match ?? instancedLayouts[^1];
    }

    public virtual void UpdateRectTransformSize(KRTIMultiLayoutElementFull argElement)
    {
        if (argElement.constrainToSafeArea)
        {
            KRTUtil.UpdateFullscreenRectTransformToSafeAreaSize(Rect);
            return;
        }
        Rect.AnchoredPosition = default;
        Rect.SizeDelta = default;
    }

    public void ForEachLayout(Action<T>? argAction)
    {
        if (argAction is null)
            return;
        foreach (T element in instancedLayouts)
            argAction(element);
    }

    /// <summary>Like <see cref="ForEachLayout(Action{T})"/>, for variants of a derived type. Any other variant logs an error.</summary>
    public void ForEachLayout<T2>(Action<T2> argAction) where T2 : class
    {
        foreach (T element in instancedLayouts)
        {
            if (element is T2 wanted)
                argAction(wanted);
            else
                KRTLogger.LogErrorFormat("'{0}' is not '{1}'", element, typeof(T2));
        }
    }

    /// <summary>The current variant's show and dismiss animations.</summary>
    public virtual KRTPresentationParams? GetPresentationParams() =>
        (currentlyDisplayedElement as KRTIMultiLayoutElementFull)?.GetPresentationParams();

    public virtual Transform? GetPresentationTarget() => (currentlyDisplayedElement as KRTIMultiLayoutElementFull)?.GetPresentationTarget();

    /// <summary>Whether the variant shown hides everything below it.</summary>
    public virtual bool IsCovering() => currentlyDisplayedElement is KRTIMultiLayoutElementFull { isCovering: true };

    // The show and dismiss tweens move only the current variant, so one revealed by a resize may still be where it last slid out to.
    private void MoveToShownPosition()
    {
        if (this is not KRTIPresentableUIView view || view.GetPresentationParams() is not { } presentation)
            return;
        KRTTweenerBase? tween =
            KRTUIManager.instance.CreateTweener(view, presentation.presentParameters, argUseCurrentValues: false, argOnComplete: null);
        if (tween is null)
            return;
        tween.SampleTween(1, argIsFinished: true);
        tween.ReturnToPool();
    }

    private void Instantiate(Template template)
    {
        T element = template.Create<T>(Object);
        element.layoutType = KRTLayout.For(template.Case);
        instancedLayouts.Add(element);
    }
}
