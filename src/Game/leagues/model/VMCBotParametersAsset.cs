namespace VMC.Leagues;

/// <summary>A playing strength in authored data.</summary>
public abstract class VMCBotParametersAsset
{
    public abstract VMCIBotParameters GetBotParameters();
}
