namespace KRT.UI;

/// <summary>The icons of the settings menu's entries.</summary>
public enum SettingsIconType
{
    CardFace = 1, Background, CardBack, GameCenter, PuzzleGallery, WinningAnimationCollection, DarkMode, Themes, Statistics, Sounds,
}
