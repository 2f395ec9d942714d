namespace VMC.Leagues;

/// <summary>Authored bot parameters (a playing strength).</summary>
public abstract class VMCBotParametersAsset
{
    public abstract VMCIBotParameters GetBotParameters();
}
