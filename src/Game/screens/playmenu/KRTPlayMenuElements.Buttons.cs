/*
 * Finds, shows and decorates the buttons of one play menu layout. GetPlayMenuButton maps an id to
 * the buttons of the layout's style, and the code for interaction, sprites and visible buttons
 * builds on it, as do the controller's setters. Visibility is stored in each button's
 * Object.Active, from which the Vx footers and the Simple style's sprites are derived. Both need a
 * refresh after a change: the controller updates the footers at once and the sprites when the menu
 * is about to be shown.
 */
using KRT.Common;
using KRT.Extensions;

namespace KRT.UI;

public partial class KRTPlayMenuElements
{
    private static readonly PlayMenuButtons[] s_allButtons = Enum.GetValues<PlayMenuButtons>();

    /// <summary>
    /// The badge state last applied to this layout. The controller updates only the displayed
    /// layout, so each one compares against its own flag.
    /// </summary>
    private bool hasDailyChallengeButtonBadges;

    /// <summary>Returns the buttons for an id. In the Vx style, which has two footers, some ids have two buttons.</summary>
    public virtual IEnumerable<KRTTextButton> GetPlayMenuButton(PlayMenuButtons button)
    {
        bool isVx = _playMenuType == PlayMenuType.Vx;
        // The last arm takes any id not named above. A new enum member without its own arm would
        // therefore return the random deal button, and GetAllVisibleButtons would list that button
        // once more.
        KRTTextButton?[] buttons = button switch
        {
            PlayMenuButtons.ReplayDeal when isVx => [vxSimpleFooterReplayDealButton, vxComplexFooterReplayDealButton],
            PlayMenuButtons.ReplayDeal => [replayDealButton],
            PlayMenuButtons.WinningDeal => [winningDealButton],
            PlayMenuButtons.WeeklyEvents => [weeklyEventsButton],
            PlayMenuButtons.NumberedDeal => [numberedDealButton],
            PlayMenuButtons.DailyChallenge when isVx => [vxSimpleFooterDailyChallengeButton, vxComplexFooterDailyChallengeButton],
            PlayMenuButtons.DailyChallenge => [dailyChallengeButton],
            PlayMenuButtons.Multiplayer => [multiplayerButton],
            PlayMenuButtons.Close => [usingSmallCloseButton ? smallCloseButton : closeButton],
            _ => [randomDealButton],
        };
        // OfType drops null entries, so a button missing from the layout gives an empty sequence
        // and callers need no null check.
        return buttons.OfType<KRTTextButton>();
    }

    public virtual void SetInteractionWithAllPlayMenuButtons(bool canInteract)
    {
        foreach (PlayMenuButtons id in s_allButtons)
        {
            // These two keep the state set through SetPlayMenuButtonInteraction. The others are
            // overwritten, and since ViewWillBeShown passes true, disabling one of them before the
            // menu is shown does not last.
            if (id is PlayMenuButtons.WeeklyEvents or PlayMenuButtons.Close)
                continue;
            foreach (KRTTextButton button in GetPlayMenuButton(id))
                button.Interactable = canInteract;
        }
    }

    public int GetNumButtonsVisible() => GetAllVisibleButtons().Count;

    /// <summary>
    /// The result is in enum order, not screen order. Each button's own state is tested, not that
    /// of its container, so in the Vx style a visible replay deal can count twice, once per footer.
    /// </summary>
    public List<KRTTextButton> GetAllVisibleButtons() =>
    [
        .. s_allButtons.Where(static id => id != PlayMenuButtons.Close).SelectMany(GetPlayMenuButton).Where(static b => b.Object.Active),
    ];

    /// <summary>Runs the close button's action. Returns false when there is no close button.</summary>
    public bool FakeClickCloseButton()
    {
        if (GetPlayMenuButton(PlayMenuButtons.Close).FirstOrDefault() is not { } close)
            return false;
        close.Clicked.Fire();
        return true;
    }

    public void SetPlayMenuButtonSprite(PlayMenuButtons id, Sprite sprite)
    {
        foreach (KRTTextButton button in GetPlayMenuButton(id))
        {
            if (button.Object.Get<Image>() is { } image)
                image.Sprite = sprite;
        }
    }

    /// <summary>Switches between the two close buttons and moves the button list to fit the active one.</summary>
    public void SetUsingSmallCloseButton(bool useSmall)
    {
        // Nothing is touched when the value stays the same, so a layout must start with its close
        // buttons and list position matching the field.
        if (usingSmallCloseButton == useSmall)
            return;
        usingSmallCloseButton = useSmall;
        if (closeButton is not null)
            closeButton.Object.Active = !useSmall;
        if (smallCloseButton is not null)
            smallCloseButton.Object.Active = useSmall;
        if ((useSmall ? smallCloseButton : closeButton) is not { } close)
            return;
        RectTransform list = buttonParent.Rect;
        // The list goes to the button's height plus twice its offset: with the button at Y 20 and
        // 80 high, that is 120. The value does not build on the list's old position, so repeated
        // switching causes no drift.
        list.AnchoredPosition = list.AnchoredPosition with { Y = 2 * close.Rect.AnchoredPosition.Y + close.Rect.Height };
    }

    public void SetPuzzlePieceIconsEnabled(bool enabled)
    {
        foreach (SceneObject icon in puzzlePieceIcons)
            icon.Active = enabled;
    }

