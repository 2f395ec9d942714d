using KRT.UI;

namespace VMC.Leagues;

/// <summary>The results header of a leagues game: it shows the tier in which the game was played.</summary>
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
