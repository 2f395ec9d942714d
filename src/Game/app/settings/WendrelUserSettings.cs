/*
 * Keeps the Klondike options as plain fields and moves them to and from storage under string keys.
 * SaveMyData and LoadMyData mirror each other: both call the base class first and then handle the
 * same eight keys, so a new setting needs a key, a field and a line in each method. The value for
 * a missing entry is given in LoadMyData, not on the field.
 */
using KRT.Common;

namespace Wendrel;

/// <summary>The user settings that Klondike adds.</summary>
public sealed class WendrelUserSettings : KRTUserSettings
{
    /// <summary>
    /// Stored values are found by these strings, so after a change to one, the old entry is no
    /// longer read and the default is used.
    /// </summary>
    public const string QUICK_PLAY_KEY = "quickPlay", DRAW_OPTION_KEY = "drawOption", SCORING_OPTION_KEY = "scoringOption";
    public const string VEGAS_CUMULATIVE_KEY = "vegasCumulative", WINNING_DEALS_AMOUNT_KEY = "winningDealsAmount";
    public const string SHOW_TIME_MOVES_KEY = "showTimeMovesText", SHOW_SCORE_KEY = "showScoreText";
    public const string GOALS_HEADER_COLLAPSED_KEY = "goalsHeaderCollapsed";

    public bool quickPlayEnabled;
    public DrawOption drawOption;
    public ScoringOption scoringOption;

    /// <summary>With Vegas scoring: the score carries over from game to game.</summary>
    public bool vegasCumulativeEnabled;

    /// <summary>The chance from 0 to 1 that a new random deal is a winning deal; at 0 the player is asked each time.</summary>
    public float winningDealsAmount;

    public bool showTimeMovesText;
    public bool showScoreText;
    public bool goalsHeaderCollapsed;

    /// <summary>
    /// The tolerance makes values very close to 0 count as 0: 0.00005 gives true, while 0.01 and
    /// the load default of 0.5 give false.
    /// </summary>
    public bool selectDealTypeEveryTime => MathF.Abs(winningDealsAmount) < 0.0001f;

    public override void SaveMyData(KRTIStorageWriter argWriter)
    {
        base.SaveMyData(argWriter);
        argWriter.SetBool(QUICK_PLAY_KEY, quickPlayEnabled);
        // Stored as the enum's number, so renumbering the members would change the meaning of
        // choices already saved.
        argWriter.SetInt(DRAW_OPTION_KEY, (int)drawOption);
        argWriter.SetBool(VEGAS_CUMULATIVE_KEY, vegasCumulativeEnabled);
        argWriter.SetInt(SCORING_OPTION_KEY, (int)scoringOption);
        argWriter.SetFloat(WINNING_DEALS_AMOUNT_KEY, winningDealsAmount);
        argWriter.SetBool(GOALS_HEADER_COLLAPSED_KEY, goalsHeaderCollapsed);
        argWriter.SetBool(SHOW_TIME_MOVES_KEY, showTimeMovesText);
        argWriter.SetBool(SHOW_SCORE_KEY, showScoreText);
    }

    public override void LoadMyData(KRTIStorageReader argReader)
    {
        base.LoadMyData(argReader);
        quickPlayEnabled = argReader.GetBool(QUICK_PLAY_KEY, defaultValue: true);
        drawOption = argReader.GetEnum(DRAW_OPTION_KEY, DrawOption.DrawOne);
        scoringOption = argReader.GetEnum(SCORING_OPTION_KEY, ScoringOption.Standard);
        vegasCumulativeEnabled = argReader.GetBool(VEGAS_CUMULATIVE_KEY, defaultValue: false);
        winningDealsAmount = argReader.GetFloat(WINNING_DEALS_AMOUNT_KEY, 0.5f);
        goalsHeaderCollapsed = argReader.GetBool(GOALS_HEADER_COLLAPSED_KEY, defaultValue: false);
        showTimeMovesText = argReader.GetBool(SHOW_TIME_MOVES_KEY, defaultValue: true);
        showScoreText = argReader.GetBool(SHOW_SCORE_KEY, defaultValue: true);
    }
}
