/*
 * Names the four states a daily challenge campaign can have.
 */
namespace KRT.Common;

public enum KRTDailyChallengeCampaignStatus { Upcoming, Active, Ending, Inactive }
