namespace KRT.Common;

// What the game on the table needs of the program around it.
public abstract partial class KRTGameManagerBase
{
    /// <summary>The game logic; null before the table is made.</summary>
    public virtual KRTGameLogic? gameLogicBase => KRTGameLogic.instance;

    public KRTCardLoader? cardLoader { get; set; }

    public KRTTapMovePrompt? tapMovePrompt { get; set; }

    public KRTNickname? nicknameManager { get; set; }

    /// <summary>The names under which the player stands on leaderboards.</summary>
    public string[] GetPlayerAliases()
    {
        string alias = GetAnonymousAlias(), name = nicknameManager?.nickname ?? alias;
        return name == alias ? [name] : [name, alias];
    }

    public virtual string GetAnonymousAlias() => ".";
}
