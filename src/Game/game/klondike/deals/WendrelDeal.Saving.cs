/*
 * Adds the draw options, scoring option and event rule to what the base class saves and loads.
 * Both methods call the base first and share the same keys, and a value missing from the save gets
 * a default.
 */
using KRT.Common;
using KRT.SpecialEvents;

namespace Wendrel;

public sealed partial class WendrelDeal
{
    /// <summary>
    /// These names are part of the saved data: after renaming one, existing saves would load the
    /// default for it.
    /// </summary>
    private const string ORIG_DRAW_OPTION_KEY = "DEAL_ORIG_DRAW_OPTION", CURR_DRAW_OPTION_KEY = "DEAL_CURR_DRAW_OPTION",
        DRAW_DID_CHANGE_KEY = "DEAL_DRAW_DID_CHANGED", SCORING_OPTION_KEY = "DEAL_SCORING_OPTION",
        SPECIAL_EVENT_RULE_KEY = "DEAL_SPECIAL_EVENT_RULE";

    public override void SaveMyData(KRTIStorageWriter writer)
    {
        base.SaveMyData(writer);
        writer.SetInt(ORIG_DRAW_OPTION_KEY, (int)origDrawOption);
        writer.SetInt(CURR_DRAW_OPTION_KEY, (int)currDrawOption);
        writer.SetBool(DRAW_DID_CHANGE_KEY, drawDidChange);
        writer.SetInt(SCORING_OPTION_KEY, (int)scoringOption);
        if (specialEventRule is not null)
            writer.SetString(SPECIAL_EVENT_RULE_KEY, specialEventRule.name);
    }

    public override void LoadMyData(KRTIStorageReader reader)
    {
        base.LoadMyData(reader);
        // Set one by one, not through SetDrawOption, which would make both options equal and clear
        // the change flag. A game dealt with draw one and switched to draw three must load as
        // exactly that.
        origDrawOption = reader.GetEnum(ORIG_DRAW_OPTION_KEY, DrawOption.DrawOne);
        currDrawOption = reader.GetEnum(CURR_DRAW_OPTION_KEY, DrawOption.DrawOne);
        drawDidChange = reader.GetBool(DRAW_DID_CHANGE_KEY, defaultValue: false);
        scoringOption = reader.GetEnum(SCORING_OPTION_KEY, ScoringOption.Standard);
        string rule = reader.GetString(SPECIAL_EVENT_RULE_KEY, "");
        specialEventRule = rule.Length > 0 ? KRTSpecialEventsManager.GetRuleWithName(rule) : null;
    }
}
