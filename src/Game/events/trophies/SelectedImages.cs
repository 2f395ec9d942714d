namespace KRT.UI.TrophyRoom;

/// <summary>The grounds of a month's tile.</summary>
public enum SelectedImages { Selected, NotSelected }
