namespace VMC.Leagues;

/// <summary>The view of the player's tier and the points needed for the next one.</summary>
public class VMCLeaguesHubPlayerTierView : Component
{
    public Label tierLabel = null!;
    public VMCLeaguesBadge tierBadge = null!;
    public Label progressLabel = null!;

    public void Populate()
    {
        VMCLeaguesManager leagues = VMCLeaguesManager.instance;
        tierBadge.SetUpLeagueBadgeIcon(leagues);
        tierLabel.Text = leagues.GetCurrentLeagueTierName();
        progressLabel.Text = leagues.GetProgressForNextTierFormattedText();
    }
}
