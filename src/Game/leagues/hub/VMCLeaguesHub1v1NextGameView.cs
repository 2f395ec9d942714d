namespace VMC.Leagues;

/// <summary>The hub's next-game footer for games in which the player has a team.</summary>
public class VMCLeaguesHub1v1NextGameView : VMCLeaguesHubNextGameView
{
    public List<VMCLeaguesHubAvatarView> playerTeamAvatars = [];

    public override void UpdateAvatars()
    {
        for (int i = 0; i < playerTeamAvatars.Count; i++)
            playerTeamAvatars[i].SetAvatarSprite(i == 0 ? VMCLeaguesManager.HumanAvatar : null);
        base.UpdateAvatars();
    }
}
