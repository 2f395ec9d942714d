namespace VMC.Leagues;

/// <summary>An authored bot definition.</summary>
public abstract class VMCBotDefinitionAsset
{
    public abstract VMCIBotDefinition GetBotDefinition();
}
