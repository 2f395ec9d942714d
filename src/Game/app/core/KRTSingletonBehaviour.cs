using KRT.Common;

namespace KRT.Core;

/// <summary>A component of which the first one created is reachable from everywhere.</summary>
public abstract class KRTSingletonBehaviour<T> : Component where T : KRTSingletonBehaviour<T>
{
    private static readonly Static<T> s_instance = new();

    /// <summary>
    /// The registered component. Null before it is made and after it is destroyed: code that may run then compares it with null.
    /// </summary>
    public static T instance => s_instance.Value!;

    protected override void OnCreate()
    {
        if (s_instance.Value is not null)
            KRTLogger.LogError("Singleton object already exists!");
        else
            s_instance.Value = (T)this;
    }

    /// <summary>For one that cannot work: every caller then finds none.</summary>
    protected static void ClearInstance() => s_instance.Value = null;
}
