namespace VMC.Leagues;

/// <summary>The player's league, and what the next one asks for.</summary>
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
