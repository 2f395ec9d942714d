namespace KRT.Common;

/// <summary>Where the player's level and title are kept.</summary>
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
