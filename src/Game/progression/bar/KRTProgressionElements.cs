/*
 * Fills the progression bar with title, level and experience from a data source, and fits it to
 * the screen's safe area. Init connects the list and the buttons, then calls ReloadViewData, which
 * pulls everything anew and also runs each time the component is enabled. Until Init has set the
 * data source, a reload does nothing. The first safe-area fit stores the original sizes, and later
 * fits start from them. Fade is shared by the title list, its darkening and the gradient.
 */
using System.Globalization;
using KRT.Animations;
using KRT.Common;
using KRT.Localization;

namespace KRT.UI;

/// <summary>One layout of the progression bar, with the title list below it.</summary>
public partial class KRTProgressionElements : Component, KRTIMultiLayoutElement
{
    private KRTIProgressionElementsDataSource? dataSource;
    private (uint Xp, uint Threshold) shownXp;
    private float originalElementsHeight, originalElementsOffsetXMin, originalElementsOffsetXMax;
    private bool updatedHeightForSafeArea, storedOriginalSizes;

    public CanvasGroup showHideCanvasGroup = null!;
    public RectTransform presentationTarget = null!;
    public float showHideOffsetY;
    public RectTransform barContainer = null!;

    /// <summary>Opens and closes the title list.</summary>
    public Button barButton = null!;

    public Label textCurrentTitle = null!;
    public RectTransform? titleBadge;
    public LocalizeText barLvlLabel = null!;

    [Unbound("The text has no shadow label.")]
    public LocalizeText? barLvlLabelShadow;

    /// <summary>The level number on the coin icon.</summary>
    public Label? levelNumber;

    public LocalizeText barXPLabel = null!;

    [Unbound("The text has no shadow label.")]
    public LocalizeText? barXPLabelShadow;

    /// <summary>Shown only while the bar is interactable.</summary>
    public Image[] interactableGraphics = [];

    public KRTHorizontalFill sliderXP = null!;

    public CanvasGroup shortenedAnimationGradient = null!;
    public RectTransform landscapeContentSafeArea = null!;

    public virtual KRTLayout layoutType { get; set; } = new();

    /// <summary>
    /// The data source is set first because ReloadViewData and the handlers read it. A second call
    /// would replace the list callbacks, which are assigned, but the click handlers are added.
    /// </summary>
    public void Init(KRTIProgressionElementsDataSource argDataSource)
    {
        dataSource = argDataSource;
        titleList.titleSelected = HandleTitleViewItemSelected;
        titleList.genderSelected = HandleTitleGenderSelected;
        titleList.scrollPercentChanged = HandleTitleScrollChanged;
        barButton.Clicked.Add(ToggleShowHideTitlesList);
        titlesDarkening.Clicked.Add(HandleTitleDarkeningClicked);
        ReloadViewData();
    }

    public void ReloadViewData()
    {
        if (dataSource is not { } source)
            return;
        TriggerNewTitlesAwarded();
        ShowLevel(source.GetCurrentLevel());
        ShowXp(source.GetXpSinceLevel(), source.GetXpToNextLevel());
        SetInteractable(source.CanTitleBeChanged());
        if (source.IsTitlePopupVisible())
            ShowTitlesView(argAnimated: false);
        else
            HideTitlesView(argAnimated: false);
    }

    public void SetInteractable(bool argInteractable)
    {
        foreach (Image graphic in interactableGraphics)
            graphic.Enabled = argInteractable;
        if (argInteractable && KRTProgressionManager.instance.GetNumNewTitles() > 0)
            ShowNewTitlesBadge();
        else
            HideNewTitlesBadge();
        showHideCanvasGroup.Interactable = argInteractable;
    }

    /// <summary>Shows the badge for titles that the player has not yet seen in the list.</summary>
    public void ShowNewTitlesBadge() => SetBadge(true);

    public void HideNewTitlesBadge() => SetBadge(false);

    /// <summary>
    /// Only rewrites the title text from the data source, and leaves it empty before Init. It also
    /// serves after a change of title or gender.
    /// </summary>
    public void TriggerNewTitlesAwarded() => textCurrentTitle.Text = dataSource?.GetCurrentTitle() ?? "";

    /// <summary>Shows or hides the bar without a tween. A change of visibility cancels a running award animation.</summary>
    public void ToggleVisibility(bool argVisible)
    {
        if (Object.Active != argVisible)
        {
            if (isAnimating)
                CancelAnimations();
            Object.Active = argVisible;
        }
        // Alpha and position are reset even if the active state does not change, so values left by
        // a tween do not remain.
        showHideCanvasGroup.Alpha = argVisible ? 1 : 0;
        presentationTarget.AnchoredPosition = default;
    }

