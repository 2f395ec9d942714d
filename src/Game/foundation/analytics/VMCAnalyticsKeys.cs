namespace KRT.Common;

/// <summary>The names of the leagues' analytics events.</summary>
public static class VMCAnalyticsKeys
{
    public const string LEAGUES_PROMPT = "LeaguePrompt";
    public const string LEAGUES_LETS_GO_CLICK = "LeagueLetsGoClick";
    public const string LEAGUES_NO_THANKS_CLICK = "LeagueNoThanksClick";
    public const string LEAGUES_ANY_TIME_PROMPT = "LeaguesAnyTimePrompt";
    public const string LEAGUES_ANY_TIME_AWESOME_CLICK = "LeagueAnytimeAwesomeClick";
    public const string LEAGUES_BAR_CLICK = "LeaguesBarClick";
    public const string LEAGUES_HUB_SHOW = "LeaguesHubShow";
    public const string LEAGUES_FTUE_SHOW = "LeaguesFTUEShow";
    public const string LEAGUES_LEVEL_UP_SHOWN = "LeaguesLevelUpShown";
    public const string LEAGUES_LEVEL_UP_CLICK = "LeaguesLevelUpClick";
    public const string LEAGUES_ADVANCE = "LeaguesAdvance";
    public const string PARAMETER_LEAGUES_RATING = "league_rating";
    public const string PARAMETER_DEAL_TYPE = "deal_type";
    public const string VALUE_COMPETITIVE_DEAL = "Competitive";
    public const string VALUE_RELAXED_DEAL = "Relaxed";
}
