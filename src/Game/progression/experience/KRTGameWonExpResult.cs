namespace KRT.Common;

/// <summary>The experience earned by one win: the base amount and the bonuses.</summary>
public class KRTGameWonExpResult(uint baseExpAdded = 0, List<KRTGameWonExpResult.Bonus>? bonusesApplied = null)
{
    /// <summary>When only one bonus is shown, the highest value has priority.</summary>
    public enum BonusType { None = -1, ExtraWin, XpEvent, FirstWinOfTheDay, FifthWinOfTheDay, TenthWinOfTheDay, Count }

    public readonly record struct Bonus(BonusType type, uint exp);

    public uint baseExpAdded { get; set; } = baseExpAdded;

    /// <summary>In the order they were added; null until the first is added.</summary>
    public List<Bonus>? bonusesApplied { get; private set; } = bonusesApplied;

    public void AddBonus(Bonus bonus) => (bonusesApplied ??= []).Add(bonus);

    public void AddBonus(BonusType type, uint exp) => AddBonus(new Bonus(type, exp));

    public uint GetTotalExpApplied() => baseExpAdded + (uint)(bonusesApplied?.Sum(static b => b.exp) ?? 0);

    public BonusType GetPriorityBonusType() => bonusesApplied is { Count: > 0 } bonuses ? bonuses.Max(static b => b.type) : BonusType.None;

    public bool HasBonusType(BonusType type) => bonusesApplied?.Exists(b => b.type == type) == true;

    /// <summary>Whether the win was the first, fifth or tenth of the day.</summary>
    public bool HasExtraBonus() => IsPriorityBonus(GetPriorityBonusType());

    /// <summary>Whether the bonus is shown on a line of its own.</summary>
    public static bool IsPriorityBonus(BonusType type) =>
        type is BonusType.FirstWinOfTheDay or BonusType.FifthWinOfTheDay or BonusType.TenthWinOfTheDay;

    public static bool IsNthDayBonus(BonusType type) => IsPriorityBonus(type);
}
