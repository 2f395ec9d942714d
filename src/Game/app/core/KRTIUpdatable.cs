namespace KRT.Common;

/// <summary>An object that its owner updates once per frame.</summary>
public interface KRTIUpdatable
{
    void DoUpdate(KRTTimeVals argTimeVals);

    void DoFirstUpdate();
}
