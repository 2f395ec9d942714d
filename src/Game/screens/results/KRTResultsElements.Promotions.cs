using KRT.CrossPromotion;

namespace KRT.UI;

// The cross-promotion button, and room for the cross-promotion tray.
public partial class KRTResultsElements
{
    public static Vector2 GetCrossPromoResultsImageSize() => KRTCrossPromoButton.GetCrossPromoImageSize();

    public void EnableCrossPromoButton()
    {
        crossPromoButtonContainer.Active = crossPromoButton.Object.Active = true;
        crossPromoButton.Init();
    }

    public void DisableCrossPromoButton() => crossPromoButtonContainer.Active = false;

    public bool IsCrossPromoAdReady() => crossPromoButton.IsCrossPromoButtonReady();

    public void TriggerCrossPromoImpression()
    {
        if (Object.ActiveInTree)
            crossPromoButton.ImpressionAction();
    }

    public void ReloadCrossPromoAd()
    {
        if (Object.ActiveInTree)
            KRTCrossPromoManager.instance?.ReloadCrossPromoAd(crossPromoButton.crossPromoTag);
    }

    /// <summary>
    /// Moves the whole layout up, because a layout group positions its contents and the presentation tween moves its panel.
    /// </summary>
    public void AdjustResultsScreenPositionForCrossPromoTray(float argY) => Rect.AnchoredPosition = Rect.AnchoredPosition with { Y = argY };
}
