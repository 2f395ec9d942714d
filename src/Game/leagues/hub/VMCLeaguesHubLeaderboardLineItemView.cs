/*
 * Shows one participant of the tier and what the last game changed for them. Populate must come
 * first: it copies the ranks, fills the labels and hides the points badge, because the list reuses
 * its rows for other participants. UpdatePointsReceivedLabel and UpdateMovementIcon then reveal
 * the changes from that stored state, and the alpha setters fade them. The list also reads the
 * stored ranks to work out heights, which it hands back through SetItemViewPosition, so the row
 * never computes its own place.
 */
using System.Globalization;
using KRT.Animations;
using KRT.Localization;
using KRT.UI;

namespace VMC.Leagues;

/// <summary>One row of the leagues leaderboard: a participant, and the changes from the last game.</summary>
public class VMCLeaguesHubLeaderboardLineItemView : Component
{
    /// <summary>
    /// The alpha setters multiply these by their factor: a factor of 0.5 gives the movement icon
    /// 0.5 * 0.6 = 0.3, but the badge 0.5.
    /// </summary>
    public const float POINTS_BADGE_BASE_ALPHA = 1, POINTS_RECEIVED_LABEL_BASE_ALPHA = 1, MOVEMENT_ICON_BASE_ALPHA = 0.6f;

    /// <summary>
    /// N0 groups the digits and drops decimals, so 1234 reads 1,234 in an English culture. The
    /// change format has sections for positive, negative and zero: 25 gives +25, -5 gives -5 and 0
    /// gives 0.
    /// </summary>
    private const string POINTS_FORMAT = "N0", CHANGE_FORMAT = "+#;-#;0";

    /// <summary>
    /// The label's laid-out position, read once in OnCreate so that it predates the animations that
    /// move the label.
    /// </summary>
    private Vector2 _labelPlace;

    public Label rankLabel = null!;
    public VMCLeaguesHubAvatarView avatarView = null!;
    public Label nameLabel = null!;
    public KRTButton? editButton;
    public SceneObject? editButtonContainer;
    public Image pointsReceivedBadgeImage = null!;
    public Label pointsReceivedLabel = null!;
    public Image movementIcon = null!;
    public Sprite movementUpSprite = null!;
    public Sprite movementDownSprite = null!;
    public Label pointsLabel = null!;

    /// <summary>Animates the points badge when it lands.</summary>
    public ClipPlayer badgeAnimation = null!;

    public Clip badgeLandClip = null!;

    /// <summary>
    /// Null until the first Populate; UpdatePointsReceivedLabel and HasPromoted allow for that.
    /// </summary>
    public VMCLeaguesParticipantData? currentParticipant { get; private set; }

    public int tierRank { get; private set; }

    /// <summary>
    /// Together with tierRank this gives the range that ParticipantOutRanked tests. If the player
    /// went from 5 to 2, bots now at 3, 4 and 5 count as passed, and the list first places each of
    /// them one rank higher.
    /// </summary>
    public int previousTierRank { get; private set; }

    public void Populate(VMCLeaguesTierDefinition argTier, VMCLeaguesParticipantData argParticipant)
    {
        currentParticipant = argParticipant;
        tierRank = argParticipant.currentRankInTier;
        previousTierRank = argParticipant.previousRankInTier;
        SetPointsBadgeActive(false);
        ResetAlphas();
        bool isHuman = argParticipant.isHumanPlayer;
        if (editButtonContainer is not null)
            editButtonContainer.Active = isHuman;
        // Only the player's movement shows straight away. Rank 3 after rank 5 compares as
        // negative, which means up. A bot's icon stays hidden until UpdateMovementIcon is called.
        if (isHuman)
            ShowMovement(tierRank.CompareTo(previousTierRank));
        else
            SetMovementIconActive(false);
        avatarView.SetAvatarSprite(isHuman ? VMCLeaguesManager.HumanAvatar : argParticipant.participantDefinition?.avatar);
        UpdatePlayerPointsNumberLabel(argParticipant.currentPoints);
        SetNickname(argParticipant.participantDefinition?.name ?? "");
        rankLabel.Text = $"{tierRank}.";
        if (editButton is not null)
            editButton.Clicked.Set(HandleEditClicked);
        pointsReceivedBadgeImage.Sprite = argTier.GetPointsBadgeSprite();
    }

    /// <summary>
    /// A promotion shows the up arrow whatever the ranks are: rank 1 after rank 1 would otherwise
    /// compare as 0 and hide the icon.
    /// </summary>
    public void UpdateMovementIcon() => ShowMovement(HasPromoted() ? -1 : tierRank.CompareTo(previousTierRank));

