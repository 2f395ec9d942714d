/*
 * Adds the scoring, statistics, avatar and new-feature screens to the manager as virtual methods
 * with empty bodies. Calling one of these bodies shows nothing and changes no state, so an
 * override has to supply the screen.
 */
using KRT.UI;

namespace Wendrel;

// Menus and popups that only this game has.
public partial class WendrelUIManager
{
    /// <summary>Made at each showing, gone when dismissed.</summary>
    public KRTListViewController? scoringOptionMenu { get; set; }

    public virtual void DismissSettingsMenu(bool immediately) { }

    /// <summary>
    /// Null means that no menu was made; the entries are not read and onDone is not kept.
    /// </summary>
    public virtual KRTListViewController? CreateScoringOptionMenu(
        string title, IReadOnlyList<KRTListViewEntryModelBase> entries, Action onDone, string doneText) => null;

    public virtual void ShowScoringOptionMenu() { }

    public virtual void DismissScoringOptionMenu() { }

    public virtual void ShowStatisticsMenu() { }

    public virtual void ShowLocalLeaderboardsSettings() { }

    public virtual void ShowAvatarSelectorView(Action<int> onSelected, Action? onBack) { }

    public virtual void ShowGoalsLockedMessagePopup() { }

    public virtual void ShowDisableSkipWinningAnimationsPrompt() { }

    public virtual void ShowLargeRankCardFaceNewFeaturePrompt() { }

    public virtual void ShowMultiplayerFeaturePopup() { }

    public virtual void ShowNewCardFacePopup(KRT.Common.KRTCardFaceDefinition face) { }
}
