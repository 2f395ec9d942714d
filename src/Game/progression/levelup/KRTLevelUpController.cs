namespace KRT.UI;

/// <summary>Tells of a new level and what it brought.</summary>
public partial class KRTLevelUpController : KRTMultiLayoutUI<KRTLevelUpElements>, KRTIDimmableView, KRTIPopup
{
    private Action? handleDismissedCallback;

    public KRTBackgroundDimmer bgDim = null!;
    public float delayBeforeAutoProgressionRefresh = 0.5f;

    /// <summary>How far the box moves down on upright phones, where the experience bar stands above it.</summary>
    public int levelUpPopupOffset = -140;

    public virtual KRTBackgroundDimmer? dimmer => bgDim;

    public virtual void SetData(int argLevel, string argRewardText, Action? argOnDone)
    {
        handleDismissedCallback = argOnDone;
        ForEachLayout(e =>
        {
            e.LoadData(argLevel, argRewardText);
            e.doneButton.Clicked.Add(HandleDialogCloseClicked);
        });
    }

    public void HandleDialogCloseClicked() => handleDismissedCallback?.Invoke();

    public virtual void ViewWasDismissed() => Object.Destroy();

    public virtual bool HandleBackButtonPressed()
    {
        HandleDialogCloseClicked();
        return true;
    }
}
