/*
 * Opens and closes the title list that belongs to the bar, and applies what the player picks in
 * it. Whether the list is open, and how far it is scrolled, is stored in the data source, so
 * ReloadViewData can restore both by calling ShowTitlesView or HideTitlesView without animation.
 * An animated close runs HideTitlesView twice: first to start the fade, then from the fade's
 * callback to switch the objects off. hasShownTitlesList limits the marking of titles as seen to
 * the first pass.
 */
using KRT.Animations;
using KRT.Audio;
using KRT.Common;

namespace KRT.UI;

// The title list that drops down from the bar.
public partial class KRTProgressionElements
{
    /// <summary>
    /// NO_SCROLL is negative so that it fails the test for 0 or more in ShowTitlesView, which then
    /// scrolls to the selected title.
    /// </summary>
    private const float FULLY_VISIBLE = 0.99f, NO_SCROLL = -1;

    private bool hasInitializedList, hasShownTitlesList;

    public CanvasGroup titlesCanvasGroup = null!;
    public float titlesShowHideDuration = 0.2f;
    public KRTTweenerBase.TweenEasing titlesShowHideAlphaTween;
    public KRTTitleScrollList titleList = null!;

    /// <summary>Darkens the rest of the window while the list is open; a tap on it closes the list.</summary>
    public CanvasGroup titlesDarkeningBG = null!;

    public Button titlesDarkening = null!;

    public void ToggleShowHideTitlesList()
    {
        if (dataSource?.IsTitlePopupVisible() == true)
            HideTitlesView(argAnimated: true);
        else
            ShowTitlesView(argAnimated: true);
    }

    public void ShowTitlesView(bool argAnimated)
    {
        if (dataSource is not { } source)
            return;
        titlesCanvasGroup.Object.Active = true;
        if (!hasInitializedList)
        {
            hasInitializedList = true;
            titleList.Init();
        }
        titleList.GenerateListData();
        titleList.ReloadListData();
        if (source.GetTitlesScrollPercent() is >= 0 and var percent)
            titleList.ScrollToPercent(percent);
        else
            titleList.ScrollToSelectedItem();
        hasShownTitlesList = true;
        source.SetTitlePopupVisible(true);
        if (argAnimated)
            KRTCoreAudioHooks.instance.progressionTitlePickerShow.PlayNullCheck();
        Fade(titlesCanvasGroup, 0, 1, argAnimated, null);
        titlesDarkeningBG.Object.Active = true;
        Fade(titlesDarkeningBG, 0, 1, argAnimated, null);
        KRTGameManagerBase.instance.AddFrameRateLimiterBlocker(titleList.TitlesListFrameRateBlocker);
    }

    /// <summary>Closing the list marks all titles as seen.</summary>
    public void HideTitlesView(bool argAnimated)
    {
        // ReloadViewData also hides a list that was never opened; without this check, its new
        // titles would count as seen.
        if (hasShownTitlesList)
        {
            KRTProgressionManager.instance.MarkAllTitlesAsSeen();
            KRTUIManager.instance.AllNewTitlesHaveBeenSeen();
            HideNewTitlesBadge();
            hasShownTitlesList = false;
        }
        if (argAnimated)
        {
            // An animated close forgets the scroll position, so the next opening starts at the
            // selected title.
            dataSource?.SetTitlesScrollPercent(NO_SCROLL);
            KRTCoreAudioHooks.instance.progressionTitlePickerHide.PlayNullCheck();
            // The popup stays marked as visible until this callback runs, so a tap on the bar
            // button during the fade starts another hide, from the alpha reached so far.
            Fade(titlesCanvasGroup, titlesCanvasGroup.Alpha, 0, animated: true, () => HideTitlesView(argAnimated: false));
            Fade(titlesDarkeningBG, titlesDarkeningBG.Alpha, 0, animated: true, null);
            return;
        }
        titleList.StopScrolling();
        titlesCanvasGroup.Alpha = titlesDarkeningBG.Alpha = 0;
        dataSource?.SetTitlePopupVisible(false);
        titlesCanvasGroup.Object.Active = titlesDarkeningBG.Object.Active = false;
        KRTGameManagerBase.instance.RemoveFrameRateLimiterBlocker(titleList.TitlesListFrameRateBlocker);
    }

    public void HandleTitleDarkeningClicked() => HideTitlesView(argAnimated: true);

    public void HandleTitleViewItemSelected(KRTTitleData argTitle)
    {
        KRTProgressionManager progression = KRTProgressionManager.instance;
        // Picking the title that is already selected closes the list; picking another one changes
        // the title and leaves the list open.
        if (progression.GetSelectedTitleID() == argTitle.titleID)
        {
            HideTitlesView(argAnimated: true);
            return;
        }
        KRTCoreAudioHooks.instance.progressionTitlePickerPick.PlayNullCheck();
        progression.SetSelectedTitleID(argTitle.titleID);
        TriggerNewTitlesAwarded();
    }

    public void HandleTitleGenderSelected(KRTGender argGender)
    {
        KRTCoreAudioHooks sounds = KRTCoreAudioHooks.instance;
        // No sound plays for a gender reported while the list is hidden or still fading, at an
        // alpha of 0.99 or less.
        if (titlesCanvasGroup.Alpha > FULLY_VISIBLE)
            (argGender == KRTGender.Male ? sounds.progressionGenderMalePicked : sounds.progressionGenderFemalePicked).PlayNullCheck();
        KRTProgressionManager.instance.SetTitleGenderSelected(argGender);
        TriggerNewTitlesAwarded();
    }

    public void HandleTitleScrollChanged(float argPercent) => dataSource?.SetTitlesScrollPercent(argPercent);

    public void SetGenderSelectionAvailable(bool argAvailable) => titleList.SetTabAreaVisible(argAvailable);
}
