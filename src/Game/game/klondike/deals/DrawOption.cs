namespace Wendrel;

/// <summary>How many cards a click on the stock turns over. The numbers are stored.</summary>
public enum DrawOption { DrawOne, DrawThree }
