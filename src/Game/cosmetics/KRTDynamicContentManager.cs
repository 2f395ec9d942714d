using KRT.Core;

namespace KRT.Common;

/// <summary>Designs that came after the installation.</summary>
public abstract class KRTDynamicContentManager : KRTSingletonManagerBehaviour<KRTDynamicContentManager>
{
    public abstract KRTBackgroundDefinition? GetBackgroundForId(int id);
}
