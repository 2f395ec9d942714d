namespace KRT.Common;

/// <summary>Something that its owner steps once per frame.</summary>
public interface KRTIUpdatable
{
    void DoUpdate(KRTTimeVals argTimeVals);

    void DoFirstUpdate();
}
