/*
 * Gives the results screen overridable setters whose bodies are empty, except that SetupButtonTwo
 * keeps its action in GoOn for callers that want to continue.
 */
using KRT.SpecialEvents;

namespace KRT.UI;

public partial class KRTResultsController
{
    /// <summary>The button that leads on.</summary>
    public Action? GoOn { get; private set; }

    /// <summary>
    /// The base body drops the text; an override has to display it.
    /// </summary>
    public virtual void SetHeaderText(string text) { }

    public virtual void SetSubHeaderText(string text, bool newHighScore) { }

    public virtual void SetInfoText(string text) { }

    public virtual void SetResultIcon(KRTResultIcons icon) { }

    public virtual void InsertTableEntries(KRTResultsData data) { }

    public virtual void InsertTableEntriesForSpecialEventResult(KRTResultsData data) { }

    public virtual void SetupButtonOne(string label, Action action) { }

    /// <summary>
    /// Stores the action and ignores the label. GoOn is null until the first call, and a later call
    /// replaces the action. An override must call this base method to keep GoOn current, since its
    /// setter is private.
    /// </summary>
    public virtual void SetupButtonTwo(string label, Action action) => GoOn = action;

    public virtual void SetupPuzzlePieceButton(Action action) { }

    public virtual void SetupLeaderboardButton(int rankedLeaderboards, Action? action, LeaderboardImages image) { }

    public virtual void ConfigureResultsScreenForSpecialEvent() { }

    public virtual void SetupSpecialEventsData(KRTSpecialEventData data, int points) { }

    public virtual void SetSpecialEventMapButton(Action action) { }

    public virtual void SetSpecialEventMapTitle(string text) { }

    public virtual void SetTrayOpenAnimTypeSelector(Func<ResultsTrayOpenAnimType> selector) { }
}
