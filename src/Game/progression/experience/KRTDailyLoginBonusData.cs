namespace KRT.Common;

/// <summary>What coming back every day is worth, by the number of days in a row.</summary>
public class KRTDailyLoginBonusData
{
    public uint[] dailyExperiencePointBonuses { get; set; } = [];
}
