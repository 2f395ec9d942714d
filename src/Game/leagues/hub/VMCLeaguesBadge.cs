namespace VMC.Leagues;

/// <summary>The badge of a league, in up to three layers.</summary>
public class VMCLeaguesBadge : Component
{
    public Image baseImage = null!;
    public Image laurelImage = null!;
    public Image prizeImage = null!;

    /// <summary>Shows the player's league. A full badge leaves its upper layers shown or hidden as they were.</summary>
    public void SetUpLeagueBadgeIcon(VMCLeaguesManager? argLeagues)
    {
        if (argLeagues?.GetCurrentLeagueTier().GetBadgeSprites() is not [var ground, .. var layers])
            return;
        baseImage.Sprite = ground;
        if (layers.Count > 0)
            prizeImage.Sprite = layers[0];
        if (layers.Count > 1)
            laurelImage.Sprite = layers[1];
        else
            (prizeImage.Object.Active, laurelImage.Object.Active) = (layers.Count == 1, false);
    }
}
