namespace KRT.Common;

// What the game logic needs from the game manager.
public abstract partial class KRTGameManagerBase
{
    /// <summary>The game logic; null until the table is created.</summary>
    public virtual KRTGameLogic? gameLogicBase => KRTGameLogic.instance;

    public KRTCardLoader? cardLoader { get; set; }

    public KRTTapMovePrompt? tapMovePrompt { get; set; }

    public virtual IReadOnlyList<KRTCardStack> GetAllStacksArray() => gameLogicBase?.allStacks ?? [];
}
