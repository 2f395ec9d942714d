namespace VMC.Leagues;

/// <summary>A bot in authored data.</summary>
public abstract class VMCBotDefinitionAsset
{
    public abstract VMCIBotDefinition GetBotDefinition();
}
