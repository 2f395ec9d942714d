namespace VMC.Leagues;

/// <summary>The view of a participant's avatar.</summary>
public class VMCLeaguesHubAvatarView : Component
{
    public Image? avatarIcon;

    public void SetAvatarSprite(Sprite? argSprite)
    {
        if (avatarIcon.Live() is { } icon)
            icon.Sprite = argSprite;
    }
}
