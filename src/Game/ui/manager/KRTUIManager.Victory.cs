using KRT.Common;

namespace KRT.UI;

// What follows a win.
public abstract partial class KRTUIManager
{
    public virtual float quickVictoryCardAnimationDelay => 0;

    public virtual bool ShouldUseQuickVictoryAnimation() => false;

    public virtual KRTIWinningSequence? CreateVictorySequence(string header, string subHeader, bool newRecord) => null;

    public virtual KRTIWinningSequence? CreateExperienceVictorySequence(
        uint points, bool hasExtraBonus, bool hideBarAtEnd, KRTGameWonResult result) => null;

    public virtual KRTIWinningSequence? CreateCrownVictorySequence(KRTDealBase deal) => null;

    public virtual KRTIWinningSequence? CreateTrophyVictorySequence(KRTDealBase deal) => null;
}
