using KRT.UI;

namespace VMC.Leagues;

/// <summary>The head of the results of a leagues' game: the league it was played in.</summary>
public class VMCLeaguesResultsHeaderContentView : Component
{
    public KRTLayout layoutType { get; set; } = new();

    public Label headerLabel = null!;
    public Label subHeaderLabel = null!;
    public VMCLeaguesBadge tierBadge = null!;

    public void Populate()
    {
        tierBadge.Object.Active = headerLabel.Object.Active = subHeaderLabel.Object.Active = true;
        tierBadge.SetUpLeagueBadgeIcon(VMCLeaguesManager.instance);
        headerLabel.Text = VMCLeaguesManager.instance.GetLastSeenLeagueTier().tierTitle.Get();
    }

    public void SetHeaderLabel(string argText) => subHeaderLabel.Text = argText;
}
