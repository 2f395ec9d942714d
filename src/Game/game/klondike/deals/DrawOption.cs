namespace Wendrel;

/// <summary>How many cards a tap on the stock draws. The numeric values are saved.</summary>
public enum DrawOption { DrawOne, DrawThree }
