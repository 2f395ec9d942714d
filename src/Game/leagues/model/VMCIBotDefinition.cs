namespace VMC.Leagues;

/// <summary>The game's definition of a bot.</summary>
public interface VMCIBotDefinition
{
    /// <summary>Returns the same id as the bot's participant definition in the leagues.</summary>
    int GetUniqueId();

    Sprite? GetAvatar();

    VMCIBotParameters GetBotParameters();
}
