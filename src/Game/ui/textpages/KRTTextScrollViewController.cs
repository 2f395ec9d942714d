namespace KRT.UI;

/// <summary>A list of lines over the whole window. Its owner takes it away; it is used once.</summary>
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

    /// <summary>Seen from the next showing on.</summary>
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
