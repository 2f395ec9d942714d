namespace VMC.Leagues;

/// <summary>A bot's playing strength. Opaque to the leagues: only the game knows its content.</summary>
public interface VMCIBotParameters;
