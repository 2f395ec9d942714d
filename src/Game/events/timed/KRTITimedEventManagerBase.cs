using KRT.Assets;
using KRT.Common;
using KRT.UI;

namespace KRT.TimedEvents;

/// <summary>Runs one kind of event. What returns a bool says whether it showed something.</summary>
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

    /// <summary>What slides out of the button on the table. Asking may count as having said it.</summary>
    string? GetToolbarMessageText();

    KRTStringBackedSceneObjectAsset? GetToolbarAsset();
}
