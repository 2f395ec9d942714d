namespace KRT.Ostrel;

/// <summary>A built-in deal: its id, its cards and the moves that win it.</summary>
public sealed record KRTOstrelSavedDeal(int id, string deckString, string solutionString);
