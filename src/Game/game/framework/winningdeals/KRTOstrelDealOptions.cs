namespace KRT.Ostrel;

/// <summary>The options that select a list of built-in deals. A subclass adds the game's rules.</summary>
public class KRTOstrelDealOptions;
