/*
 * Shows the level, the reward and the optional celebration in one layout of the popup. The popup's
 * controller calls LoadData and SetCloseCallback on each layout. The done button is wired once, in
 * OnCreate, to a handler that reads the callback at the time of the click, so the callback can be
 * set or replaced later without touching the button.
 */
using System.Globalization;
using KRT.Common;
using KRT.Localization;

namespace KRT.UI;

/// <summary>One layout of the level-up popup.</summary>
public class KRTLevelUpElements : KRTMultiLayoutElementBase
{
    private Action? onCloseCallback;

    public CanvasGroup showHideCanvasGroup = null!;
    public LocalizeText txtLevel = null!;

    [Unbound("The text has no shadow label.")]
    public LocalizeText? txtLevelShadow;

    /// <summary>The level number on the coin icon.</summary>
    public Label? levelNumber;

    public Label txtReward = null!;

    /// <summary>The celebration shown at significant levels.</summary>
    public SceneObject significantLevelObject = null!;

    public float significantLevelAnimationLength = 7;

    public KRTTextButton doneButton = null!;

    public virtual void LoadData(uint argLevel, bool argIsSignificant, string? argRewardText)
    {
        txtLevel.SetOverrideId(LocKey.KRT.YOUVE_REACHED_LEVEL_X, argLevel);
        txtLevelShadow?.SetOverrideId(LocKey.KRT.YOUVE_REACHED_LEVEL_X, argLevel);
        if (levelNumber is not null)
            levelNumber.Text = argLevel.ToString(CultureInfo.CurrentCulture);
        txtReward.Text = argRewardText ?? "";
        // Without a reward, null or empty, the label is hidden as well as blank.
        txtReward.Object.Active = !string.IsNullOrEmpty(argRewardText);
        // LoadData only switches the celebration on; StopSignificantLevelCelebration switches it
        // off.
        if (!argIsSignificant)
            return;
        // The limiter's timer is given the length of the animation, 7 by default, as the
        // celebration starts.
        KRTGameManagerBase.instance.ResetFrameRateLimiterTimer(significantLevelAnimationLength);
        significantLevelObject.Active = true;
    }

    public void StopSignificantLevelCelebration() => significantLevelObject.Active = false;

    public void SetCloseCallback(Action? argCallback) => onCloseCallback = argCallback;

    public void HandleDoneButtonCallback() => onCloseCallback?.Invoke();

    protected override void OnCreate()
    {
        base.OnCreate();
        doneButton.Clicked.Add(HandleDoneButtonCallback);
    }
}
