using KRT.Assets;
using KRT.Common;
using KRT.UI;

namespace KRT.TimedEvents;

/// <summary>The manager of one kind of timed event. The prompt and button methods return whether they showed a view.</summary>
public interface KRTITimedEventManagerBase : KRTISaveable, KRTIUpdatable
{
    KRTITimedEventData? GetActiveEvent();

    bool HasActiveEvent();

    KRTITimedEventData? AttemptToActivateEvent();

    bool AttemptToDeactivateEvent();

    void HandleAdParamsReady();

    void OnGameWon();

    bool ShowStartupPrompts();

    bool ShowPromptForDeal();

    bool ShowAfterGamePrompts();

    bool HandleToolbarButtonClicked();

    void PopulatePlayerData(Dictionary<string, object?> data);

    bool WillOverrideUpcomingResultsScreenWindowInAudio();

    void ConfigureResultsScreen(KRTGameWonResult result, KRTResultsController screen);

    bool ShouldShowToolbar();

    /// <summary>The message that slides out of the playfield button. The call may mark it as shown.</summary>
    string? GetToolbarMessageText();

    KRTStringBackedSceneObjectAsset? GetToolbarAsset();
}
