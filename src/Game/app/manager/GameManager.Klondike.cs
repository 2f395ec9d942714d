/*
 * Connects the game manager to the Klondike game logic: pausing and resuming the gameplay timer,
 * the card backs offered as cross-promotion rewards, and the first deals. The timer is paused
 * through PauseGameplayTimer and picked up again when the last blocking view closes.
 */
using KRT.Common;
using KRT.UI;

namespace Wendrel;

public sealed partial class GameManager
{
    public GameLogic gameLogic => GameLogic.gameInstance;

    /// <summary>The deals that a new player gets first.</summary>
    public IReadOnlyList<KRTDealDataAsset> tutorialDeals { get; set; } = LoadTutorialDeals();

    public KRTPlayerProfile playerProfile { get; set; } = new();

    public override void PauseGameplayTimer() => gameLogic.PauseGameplayTimerIfNeeded();

    public override IReadOnlyCollection<string> GetCrossPromoUnlockableRewardNames() =>
    [
        .. base.GetCrossPromoUnlockableRewardNames(), "VelquistModernCardBack", "VelquistClassicCardBack", "HarlequinCardBack",
        "QuiltCardBack", "LibraryCardBack", "StudioCardBack",
    ];

    /// <summary>Once no view covers the table, resumes the Play button's glow, auto hints and the gameplay timer.</summary>
    public override void OnBlockingViewDismissed()
    {
        base.OnBlockingViewDismissed();
        GameLogic logic = gameLogic;
        // Another view may still be open or about to open, and then the table stays covered.
        if (KRTUIManager.instance.WillAnyViewBeShowing())
            return;
        // Checked before the test for a game in progress, so the button can glow without one.
        if (logic.ShouldGlowPlayButton())
            WendrelUIManager.gameInstance.StartPlayButtonGlow();
        if (!logic.IsGameInProgress)
            return;
        logic.hintManager.ScheduleAutoHints();
        logic.AdjustGameplayTimerForResumedFocus();
    }

    /// <summary>
    /// Each non-empty line of the content is the order of one deal. Missing content gives an empty
    /// list, not null.
    /// </summary>
    private static KRTDealDataAsset[] LoadTutorialDeals() =>
        [.. (Content.Load<string>("deals/tutorial") ?? "").Split('\n', StringSplitOptions.RemoveEmptyEntries)
            .Select(static line => new KRTDealDataAsset { dealOrder = line })];
}
