using KRT.Common;

namespace KRT.Core;

/// <summary>A singleton component: the first one created becomes <see cref="instance"/>.</summary>
public abstract class KRTSingletonBehaviour<T> : Component where T : KRTSingletonBehaviour<T>
{
    private static readonly Static<T> s_instance = new();

    /// <summary>The registered component. It is null until created or once cleared; code that can run then must check for null.</summary>
    public static T instance => s_instance.Value!;

    protected override void OnCreate()
    {
        if (s_instance.Value is not null)
            KRTLogger.LogError("Singleton object already exists!");
        else
            s_instance.Value = (T)this;
    }

    /// <summary>Unregisters a singleton that cannot work, so that callers see null.</summary>
    protected static void ClearInstance() => s_instance.Value = null;
}
