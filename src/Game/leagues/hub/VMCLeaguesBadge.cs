namespace VMC.Leagues;

/// <summary>The badge of a league tier, in up to three layers.</summary>
public class VMCLeaguesBadge : Component
{
    public Image baseImage = null!;
    public Image laurelImage = null!;
    public Image prizeImage = null!;

    /// <summary>Shows the badge of the player's tier.</summary>
    public void SetUpLeagueBadgeIcon(VMCLeaguesManager? argLeagues)
    {
        if (argLeagues?.GetCurrentLeagueTier() is not { } tier)
            return;
        SetLayer(baseImage, tier.baseSprite);
        SetLayer(prizeImage, tier.prizeSprite);
        SetLayer(laurelImage, tier.laurelSprite);
    }

    private static void SetLayer(Image layer, Sprite? sprite)
    {
        layer.Sprite = sprite;
        layer.Object.Active = sprite is not null;
    }
}
