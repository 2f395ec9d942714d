namespace KRT.UI;

/// <summary>A single-use, full-window view that scrolls lines of text. Its owner dismisses it.</summary>
public class KRTTextScrollViewController : KRTMultiLayoutUI<KRTScrollViewElements>, KRTIPresentableUIView, KRTIFullScreenCover
{
    private readonly List<string> viewEntries = [];

    public Action? delOnDoneButtonPressed { get; set; }

    public override void Init(KRTLayout? argCurrentLayout, KRTLayout? argSupportedLayouts)
    {
        base.Init(argCurrentLayout, argSupportedLayouts);
        ForEachLayout(e => e.SetDoneButtonCallback(OnDoneButtonPressed));
    }

    public void ClearEntries() => viewEntries.Clear();

    /// <summary>The entry appears the next time the view is shown.</summary>
    public void AddEntry(string argText) => viewEntries.Add(argText);

    public void OnDoneButtonPressed() => delOnDoneButtonPressed?.Invoke();

    public override bool IsCovering() => true;

    public virtual void ViewWillBeShown() => ForEachLayout(e => e.LoadEntries(viewEntries));

    public virtual void ViewWasDismissed() => Object.Destroy();

    public virtual bool HandleBackButtonPressed()
    {
        OnDoneButtonPressed();
        return true;
    }
}