    public void SetWeeklyEventsBadge(bool enabled, Sprite? picture)
    {
        if (weeklyEventBadgeWidget is not { } badge)
            return;
        badge.Object.Active = enabled;
        // Without a picture the badge keeps its previous sprite.
        if (picture is not null)
            badge.badgeImage.Sprite = picture;
    }

    /// <summary>Adds or removes the daily challenge's reminder badge. It is touched only when its state changes.</summary>
    public void HandleDailyChallengeButtonBadging()
    {
        if (KRTDailyChallengesManager.instance is not { } daily)
            return;
        bool badge = daily.ShouldBadgeFeature();
        if (badge == hasDailyChallengeButtonBadges)
            return;
        if (dailyChallengeBadgeOverrideTargets.Length > 0)
        {
            foreach (RectTransform target in dailyChallengeBadgeOverrideTargets)
                SetBadge(target, badge);
        }
        else
        {
            Layout.Update();
            foreach (KRTTextButton button in GetPlayMenuButton(PlayMenuButtons.DailyChallenge))
            {
                // SetBadge returns null after a removal, so the options are applied only to a
                // badge just attached.
                SetBadge(button.label.Rect, badge)?.ApplyOptions(new KRTButtonBadgeOptions(
                    KRTBadge.Location.TopRight, PivotPreset.MiddleLeft, new Vector2(10, -10), KRTUIManager.instance.isTablet ? 0.5f : 1));
            }
        }
        if (badge)
            daily.MarkFeatureBadged();
        hasDailyChallengeButtonBadges = badge;

        static KRTBadge? SetBadge(RectTransform target, bool show)
        {
            if (show)
                return KRTBadge.Attach(target);
            KRTBadge.Remove(target);
            return null;
        }
    }

    /// <summary>Shows the complex footer while the multiplayer button is visible, and the simple footer otherwise.</summary>
    public void OnPlayMenuButtonVisibilityChanged()
    {
        // Without a multiplayer button there is nothing to choose the footer by, and both stay as
        // they are.
        if (_playMenuType != PlayMenuType.Vx || multiplayerButton is not { } races)
            return;
        SetActive(vxComplexFooterContainer, races.Object.Active);
        SetActive(vxSimpleFooterContainer, !races.Object.Active);
        // The containers follow their buttons even while the simple footer is hidden, so they are
        // already right when it is shown again.
        SetActive(vxSimpleFooterReplayDealButtonContainer, vxSimpleFooterReplayDealButton is { Object.Active: true });
        SetActive(vxSimpleFooterDailyChallengeButtonContainer, vxSimpleFooterDailyChallengeButton is { Object.Active: true });

        static void SetActive(SceneObject? part, bool active)
        {
            if (part is not null)
                part.Active = active;
        }
    }

    /// <summary>Sets the sprites of the Simple style's joined buttons, so that the list is rounded at its top and bottom.</summary>
    public void UpdateSimpleMenuSprites()
    {
        if (_playMenuType != PlayMenuType.Simple)
            return;
        List<KRTTextButton> buttons = GetAllVisibleButtons();
        if (buttons.Count == 0)
        {
            KRTLogger.LogError("UpdateSimpleMenuSprites() - Play Menu doesn't have any visible buttons");
            return;
        }
        bool isTopTaken = IsTopTaken;
        // The list arrives in enum order, but the sprites depend on the order on screen, which
        // MovePlayMenuButtonToTop can change.
        buttons.Sort(static (a, b) => a.Object.Index.CompareTo(b.Object.Index));
        for (int i = 0; i < buttons.Count; i++)
        {
            // The order of the cases matters. Three buttons become Top, Middle and Bottom, or
            // TopNativeAd, Middle and Bottom when something is above them. A lone button is Single
            // if the top is free, and otherwise Bottom, because the last position is tested before
            // the first.
            buttons[i].Object.Get<KRTSimplePlayMenuButton>()?.SetupSimpleButton(
                buttons.Count == 1 && !isTopTaken ? KRTSimplePlayMenuButton.SimpleButtonType.Single :
                i == buttons.Count - 1 ? KRTSimplePlayMenuButton.SimpleButtonType.Bottom :
                i > 0 ? KRTSimplePlayMenuButton.SimpleButtonType.Middle :
                isTopTaken ? KRTSimplePlayMenuButton.SimpleButtonType.TopNativeAd : KRTSimplePlayMenuButton.SimpleButtonType.Top);
        }
    }

    /// <summary>
    /// Uses the header manager's instance directly, so the caller checks FeatureIsSupported first.
    /// </summary>
    public void AttachPlayMenuHeaderIfNeeded()
    {
        if (KRTPlayMenuHeaderManager.instance.AttachPlayMenuHeaderButtonIfNeeded(
            layoutType, buttonParent.Object, KRTPlayMenuHeaderManager.PLAY_MENU_HEADER) is not { } header)
        {
            KRTLogger.LogError("Could not create play menu header to attach!");
            return;
        }
        // The header takes the first place and then the ad takes it over, so under a common parent
        // the ad ends up above the header. Swapping the two steps would reverse that.
        header.Object.Index = 0;
        if (nativeAdsObject is { } advert)
            advert.Object.Index = 0;
    }
}
