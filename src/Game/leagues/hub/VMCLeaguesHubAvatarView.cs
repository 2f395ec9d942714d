namespace VMC.Leagues;

/// <summary>Somebody's picture.</summary>
public class VMCLeaguesHubAvatarView : Component
{
    public Image? avatarIcon;

    public void SetAvatarSprite(Sprite? argSprite)
    {
        if (avatarIcon.Live() is { } icon)
            icon.Sprite = argSprite;
    }
}
