namespace KRT.UI;

/// <summary>One layout of the play menu.</summary>
public partial class KRTPlayMenuElements : KRTMultiLayoutElementBase
{
    /// <summary>A plain list, a list of joined shapes, or one with two footers.</summary>
    public enum PlayMenuType { V5, Simple, Vx }

    public PlayMenuType _playMenuType;
    public Image playeMenuFrame = null!;
    public Label headerLabel = null!;
    public LayoutGroup buttonParent = null!;
    public KRTTextButton? randomDealButton;
    public KRTTextButton? replayDealButton;
    public KRTTextButton? winningDealButton;
    public KRTTextButton? weeklyEventsButton;
    public KRTTextButton? numberedDealButton;
    public KRTTextButton? dailyChallengeButton;
    public KRTTextButton? multiplayerButton;
    public KRTTextButton? closeButton;
    public KRTTextButton? smallCloseButton;

    public bool usingSmallCloseButton;
    public SceneObject? vxTopSpacerForStandardHeader;
    public SceneObject? vxBottomSpacerForStandardHeader;
    public SceneObject? vxTopSpacerForNativeAdHeader;
    public SceneObject? vxBottomSpacerForNativeAdHeader;
    public SceneObject? vxSimpleFooterContainer;
    public SceneObject? vxSimpleFooterReplayDealButtonContainer;
    public KRTTextButton? vxSimpleFooterReplayDealButton;
    public SceneObject? vxSimpleFooterDailyChallengeButtonContainer;
    public KRTTextButton? vxSimpleFooterDailyChallengeButton;
    public SceneObject? vxComplexFooterContainer;
    public KRTTextButton? vxComplexFooterReplayDealButton;
    public KRTTextButton? vxComplexFooterDailyChallengeButton;
    public SceneObject? vxWinningDealsCheckbox;

    /// <summary>Where the daily challenge's badge goes instead of the button's label.</summary>
    public RectTransform[] dailyChallengeBadgeOverrideTargets = [];

    public SceneObject[] puzzlePieceIcons = [];
    public KRTEventBadgeWidget? weeklyEventBadgeWidget;

    public PlayMenuType playMenuType => _playMenuType;
}
