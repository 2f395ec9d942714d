namespace KRT.UI;

/// <summary>The ids of the toolbar's buttons. Not every id has a button on the toolbar.</summary>
public enum KRTToolbarButtons { Settings, MoreGames, Help, Goals, Winning, DailyChallenge, Play, Hint, Undo, AutoComplete, Count }
