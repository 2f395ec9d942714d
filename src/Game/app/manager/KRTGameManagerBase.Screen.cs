using KRT.Timer;
using KRT.UI;

namespace KRT.Common;

// The back key, screen orientation and fullscreen.
public abstract partial class KRTGameManagerBase
{
    private KRTScreenOrientation restoreOrientation;

    /// <summary>Whether the back key that is being held was pressed to undo rather than to close a view.</summary>
    private bool _isBackKeyUndoing;

    public virtual void OnAndroidBackButtonPressed()
    {
        if (!baseSettings.backButtonUndo)
        {
            // Esc also acts as the back key, but users do not expect it to minimise the window.
            if (Input.Pressed(Key.Back))
                KRTUtil.AndroidMoveTaskToBack();
            return;
        }
        // Undo only while the player can see and use the cards.
        if (gameLogicBase is not { } logic || !logic.CanCardsBeTouchedRightNow())
            return;
        _isBackKeyUndoing = true;
        logic.StartHoldUndoBehavior();
    }

    public virtual void OnAndroidBackButtonReleased()
    {
        if (!_isBackKeyUndoing || gameLogicBase is not { } logic)
            return;
        _isBackKeyUndoing = false;
        if (!logic.isPerformingHoldUndo && logic.CanCardsBeTouchedRightNow())
            logic.PerformUndo();
        logic.StopHoldUndoBehavior();
    }

    protected virtual void OnEngineSplashScreenDismissed()
    {
        RestoreScreenToSupportedOrientation(false);
        RestoreAndroidFullscreenSetting();
    }

    public KRTScreenOrientation GetSupportedScreenOrientation() => baseSettings.supportedOrientation;

    public void SetSupportedScreenOrientation(KRTScreenOrientation argOrientation)
    {
        baseSettings.supportedOrientation = argOrientation;
        RestoreScreenToSupportedOrientation(false);
    }

    public void RestoreScreenToSupportedOrientation(bool argUseRestoreOrientation) =>
        LockScreenOrientation(argUseRestoreOrientation ? restoreOrientation : baseSettings.supportedOrientation, argUseRestoreOrientation);

    /// <summary>Only records the orientation: on a desktop the user decides the window's shape.</summary>
    public void LockScreenOrientation(KRTScreenOrientation argOrientation, bool argUseRestoreOrientation) =>
        restoreOrientation = argOrientation;

    public void RememberRestoreOrientation() =>
        restoreOrientation = Window.IsPortrait ? KRTScreenOrientation.Portrait : KRTScreenOrientation.Landscape;

    public virtual bool DoesAppSupportAndroidFullscreenSetting() => false;

    public bool ShouldShowAndroidFullscreenSetting() => DoesAppSupportAndroidFullscreenSetting();

    public void RestoreAndroidFullscreenSetting()
    {
        if (ShouldShowAndroidFullscreenSetting() && Window.FullScreen != baseSettings.androidFullscreenSetting)
            Window.FullScreen = baseSettings.androidFullscreenSetting;
    }

    public bool GetAndroidFullscreenSetting() => baseSettings.androidFullscreenSetting;

    public void SetAndroidFullscreenSetting(bool argFullscreen)
    {
        baseSettings.androidFullscreenSetting = argFullscreen;
        RestoreAndroidFullscreenSetting();
        KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.TreasureData, "FullscreenChoice");
    }

    public string GetAndroidFullscreenSettingAnalyticDescription() =>
        !ShouldShowAndroidFullscreenSetting() ? "Unavailable" : baseSettings.androidFullscreenSetting ? "On" : "Off";

    /// <summary>Lays out the UI again after a delay in seconds.</summary>
    public void ResizeAfterTimeDelay(float argTimeDelay) =>
        KRTTimerManager.instance.StartCountdownTimer(argTimeDelay, static _ => KRTUIManager.instance.HandleScreenResize());

    public virtual void SetStatusBarState(bool enabled) => baseSettings.isStatusBarEnabled = enabled;

    public virtual bool ShouldShowStatusBarByDefault() => false;

    public void SetRightHandMode(bool argIsRightHandedMode) =>
        baseSettings.handedness.value = argIsRightHandedMode ? KRTHandedness.Right : KRTHandedness.Left;

    public bool IsRightHandMode() => baseSettings.handedness.value == KRTHandedness.Right;
}
