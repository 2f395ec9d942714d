namespace KRT.UI.TrophyRoom;

/// <summary>The backgrounds of a month's tile.</summary>
public enum SelectedImages { Selected, NotSelected }
