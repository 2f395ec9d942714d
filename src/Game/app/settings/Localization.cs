/*
 * Holds a fixed table of English interface texts in one private dictionary, filled once when the
 * type is initialised. The class offers no method or property that reads it, so an edit here
 * changes the record and not what is on screen. Related texts share a key stem, with "_DESC" for a
 * setting's longer explanation, and the new-features texts come in separate Android and iOS
 * versions.
 */
namespace Wendrel;

/// <summary>A record of English texts by key. The game does not read it: the texts that players see are in "content/texts".</summary>
public static class Localization
{
#pragma warning disable CA1823, IDE0052 // Kept as a record.
    /// <summary>
    /// Entries are set through the indexer, so a key written twice would silently keep its last
    /// text, where Add would throw. Lookups are case-sensitive. Numbered markers such as {0} and
    /// {1} are places for values in the style of string.Format, and the color tags come in pairs
    /// around the words they mark, so an edit to a text must keep both intact.
    /// </summary>
    private static readonly Dictionary<string, string> dict = new()
    {
        ["DRAW_OPTION"] = "Draw Option",
        ["DRAW_OPTION_1"] = "Draw 1",
        ["DRAW_OPTION_3"] = "Draw 3",
        ["RECYCLE_HINT"] = "Recycle remaining cards",
        ["TUTORIAL_VALID_MOVE"] = "Tap any <color=#FFFFFF>{0}</color> or <color=#FFFFFF>{1}</color> to play onto the {2}",
        ["TUTORIAL_DRAW"] = "Draw a new card",
        ["TUTORIAL_MISSED_MOVE"] = "Tap <color=#FFFFFF>Undo</color> to play the {0}",
        ["TUTORIAL_NO_MOVES"] = "No more moves, tap <color=#FFFFFF>Play</color> to start a new game",
        ["HOW_TO_PLAY_PAIRS_GOAL"] = "Clear the table by removing every card in pairs.",
        ["HOW_TO_PLAY_PAIRS_MATCH"] = "Two uncovered cards of the same rank make a pair.",
        ["HOW_TO_PLAY_PAIRS_STOCK"] = "Draw from the stock when no pair is left.",
        ["HOW_TO_PLAY_PAIRS_END"] = "The game ends when the stock is empty and nothing matches.",
        ["LETS_PLAY"] = "Let's Play!",
        ["RATE_PROMPT_MESSAGE"] = "Thank you for playing Wendrel!\nWould you like to rate the app?",
        ["USE_WINNING_DEALS_SETTING"] = "Winning Deals Enabled",
        ["USE_WINNING_DEALS_SETTING_DESC"] = "Deals have a higher chance of being winnable",
        ["NEW_FEATURES_POPUP_TITLE_ANDROID"] = "New Features!",
        ["NEW_FEATURES_POPUP_BODY_ANDROID"] =
            "Wendrel has been updated to bring many new features including Card Customization, additional Layouts, and Premium options!",
        ["NEW_FEATURES_POPUP_TITLE_IOS"] = "All New Look!",
        ["NEW_FEATURES_POPUP_BODY_IOS"] = "We've updated Wendrel with a fresh new look!",
        ["NEW_FEATURES_POPUP_DISMISS_BUTTON"] = "Awesome!",
        ["APPTITLE"] = "Wendrel",
        ["STATISTICS_DRAW_1"] = "Draw 1",
        ["STATISTICS_DRAW_3"] = "Draw 3",
        ["HIGH_STANDARD_SCORE"] = "High Standard Score",
        ["HIGH_VEGAS_SCORE"] = "High Vegas Score",
        ["SCORING_OPTION"] = "Scoring",
        ["SCORING_NONE"] = "None",
        ["SCORING_STANDARD"] = "Standard",
        ["SCORING_VEGAS"] = "Vegas",
        ["VEGAS_CUMULATIVE_OPTION"] = "Vegas Cumulative",
        ["VEGAS_CUMULATIVE_OPTION_DESC"] = "Check to maintain the point total between games with Vegas scoring",
        ["FEWER_ANIMATIONS_AND_SOUNDS"] = "Fewer Animations and Sounds",
        ["FEWER_ANIMATIONS_AND_SOUNDS_DESC"] = "Check to reduce the number of animations and sounds",
    };
#pragma warning restore CA1823, IDE0052
}
