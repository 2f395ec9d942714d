namespace VMC.Leagues;

/// <summary>One of the prepared games that a new player begins with.</summary>
public abstract class VMCDealAsset
{
    /// <summary>The deal in the game's own writing.</summary>
    public abstract string GetEncodedStringForDeal();

    /// <summary>Who plays it, in the order of the seats.</summary>
    public abstract VMCIBotDefinition[] GetOrderedBotDefinitions();
}
