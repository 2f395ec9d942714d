namespace KRT.UI;

/// <summary>One layout of the play menu.</summary>
public partial class KRTPlayMenuElements : KRTMultiLayoutElementBase
{
    /// <summary>V5 is a plain list, Simple a list of joined buttons, and Vx a list with two footers.</summary>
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

    /// <summary>If set, the daily challenge badge is attached to these instead of the button's label.</summary>
    public RectTransform[] dailyChallengeBadgeOverrideTargets = [];

    public SceneObject[] puzzlePieceIcons = [];
    public KRTEventBadgeWidget? weeklyEventBadgeWidget;

    public PlayMenuType playMenuType => _playMenuType;
}
