using KRT.Core;

namespace KRT.Common;

/// <summary>Events that last for some days.</summary>
public abstract class KRTTimedEventLibraryManager : KRTSingletonManagerBehaviour<KRTTimedEventLibraryManager>
{
    public abstract void UpdateActiveEventStatusIfNeeded();

    public abstract void OnGameWon();

    public abstract bool ShowPromptForDeal();

    public abstract bool ShowAfterGamePrompts();

    /// <summary>Whether the event has a bar above the toolbar.</summary>
    public virtual bool ShouldShowToolbar() => false;

    /// <summary>Whether the event greets the results with a sound of its own.</summary>
    public virtual bool WillOverrideUpcomingResultsScreenWindowInAudio() => false;
}
