namespace VMC.Leagues;

/// <summary>How strong a bot plays. Only the game that has bots knows what is in it.</summary>
public interface VMCIBotParameters;
