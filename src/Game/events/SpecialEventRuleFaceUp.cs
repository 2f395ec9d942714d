using KRT.Common;

namespace KRT.SpecialEvents;

/// <summary>Some cards lie face up from the start.</summary>
public abstract class SpecialEventRuleFaceUp : KRTSpecialEventRuleBase
{
    public override Type type => Type.FaceUp;

    public abstract bool ShouldCardBeFacedUp(KRTCard card);
}
