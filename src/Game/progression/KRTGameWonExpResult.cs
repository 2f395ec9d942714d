namespace KRT.Common;

/// <summary>The experience that one won deal brought.</summary>
public class KRTGameWonExpResult
{
    public virtual uint GetTotalExpApplied() => 0;

    public virtual bool HasExtraBonus() => false;
}
