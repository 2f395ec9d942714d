namespace VMC;

/// <summary>The player's name and picture.</summary>
public interface VMCIAvatarManager
{
    /// <summary>Lets the player change them.</summary>
    void ShowAvatarSelectorView();

    string GetUsersCurrentName();

    /// <summary>The place of the player's picture among all.</summary>
    int GetUsersCurrAvatarId();

    Sprite?[] GetAllPlayerAvatars();

    Sprite? GetAvatarForUniqueBotId(int argBotId);

    void UpdateAllAvatars();
}
