using KRT.Common;

namespace KRT.UI;

/// <summary>A view that the UI manager shows and updates.</summary>
public interface KRTIUIView : KRTIUpdatable
{
    SceneObject Object { get; }
}
