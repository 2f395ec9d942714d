using KRT.Common;

namespace Wendrel;

// The solution string has three characters per move: source stack, target stack and number of cards.
public sealed partial class WendrelDeal
{
    private const int CHARACTERS_PER_MOVE = 3;

    public override int GetNumSolutionMoves() => solution.Length / CHARACTERS_PER_MOVE;

    public override List<KRTMoveData> GetSolutionMoves()
    {
        int count = GetNumSolutionMoves();
        var moves = new List<KRTMoveData>(count);
        // Recycling the waste moves all stock cards that have not been played yet, so the count is computed, not read from the string.
        int stockAndWaste = GameLogic.NUM_STOCKCARDS;
        for (int i = 0; i < count; i++)
        {
            ReadOnlySpan<char> move = solution.AsSpan(i * CHARACTERS_PER_MOVE, CHARACTERS_PER_MOVE);
            int from = StackCharToIndex(move[0]), to = StackCharToIndex(move[1]), cards = CardNumCharToIndex(move[2]);
            if (from == GameLogic.WASTE_STACK_INDEX)
            {
                if (to == GameLogic.STOCK_STACK_INDEX)
                    cards = stockAndWaste;
                else
                    stockAndWaste--;
            }
            moves.Add(new KRTMoveData(from, to, cards, KRTMoveData.NEVER_PLAYED, (int)GameLogic.MoveType.Normal, isUndo: false));
        }
        return moves;
    }

    public static int StackCharToIndex(char character) => character switch
    {
        >= '0' and <= '9' => character - '0',
        'A' => GameLogic.STOCK_STACK_INDEX - 1,
        'B' => GameLogic.STOCK_STACK_INDEX,
        _ => GameLogic.WASTE_STACK_INDEX,
    };

    public static int CardNumCharToIndex(char character) => character switch
    {
        >= '0' and <= '9' => character - '0',
        >= 'A' and <= 'D' => character - 'A' + 10,
        _ => 1,
    };
}
