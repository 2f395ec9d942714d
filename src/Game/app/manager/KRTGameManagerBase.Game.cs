namespace KRT.Common;

// What the game on the table needs of the program around it.
public abstract partial class KRTGameManagerBase
{
    /// <summary>The game logic; null before the table is made.</summary>
    public virtual KRTGameLogic? gameLogicBase => KRTGameLogic.instance;

    public KRTCardLoader? cardLoader { get; set; }

    public KRTTapMovePrompt? tapMovePrompt { get; set; }

    public virtual IReadOnlyList<KRTCardStack> GetAllStacksArray() => gameLogicBase?.allStacks ?? [];
}
