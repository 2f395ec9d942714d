using KRT.Core;

namespace KRT.Common;

/// <summary>Events that last for some days.</summary>
public abstract class KRTTimedEventLibraryManager : KRTSingletonManagerBehaviour<KRTTimedEventLibraryManager>
{
    public abstract void UpdateActiveEventStatusIfNeeded();

    public abstract void OnGameWon();

    public abstract bool ShowPromptForDeal();

    public abstract bool ShowAfterGamePrompts();
}
