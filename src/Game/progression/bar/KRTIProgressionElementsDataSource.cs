namespace KRT.UI;

/// <summary>What the layouts of the experience bar show.</summary>
public interface KRTIProgressionElementsDataSource
{
    string GetCurrentTitle();

    /// <summary>Gathered within the level.</summary>
    uint GetXpSinceLevel();

    uint GetXpToNextLevel();

    uint GetCurrentLevel();

    /// <summary>What has to be gathered to reach a level from the one before.</summary>
    uint GetXpForLevel(uint argLevel);

    bool IsTitlePopupVisible();

    bool CanTitleBeChanged();

    void SetTitlePopupVisible(bool argVisible);

    void SetTitlesScrollPercent(float argPercent);

    /// <summary>Where the list of titles was left; below 0 when it is to begin at the selected one.</summary>
    float GetTitlesScrollPercent();
}
