namespace VMC.Leagues;

/// <summary>A starting deal: one of the prepared games that a new player begins with.</summary>
public abstract class VMCDealAsset
{
    /// <summary>Returns the deal in the game's own encoding.</summary>
    public abstract string GetEncodedStringForDeal();

    /// <summary>Returns the deal's bots in seat order.</summary>
    public abstract VMCIBotDefinition[] GetOrderedBotDefinitions();
}
