/*
 * Decides whether a player gets the message about tapping, and retires once it has been shown. The
 * state goes from Start to Tracking to Done, and dealt games and tap moves are counted only while
 * tracking. The prompt is due from the fourth dealt game if fewer than ten tap moves have been
 * counted; the tenth tap move ends tracking without a message. StartTrackingIfNeeded has to run
 * first, since nothing is counted or shown in the Start state.
 */
using KRT.Localization;
using KRT.UI;

namespace KRT.Common;

/// <summary>A one-time prompt that tells players who drag every card that a tap (a click, to the player) moves it too.</summary>
public class KRTTapMovePrompt : KRTISaveable
{
    /// <summary>The numeric values are saved.</summary>
    public enum PromptState { Start, Tracking, Done }

    /// <summary>
    /// These keys are stored with the player's data; under a new name the state would read as Start
    /// and tracking would begin afresh.
    /// </summary>
    private const string PROMPT_STATUS_KEY = "TapMovePrompt_State", GAMES_DEALT_SINCE_INSTALL_OR_MIGRATION_KEY = "TapMovePrompt_GamesDealt",
        DRAGGABLE_CARDS_TAPPED_KEY = "TapMovePrompt_DraggableCardsTapped";
    private const string IMAGE = "Message Box Images/Img_Popup_Icon_MessageBox_Weird_Jack_";
    private const int DEFAULT_MINIMUM_GAMES_DEALT = 3, DEFAULT_MAXIMUM_TAP_MOVES = 10;

    private int gamesDealt, draggableCardsTapped;

    public PromptState promptStatus { get; private set; }

    public bool isTrackingStats => promptStatus == PromptState.Tracking;

    /// <summary>Starts tracking a new player, and stops tracking one who has changed the tap-to-move option.</summary>
    public virtual void StartTrackingIfNeeded()
    {
        KRTUserSettings settings = KRTGameManagerBase.instance.baseSettings;
        if (isTrackingStats && settings.tapToMoveOption != KRTTapToMoveOption.Auto)
            Complete();
        if (promptStatus != PromptState.Start)
            return;
        promptStatus = settings.tapToMoveOption == KRTTapToMoveOption.Off ? PromptState.Done : PromptState.Tracking;
        gamesDealt = draggableCardsTapped = 0;
    }

    public virtual void TrackGameDealt()
    {
        if (!isTrackingStats)
            return;
        gamesDealt++;
        if (AreStatsPastThresholds())
            Complete();
    }

    /// <summary>Called when a tap has moved cards.</summary>
    public virtual void TrackTapMove()
    {
        if (!isTrackingStats)
            return;
        draggableCardsTapped++;
        if (AreStatsPastThresholds())
            Complete();
    }

    /// <summary>
    /// Only tap moves count here; the games dealt have their own limit in ShouldShowPrompt.
    /// </summary>
    public bool AreStatsPastThresholds() => draggableCardsTapped >= DEFAULT_MAXIMUM_TAP_MOVES;

    /// <summary>
    /// The comparison of games is strict: three games dealt are not enough, four are.
    /// </summary>
    public bool ShouldShowPrompt() => isTrackingStats && gamesDealt > DEFAULT_MINIMUM_GAMES_DEALT && !AreStatsPastThresholds();

    /// <summary>Returns whether the message box was shown.</summary>
    public virtual bool AttemptToShow()
    {
        // Complete ends tracking, which makes ShouldShowPrompt false, so the method then returns
        // without a message.
        if (KRTTouchInputManager.instance.GetCurrTapToMoveOption() == KRTTapToMoveOption.Off)
            Complete();
        if (!ShouldShowPrompt())
            return false;
        KRTUIManager ui = KRTUIManager.instance;
        ui.ShowMessageBox(ui.CreateMessageBox()
            .SetTitle(KRTLocalization.Get(LocKey.KRT.TAP_MOVE_PROMPT_TITLE))
            .SetMainText(KRTLocalization.Get(LocKey.KRT.TAP_MOVE_PROMPT_MESSAGE))
            .SetImage(IMAGE)
            .SetButton1(KRTLocalization.Get(LocKey.KRT.AWESOME), null, KRTMessageBoxController.ButtonColor.Blue)
            .SetButton2Active(false));
        KRTAnalyticsManager.instance.LogEvent(AnalyticsServices.FlurryAndTD, "TapToPlayShown");
        Complete();
        return true;
    }

    /// <summary>Stops tracking for good; the prompt is not shown after this.</summary>
    public virtual void Complete() => promptStatus = PromptState.Done;

    public void SaveMyData(KRTIStorageWriter writer)
    {
        writer.SetInt(PROMPT_STATUS_KEY, (int)promptStatus);
        // The counters matter only while tracking, so they are not written in the other states.
        if (!isTrackingStats)
            return;
        writer.SetInt(GAMES_DEALT_SINCE_INSTALL_OR_MIGRATION_KEY, gamesDealt);
        writer.SetInt(DRAGGABLE_CARDS_TAPPED_KEY, draggableCardsTapped);
    }

    public void LoadMyData(KRTIStorageReader reader)
    {
        // Read first, because it decides whether the counters are loaded. With nothing saved it is
        // Start, and StartTrackingIfNeeded then sets the counters to 0.
        promptStatus = reader.GetEnum<PromptState>(PROMPT_STATUS_KEY, default);
        if (!isTrackingStats)
            return;
        gamesDealt = reader.GetInt(GAMES_DEALT_SINCE_INSTALL_OR_MIGRATION_KEY, 0);
        draggableCardsTapped = reader.GetInt(DRAGGABLE_CARDS_TAPPED_KEY, 0);
    }
}
