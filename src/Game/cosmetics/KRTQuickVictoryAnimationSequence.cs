using KRT.Timer;

namespace KRT.Common;

/// <summary>The short victory banner, which also shows the experience.</summary>
public class KRTQuickVictoryAnimationSequence : KRTVictoryAnimationSequence
{
    public KRTTimerBase? timer { get; protected set; }

    public virtual void SetExperience(uint points) { }

    public virtual void PreventProgressionUIFromHiding() { }
}
