using KRT.WinningDeals;

namespace KRT.Common;

/// <summary>
/// A deal: one starting order of the cards, with its type, its solution if one is known, and its own leaderboards. Position 0 of <see
/// cref="cardOrderList"/> is dealt first.
/// </summary>
public abstract partial class KRTDealBase : KRTISaveable
{
    public enum Type { Invalid, Random, Winning, Daily, Tutorial, Multi, Numbered, SpecialEvent, WeeklyEvent }

    public const int DEFAULT_WINNING_LEADERBOARD_SLOTS = 10;
    public const int DEFAULT_DAILY_LEADERBOARD_SLOT = 25;
    public const string NUM_SLOTS_PARSED_KEY = "maxNumberOfScores";

    private readonly List<CardRankSuit> _cardOrderList = new(KRTDeck.NUM_CARDS_IN_STANDARD_DECK);

    protected KRTDealBase(Type type, DateTime date)
    {
        this.type = type;
        this.date = date.Date;
        CreateLeaderboardsForDeal();
    }

    /// <summary>Only saved and loaded; it has no effect.</summary>
    public bool isDebugDeal { get; set; }

    /// <summary>The same deal is being tried again.</summary>
    public bool isDealReplay { get; set; }

    public Type type { get; set; }

    public List<CardRankSuit> cardOrderList => _cardOrderList;

    /// <summary>The seed, deal number or built-in id, depending on the deal's type.</summary>
    public int gameId { get; set; }

    public int layoutId { get; set; }

    public int randomSeed { get; set; }

    public DateTime date { get; set; }

    /// <summary>Three characters per move; empty when no solution is known.</summary>
    public string solution { get; set; } = "";

    public bool numLeaderboardSlotsDefinedByServer { get; set; }

    public KRTWinDealLeaderboard scoreLeaderboard { get; set; } = null!;

    public KRTWinDealLeaderboard movesLeaderboard { get; set; } = null!;

    public KRTWinDealLeaderboard firstPlayLeaderboard { get; set; } = null!;

    public virtual void CreateLeaderboardsForDeal()
    {
        numLeaderboardSlotsDefinedByServer = false;
        scoreLeaderboard = new KRTWinDealLeaderboard(KRTWinDealLeaderboard.LeaderboardType.BestScore);
        movesLeaderboard = new KRTWinDealLeaderboard(KRTWinDealLeaderboard.LeaderboardType.BestMoves);
        firstPlayLeaderboard = new KRTWinDealLeaderboard(KRTWinDealLeaderboard.LeaderboardType.FirstPlay);
    }

    public void SetNumLeaderboardSlots(int count)
    {
        scoreLeaderboard.numSlots = count;
        movesLeaderboard.numSlots = count;
        firstPlayLeaderboard.numSlots = count;
    }

    public void CreateRandomShuffle() => CreateRandomShuffle(SeedFromClock());

    public virtual void CreateRandomShuffle(int seed)
    {
        cardOrderList.Clear();
        foreach (KRTCard.Suit suit in unshuffledSuits)
        {
            foreach (KRTCard.Rank rank in KRTCard.allRanks)
                cardOrderList.Add(new CardRankSuit(rank, suit));
        }
        randomSeed = seed;
        Shuffle(seed);
    }

    public void Shuffle() => Shuffle(SeedFromClock());

    public virtual void Shuffle(int seed)
    {
        var generator = new KRTCardShuffleRandomGenerator(seed);
        int count = cardOrderList.Count;
        for (int i = 0; i < count; i++)
        {
            int other = i + generator.GetNext() % (count - i);
            (cardOrderList[i], cardOrderList[other]) = (cardOrderList[other], cardOrderList[i]);
        }
    }

    /// <summary>The suit order of the unshuffled deck, the same in which the playfield's deck is built.</summary>
    protected abstract IReadOnlyList<KRTCard.Suit> unshuffledSuits { get; }

    public abstract string GetAnalyticsNameForLayout();

    public virtual bool IsValidDeal() => type != Type.Invalid && cardOrderList.Count > 0;

    /// <summary>The playfield's deck; null while there is no playfield.</summary>
    public abstract KRTDeck? GetDeck();

    /// <summary>The deck's card for a position in <see cref="cardOrderList"/>.</summary>
    public KRTCard? GetCard(int position) =>
        position >= 0 && position < cardOrderList.Count
            ? GetDeck()?.GetCard(cardOrderList[position].rank, cardOrderList[position].suit)
            : null;

    public abstract List<KRTMoveData> GetSolutionMoves();

    public abstract int GetNumSolutionMoves();

    public virtual void PrepareForNewDeal(bool isReplay) => isDealReplay = isReplay;

    public virtual bool CanViewShowMeHowToWin() => type is Type.Daily or Type.Winning or Type.Numbered;

    public virtual bool CanViewLeaderboard() => type is Type.Daily or Type.Winning or Type.Numbered;

    public virtual bool ShouldShowLeaderboardButton() => true;

    /// <summary>Whether the player's rules differ from those the deal was made for.</summary>
    public virtual bool IsOutOfSyncWithSettings() => false;

    private static int SeedFromClock() => unchecked((int)KRTDateTime.UtcNow.Ticks);
}
