using KRT.Common;

namespace Wendrel;

/// <summary>Finds the moves that are worth making; when there are none, the game is over.</summary>
public partial class WendrelHintManager(GameLogic gameLogic) : KRTHintManager
{
    public override void ClearHints() { }

    public void ClearHints(bool forceClearAutomatic, bool forceClearTutorial) { }

    public bool ShouldShowTutorialAutoHints() => gameLogic.IsTutorialDeal() && gameLogic.stats?.GetNumGamesEverWon() <= 0;

    public void ShowTutorialNoMoreMovesHint() { }
}
