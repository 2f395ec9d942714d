/*
 * Declares how the player's level, the experience counted for the current level, and the selected
 * title with its gender are read, written one value at a time, and reset.
 */
namespace KRT.Common;

/// <summary>Stores the player's progression: level, experience and title.</summary>
public interface KRTIProgressionProfile
{
    uint GetPlayerProgressionLevel();

    void SetPlayerProgressionLevel(uint level);

    uint GetExpForCurrentPlayerProgressionLevel();

    void SetExpForCurrentPlayerProgressionLevel(uint exp);

    int GetSelectedProgressionTitleID();

    void SetSelectedProgressionTitleID(int id);

    KRTGender GetSelectedProgressionTitleGender();

    void SetSelectedProgressionTitleGender(KRTGender gender);

    void ResetProgression();
}
