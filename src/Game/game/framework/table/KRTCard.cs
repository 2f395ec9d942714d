namespace KRT.Common;

/// <summary>One of the 52 cards on the table. It lives as long as the deck; the stack that holds it is <see cref="myStack"/>.</summary>
public partial class KRTCard : Component, IComparable<KRTCard>
{
    public enum Rank { None, Ace, Two, Three, Four, Five, Six, Seven, Eight, Nine, Ten, Jack, Queen, King, Total }

    public enum Suit { None, Spades, Diamonds, Clubs, Hearts, Total }

    public enum Side { Front, Back }

    public enum SuitColor { None, Black, Red, Total }

    public const string TAG = "Card";

    public static readonly IReadOnlyList<Rank> allRanks =
    [
        Rank.Ace, Rank.Two, Rank.Three, Rank.Four, Rank.Five, Rank.Six, Rank.Seven,
        Rank.Eight, Rank.Nine, Rank.Ten, Rank.Jack, Rank.Queen, Rank.King,
    ];

    public static readonly IReadOnlyList<Suit> blackSuits = [Suit.Spades, Suit.Clubs], redSuits = [Suit.Diamonds, Suit.Hearts];

    private bool _isShadowVisible = true, _isShadowCovered;

    /// <summary>Set only by the stacks.</summary>
    public KRTCardStack? myStack { get; internal set; }

    public Suit suit { get; private set; }

    public Rank rank { get; private set; }

    /// <summary>The card's double-sided quad; null until the card loader has created it.</summary>
    public KRTMeshComponents? cardComponents { get; set; }

    public KRTMeshComponents? shadowComponents { get; set; }

    public Side sideShown { get; private set; }

    public SuitColor suitColor => suit switch
    {
        Suit.Spades or Suit.Clubs => SuitColor.Black,
        Suit.Diamonds or Suit.Hearts => SuitColor.Red,
        _ => SuitColor.None,
    };

    public void Init(Rank rank, Suit suit)
    {
        Object.Tag = TAG;
        SetRankAndSuit(rank, suit);
        sideShown = Side.Front;
    }

    public void SetRankAndSuit(Rank rank, Suit suit)
    {
        this.rank = rank;
        this.suit = suit;
    }

    public void SetSideShownDataOnly(Side side) => sideShown = side;

    public SuitColor GetSuitColor() => suitColor;

    /// <summary>The colour of a suit's symbol: black for anything that is not red.</summary>
    public static SuitColor GetStandardColorForSuit(Suit suit) =>
        suit is Suit.Diamonds or Suit.Hearts ? SuitColor.Red : SuitColor.Black;

    public bool Equals(Rank rank, Suit suit) => this.rank == rank && this.suit == suit;

    /// <summary>By suit (spades, diamonds, clubs, hearts), then by rank.</summary>
    public virtual int CompareTo(KRTCard? other) =>
        other is null ? 1 : (suit - other.suit) * (int)Rank.Total + (rank - other.rank);

    public virtual bool IsTouchable() => GetVisibility();

    /// <summary>A hidden card stays active and keeps its position and tweens, but is not drawn and cannot be touched.</summary>
    public bool GetVisibility() => cardComponents?.renderer?.Enabled ?? false;

    public void SetVisibility(bool visible, bool alsoSetShadowVisibility)
    {
        if (cardComponents?.renderer is { } renderer)
            renderer.Enabled = visible;
        if (alsoSetShadowVisibility)
            SetShadowVisibility(visible);
    }

    public void SetShadowVisibility(bool visible)
    {
        _isShadowVisible = visible;
        UpdateShadow();
    }

    /// <summary>Hides the shadow of a card that lies exactly below another: stacked shadows would add up to a black rim.</summary>
    public void SetShadowCovered(bool covered)
    {
        _isShadowCovered = covered;
        UpdateShadow();
    }

    private void UpdateShadow()
    {
        if (shadowComponents?.renderer is { } renderer)
            renderer.Enabled = _isShadowVisible && !_isShadowCovered;
    }

    /// <summary>The card's hit rectangle: its resting size at its current position.</summary>
    public Rect GetHitRect()
    {
        Vector3 center = Transform.Position;
        Vector2 size = (cardComponents?.size ?? Vector2.Zero) * normalScale;
        return new Rect(center.X - size.X / 2, center.Y - size.Y / 2, size.X, size.Y);
    }

    /// <summary>
    /// The area in which the pointer hits the card at its current scale. For a finger it is larger than the visible card.
    /// </summary>
    public Rect GetTouchRect(bool isFinger)
    {
        Vector3 center = Transform.Position, scale = Transform.LocalScale;
        Vector2? unscaled = isFinger ? cardComponents?.collider : cardComponents?.size;
        Vector2 size = (unscaled ?? Vector2.Zero) * new Vector2(scale.X, scale.Y);
        return new Rect(center.X - size.X / 2, center.Y - size.Y / 2, size.X, size.Y);
    }

    public virtual void DoFirstUpdate() { }

    public virtual void DoUpdate(KRTTimeVals timeVals) => UpdateWipeAnimation(timeVals);
}
