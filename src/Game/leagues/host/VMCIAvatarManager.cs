namespace VMC;

/// <summary>Manages the player's name and avatar.</summary>
public interface VMCIAvatarManager
{
    /// <summary>Shows the view in which the player changes the name and avatar.</summary>
    void ShowAvatarSelectorView();

    string GetUsersCurrentName();

    /// <summary>Returns the index of the player's avatar in <see cref="GetAllPlayerAvatars"/>.</summary>
    int GetUsersCurrAvatarId();

    Sprite?[] GetAllPlayerAvatars();

    Sprite? GetAvatarForUniqueBotId(int argBotId);

    void UpdateAllAvatars();
}
