using KRT.Common;

namespace KRT.Goals;

/// <summary>
/// A goal stat for a streak of consecutive moves of one kind. Any other move ends the streak, but the game's longest is kept. It is
/// evaluated when the move is recorded, while the card is still on its source stack.
/// </summary>
public abstract class KRTGoalStatUnbrokenStreak : KRTGoalStatInt
{
    private const string SUIT_TO_MATCH_KEY = "Suit", CURRENT_STREAK_KEY = "CurrentStreak";

    public KRTCardStack.StackType cardStackType;

    protected KRTCard.Suit suitToMatch { get; private set; }

    private int currentStreak;

    public override bool canEvaluateAtAnyPoint => false;

    protected abstract bool isBoundToSuit { get; }

    /// <summary>The move's source or destination stack, whichever this stat tests.</summary>
    protected abstract KRTCardStack? GetStack(KRTMoveData move);

    public override void DetermineDynamicGoalInfo()
    {
        if (!isBoundToSuit)
            return;
        saveGoalStatData = true;
        suitToMatch = KRTUtil.GetRandomCardSuit();
    }

    public override bool Evaluate(KRTGameLogic logic)
    {
        bool continues = logic.GetLastMoveMadeData() is { isUndo: false } move && GetStack(move)?.type == cardStackType &&
            logic.playfieldBase?.GetTopCardOnStack(move.fromStackIdx) is { } card && (!isBoundToSuit || card.suit == suitToMatch);
        currentStreak = continues ? currentStreak + 1 : 0;
        return Read(currentStreak);
    }

    public override bool EvaluateGameWin(KRTGameLogic logic) => IsAchieved();

    public override bool EvaluateGameLoss(KRTGameLogic logic, bool isReplayingSameDeal) => IsAchieved();

    public override void ResetGoalStatProgress()
    {
        base.ResetGoalStatProgress();
        currentStreak = 0;
    }

    public override string GetBackingLogicalOpName() => "Streak Length";

    public override void GetDescriptionFormatParams(List<string> parameters)
    {
        base.GetDescriptionFormatParams(parameters);
        if (isBoundToSuit)
            parameters.Add(KRTGameLogic.instance.FormatSuitToTextLabel(suitToMatch));
        parameters.Add(cardStackType.ToString().ToLowerInvariant());
    }

    public override void GetStringEditorDisplayParameters(List<string> labels)
    {
        base.GetStringEditorDisplayParameters(labels);
        if (isBoundToSuit)
            labels.Add("Card Suit");
    }

    public override void LoadMyData(KRTIStorageReader reader)
    {
        if (isBoundToSuit)
            suitToMatch = reader.GetEnum<KRTCard.Suit>(SUIT_TO_MATCH_KEY, default);
        currentStreak = reader.GetInt(CURRENT_STREAK_KEY, 0);
        base.LoadMyData(reader);
    }

    public override void SaveMyData(KRTIStorageWriter writer)
    {
        if (isBoundToSuit)
            writer.SetInt(SUIT_TO_MATCH_KEY, (int)suitToMatch);
        writer.SetInt(CURRENT_STREAK_KEY, currentStreak);
        base.SaveMyData(writer);
    }
}
