namespace Wendrel.Tools.Deals;

/// <summary>
/// One step of the solver. Its places are the columns 0 to 6, <see cref="Foundation"/> (which one depends on the suit) and <see
/// cref="Waste"/>. A step from the waste includes the deals from the stock that uncover its card.
/// </summary>
internal readonly record struct Step(byte From, byte To, byte Count, byte Deals, bool Recycles)
{
    public const byte Foundation = 7, Waste = 8;

    /// <summary>How many moves the player sees.</summary>
    public int Cost => 1 + Deals + (Recycles ? 1 : 0);
}