    /// <summary>Shows the points from the last game: always for the player, and for a bot only if they are not zero.</summary>
    public void UpdatePointsReceivedLabel()
    {
        // Returning here leaves the badge as it was, which after Populate means hidden.
        if (currentParticipant is not { } participant || (participant.pointsReceivedInLastGame == 0 && !participant.isHumanPlayer))
            return;
        SetPointsBadgeActive(true);
        pointsReceivedLabel.Text = participant.pointsReceivedInLastGame.ToString(CHANGE_FORMAT, CultureInfo.CurrentCulture);
    }

    public void UpdatePlayerPointsNumberLabel(int argPoints) =>
        pointsLabel.Text = argPoints.ToString(POINTS_FORMAT, KRTLocalization.currentCulture);

    public void SetPointsBadgeActive(bool argActive) => pointsReceivedBadgeImage.Object.Active = argActive;

    public void SetMovementIconActive(bool argActive) => movementIcon.Object.Active = argActive;

    public void SetPointsBadgeAlpha(float argFactor) => SetAlpha(pointsReceivedBadgeImage, argFactor * POINTS_BADGE_BASE_ALPHA);

    public void SetPointsReceivedLabelAlpha(float argFactor) => SetAlpha(pointsReceivedLabel, argFactor * POINTS_RECEIVED_LABEL_BASE_ALPHA);

    public void SetMovementIconAlpha(float argFactor) => SetAlpha(movementIcon, argFactor * MOVEMENT_ICON_BASE_ALPHA);

    /// <summary>
    /// A factor of 1 restores the base alphas, not full opacity: the movement icon returns to 0.6.
    /// </summary>
    public void ResetAlphas()
    {
        SetPointsBadgeAlpha(1);
        SetPointsReceivedLabelAlpha(1);
        SetMovementIconAlpha(1);
    }

    public void SetPointsBadgeAnimationClip()
    {
        // The field name is both the key of the clip and the default, so the two lines must keep
        // using the same name. Nothing is played here.
        badgeAnimation.Add(nameof(badgeLandClip), badgeLandClip);
        badgeAnimation.Default = nameof(badgeLandClip);
    }

    /// <summary>Creates the tween that moves the row to another height. The caller starts it.</summary>
    public KRTTweenerBase GetParticipantRankTransitionTweener(
        float argFrom, float argTo, float argDuration, float argDelay, KRTTweenerBase.TweenEasing argEasing)
    {
        // The current X is used for both ends, so the row moves only vertically.
        float x = Rect.AnchoredPosition.X;
        return new KRTAnchoredPositionTweener(new Vector2(x, argFrom), new Vector2(x, argTo), Rect, argDuration, argDelay, argEasing);
    }

    public void SetItemViewPosition(float argHeight) => Rect.AnchoredPosition = Rect.AnchoredPosition with { Y = argHeight };

    public float GetHeight() => Rect.Height;

    public void HandleEditClicked() => VMCLeaguesManager.Avatars?.ShowAvatarSelectorView();

    public void SetNickname(string argName) => nameLabel.Text = argName;

    public void SetAllButtonsInteractable(bool argInteractable)
    {
        if (editButton is not null)
            editButton.Interactable = argInteractable;
    }

    public bool HasPromoted() => currentParticipant is { isPromoting: true };

    public int GetRank() => tierRank;

    public int GetPreviousRank() => previousTierRank;

    public RectTransform GetPointsReceivedLabelRect() => pointsReceivedLabel.Rect;

    public Image GetPointsBadgeImage() => pointsReceivedBadgeImage;

    public ClipPlayer GetPointsBadgeAnimation() => badgeAnimation;

    /// <summary>Returns whether the challenger has just overtaken this row.</summary>
    public bool ParticipantOutRanked(VMCLeaguesHubLeaderboardLineItemView argChallenger) =>
        tierRank >= argChallenger.tierRank && tierRank <= argChallenger.previousTierRank;

    /// <summary>Resets the label's position, which a cancelled points animation may have changed.</summary>
    public void ResetPointsReceivedLabelPlace() => pointsReceivedLabel.Rect.AnchoredPosition = _labelPlace;

    protected override void OnCreate() => _labelPlace = pointsReceivedLabel.Rect.AnchoredPosition;

    // A negative value means up, because better ranks have smaller numbers.
    private void ShowMovement(int direction)
    {
        // Equal ranks hide the icon. The down sprite is still assigned then, but it is not seen.
        SetMovementIconActive(direction != 0);
        movementIcon.Sprite = direction < 0 ? movementUpSprite : movementDownSprite;
    }

    private static void SetAlpha(Graphic graphic, float alpha) => graphic.Color = graphic.Color.WithAlpha(alpha);
}
