namespace KRT.Ostrel;

/// <summary>Selects a list of built-in deals. A game adds its rules.</summary>
public class KRTOstrelDealOptions;
