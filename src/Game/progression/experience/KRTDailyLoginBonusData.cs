namespace KRT.Common;

/// <summary>The experience of the daily login bonus, by the number of consecutive days.</summary>
public class KRTDailyLoginBonusData
{
    public uint[] dailyExperiencePointBonuses { get; set; } = [];
}
