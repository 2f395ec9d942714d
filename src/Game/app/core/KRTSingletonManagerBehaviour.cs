using KRT.Common;

namespace KRT.Core;

/// <summary>A singleton manager. It has no frame callback of its own: the game manager calls these four methods in a fixed order.</summary>
public abstract class KRTSingletonManagerBehaviour<T> : KRTSingletonBehaviour<T>, KRTIUpdatable, KRTISaveable
    where T : KRTSingletonManagerBehaviour<T>
{
    /// <summary>Runs once, when every manager exists.</summary>
    public abstract void DoFirstUpdate();

    public abstract void DoUpdate(KRTTimeVals argTimeVals);

    /// <summary>Runs once, before the first update of most managers.</summary>
    public abstract void LoadMyData(KRTIStorageReader argReader);

    public abstract void SaveMyData(KRTIStorageWriter argWriter);
}
