namespace KRT.UI;

/// <summary>The data source for the layouts of the progression bar.</summary>
public interface KRTIProgressionElementsDataSource
{
    string GetCurrentTitle();

    /// <summary>The experience earned within the current level.</summary>
    uint GetXpSinceLevel();

    uint GetXpToNextLevel();

    uint GetCurrentLevel();

    /// <summary>The experience needed to reach this level from the previous one.</summary>
    uint GetXpForLevel(uint argLevel);

    bool IsTitlePopupVisible();

    bool CanTitleBeChanged();

    void SetTitlePopupVisible(bool argVisible);

    void SetTitlesScrollPercent(float argPercent);

    /// <summary>The last scroll position of the title list; negative to scroll to the selected title.</summary>
    float GetTitlesScrollPercent();
}
