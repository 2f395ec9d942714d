namespace VMC.Leagues;

/// <summary>A bot as the game knows it.</summary>
public interface VMCIBotDefinition
{
    /// <summary>The same as that of the bot's participant in the leagues.</summary>
    int GetUniqueId();

    Sprite? GetAvatar();

    VMCIBotParameters GetBotParameters();
}
