namespace KRT.UI;

/// <summary>The toolbar's buttons. Not every one stands in it.</summary>
public enum KRTToolbarButtons { Settings, MoreGames, Help, Goals, Winning, DailyChallenge, Play, Hint, Undo, AutoComplete, Count }
