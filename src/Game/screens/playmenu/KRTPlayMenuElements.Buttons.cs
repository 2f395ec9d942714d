namespace KRT.UI;

public partial class KRTPlayMenuElements
{
    /// <summary>The buttons behind one id; in the style with two footers some stand twice.</summary>
    public virtual IEnumerable<KRTTextButton> GetPlayMenuButton(PlayMenuButtons button)
    {
        bool isVx = _playMenuType == PlayMenuType.Vx;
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
        return buttons.OfType<KRTTextButton>();
    }
}
