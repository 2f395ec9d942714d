using KRT.Timer;

namespace KRT.UI;

/// <summary>The elements of one layout of an FTUE help popup. It can disable Close until the last page has been seen.</summary>
public class KRTFTUEHelpElements : KRTPaginatedPopupElements
{
    private const float FLASH_COUNTDOWN_DURATION = 4, FLASH_INTENSITY = 0.8f, FLASH_CYCLE = 1.5f, FLASH_TIME = 0.2f;

    private KRTTimerBase? flashCountdownTimer;
    private bool reachedFinalPage;

    public bool keepOpenUntilEnd;
    public KRTImageFlasher nextButtonFlasher = null!;
    public KRTImageFlasher closeButtonFlasher = null!;

    public override void UpdateNavigation()
    {
        base.UpdateNavigation();
        reachedFinalPage |= currentPageIndex + 1 == pages.Count;
        SetCloseButtonInteractable(reachedFinalPage || !keepOpenUntilEnd);
        StopFlashing();
        if (keepOpenUntilEnd)
            flashCountdownTimer = new KRTCountdownTimer(FLASH_COUNTDOWN_DURATION, _ => Flash()).Start();
    }

    /// <summary>Removes the pages after this index and returns to the first page.</summary>
    public void SetLastPageIndex(int argIndex) => SetPages(pages[..Math.Min(pages.Count, argIndex + 1)]);

    public void StopFlashing()
    {
        flashCountdownTimer?.Stop();
        flashCountdownTimer = null;
        nextButtonFlasher.SetFlashing(false);
        closeButtonFlasher.SetFlashing(false);
    }

    // Flashes the next button to tap when the player has been idle.
    private void Flash()
    {
        if (keepOpenUntilEnd)
        {
            KRTImageFlasher flasher = reachedFinalPage ? closeButtonFlasher : nextButtonFlasher;
            flasher.SetFlashing(argFlash: true, FLASH_INTENSITY, FLASH_CYCLE, FLASH_TIME, argBlockFrameRateLimiter: true);
        }
    }
}
