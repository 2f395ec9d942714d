/*
 * Holds at most one month's theme at a time. SetTheme drops the old theme before it looks up the
 * new one, so a month without a theme leaves the old image hidden. Fit runs after a new image is
 * set, when the component is enabled and when its rect changes.
 */
using KRT.Common;

namespace KRT.UI.DailyChallenges;

/// <summary>Shows the background image of the month's theme, scaled to cover the rect and cropped evenly on both sides.</summary>
public class KRTThemedDailyChallengeUI : Component
{
    private KRTDailyChallengeTheme? currentTheme;

    public Image? background;

    public void SetTheme(int month)
    {
        if (currentTheme?.month == (Month)month)
            return;
        UnloadCurrentTheme();
        if (KRTDailyChallengesManager.instance.themes?.GetThemeForMonth((Month)month) is not { } theme)
            return;
        currentTheme = theme;
        if (background is null)
            return;
        background.Sprite = theme.LoadBackgroundImage();
        background.Object.Active = background.Sprite is not null;
        Fit();
    }

    public void UnloadCurrentTheme()
    {
        if (currentTheme is not { } theme)
            return;
        if (background is not null)
        {
            // The image is detached before the theme unloads it, so the background does not keep a
            // released sprite.
            background.Object.Active = false;
            background.Sprite = null;
        }
        theme.UnloadBackgroundImage();
        currentTheme = null;
    }

    protected override void OnEnable() => Fit();

    protected override void OnRectChanged() => Fit();

    private void Fit()
    {
        if (background is not { Sprite.Size: var size } || Rect.Width <= 0 || Rect.Height <= 0 || size.X <= 0 || size.Y <= 0)
            return;
        // The larger ratio covers both sides: a 200 by 200 image in a 400 by 800 rect has ratios 2
        // and 4, and becomes 800 by 800.
        background.Rect.SizeDelta = size * MathF.Max(Rect.Width / size.X, Rect.Height / size.Y);
    }
}
