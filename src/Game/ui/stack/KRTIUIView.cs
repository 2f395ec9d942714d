using KRT.Common;

namespace KRT.UI;

/// <summary>Something that the UI manager shows and steps.</summary>
public interface KRTIUIView : KRTIUpdatable
{
    SceneObject Object { get; }
}
