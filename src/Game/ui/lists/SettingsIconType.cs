namespace KRT.UI;

/// <summary>The icons of the rows of the settings.</summary>
public enum SettingsIconType
{
    CardFace = 1, Background, CardBack, GameCenter, PuzzleGallery, WinningAnimationCollection, DarkMode, Themes, Statistics, Sounds,
}