    /// <summary>Where the bar rests once it is fitted to the safe area.</summary>
    public Vector2 GetFinalAnchorPosition()
    {
        UpdateSizesForSafeArea();
        return Vector2.Zero;
    }

    public float GetHeight() => barContainer.Height;

    /// <summary>Extends the bar from the window's top edge into the safe area.</summary>
    public void UpdateSizesForSafeArea(bool anew = false)
    {
        if (updatedHeightForSafeArea && !anew)
            return;
        // Taken before the first resize. Reading them again later would add the safe-area share a
        // second time.
        if (!storedOriginalSizes)
        {
            originalElementsHeight = presentationTarget.Height;
            (originalElementsOffsetXMin, originalElementsOffsetXMax) =
                (landscapeContentSafeArea.LowOffset.X, landscapeContentSafeArea.HighOffset.X);
            storedOriginalSizes = true;
        }
        Vector2 scale = KRTUIManager.instance.GetCanvasScaleFactor(), canvas = KRTUIManager.instance.GetCanvasSize();
        Rect safe = KRTUtil.GetSafeAreaRect();
        // The safe rectangle is divided by the scale to get canvas units. With a canvas height of
        // 1000, a safe top edge at 1880, a scale of 2 and an original height of 100, the result is
        // 1000 - 940 + 100 = 160.
        presentationTarget.SetHeight(canvas.Y - (safe.Y + safe.Height) / scale.Y + originalElementsHeight);
        // Both sides get half of the missing width, even if the unsafe strip is on one side, which
        // keeps the inset symmetric. A canvas width of 800 and a safe width of 1400 at scale 2
        // give (800 - 700) / 2 = 50.
        float margin = MathF.Abs(canvas.X - safe.Width / scale.X) / 2;
        landscapeContentSafeArea.LowOffset = landscapeContentSafeArea.LowOffset with { X = originalElementsOffsetXMin + margin };
        landscapeContentSafeArea.HighOffset = landscapeContentSafeArea.HighOffset with { X = originalElementsOffsetXMax - margin };
        updatedHeightForSafeArea = true;
    }

    public void ShowShortenedAnimationGradient(bool argAnimated) => Fade(shortenedAnimationGradient, 0, 1, argAnimated, null);

    /// <summary>
    /// Starts from the current alpha, so hiding during the fade-in does not jump to full strength
    /// first.
    /// </summary>
    public void HideShortenedAnimationGradient(bool argAnimated) =>
        Fade(shortenedAnimationGradient, shortenedAnimationGradient.Alpha, 0, argAnimated, null);

    protected override void OnEnable() => ReloadViewData();

    private void ShowLevel(uint level)
    {
        barLvlLabel.SetOverrideId(LocKey.KRT.PROGRESSION_BAR_LEVEL, level);
        barLvlLabelShadow?.SetOverrideId(LocKey.KRT.PROGRESSION_BAR_LEVEL, level);
        if (levelNumber is not null)
            levelNumber.Text = level.ToString(CultureInfo.CurrentCulture);
    }

    private void ShowXp(uint xp, uint threshold)
    {
        // The cast avoids an integer division, which would give 0 for 150 of 300 instead of 0.5.
        // Experience above the threshold shows as a full bar.
        sliderXP.FillAmount = Math.Clamp(xp / (float)threshold, 0, 1);
        if (shownXp == (xp, threshold))
            return;
        shownXp = (xp, threshold);
        string gathered = xp.ToDelimitedString(), needed = threshold.ToDelimitedString();
        barXPLabel.SetOverrideId(LocKey.KRT.PROGRESSION_BAR_XP, gathered, needed);
        barXPLabelShadow?.SetOverrideId(LocKey.KRT.PROGRESSION_BAR_XP, gathered, needed);
    }

    private void SetBadge(bool visible)
    {
        if (titleBadge is not null)
            titleBadge.Object.Active = visible;
    }

    /// <summary>
    /// Without animation the group takes the end alpha at once, and neither from nor completed is
    /// used. A caller that relies on the callback must therefore pass animated as true, as
    /// HideTitlesView does.
    /// </summary>
    private void Fade(CanvasGroup? group, float from, float to, bool animated, KRTTweenerBase.OnTweenCompletedCallback? completed)
    {
        if (group is null)
            return;
        if (animated)
        {
            KRTCanvasGroupAlphaTweener.GetPooledTween(
                from, to, group, titlesShowHideDuration, 0, titlesShowHideAlphaTween, completed).Start();
        }
        else
        {
            group.Alpha = to;
        }
    }
}
