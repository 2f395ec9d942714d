using KRT.Common;

namespace KRT.UI;

// Where features put content of their own.
public partial class KRTResultsElements
{
    /// <summary>Makes the template's object in a section; null when this variant has no such section.</summary>
    public SceneObject? AttachCustomContent(ModularContentSection argSection, ModularContentPlacement argPlacement, Template argTemplate)
    {
        if (GetContainerForSectionPlacement(argSection, argPlacement) is not { } container)
        {
            KRTLogger.LogError("Results Screen modular system is not setup properly. Missing specified container.");
            return null;
        }
        SceneObject added = argTemplate.Create(container);
        int place = GetSiblingIndexForSection(argSection, argPlacement, container);
        if (argPlacement == ModularContentPlacement.Replacement)
        {
            foreach (SceneObject own in GetEmbeddedObjectsForSection(argSection))
                own.Active = false;
        }
        added.Index = place;
        added.Active = true;
        return added;
    }

    private SceneObject? GetContainerForSectionPlacement(ModularContentSection section, ModularContentPlacement placement) => section switch
    {
        ModularContentSection.Top => contentTopContainer,
        ModularContentSection.Header => contentHeadersContainer,
        ModularContentSection.Stats when placement != ModularContentPlacement.Replacement => contentStatsContainer.Parent,
        ModularContentSection.Stats => contentStatsContainer,
        _ => contentBottomContainer,
    };

    private List<SceneObject> GetEmbeddedObjectsForSection(ModularContentSection section)
    {
        if (section == ModularContentSection.Header)
            return embeddedContentHeaders;
        if (section == ModularContentSection.Stats)
            return embeddedContentStats;
        KRTLogger.LogError("Attempting to find embedded objects for unsupported section.");
        return [];
    }

    private int GetSiblingIndexForSection(ModularContentSection section, ModularContentPlacement placement, SceneObject container)
    {
        if (placement == ModularContentPlacement.Replacement)
            return FirstOf(GetEmbeddedObjectsForSection(section));
        switch (section)
        {
            case ModularContentSection.Top:
                return 0;
            case ModularContentSection.Header or ModularContentSection.Stats:
                int own = section == ModularContentSection.Header ? FirstOf(embeddedContentHeaders) : contentStatsContainer.Index;
                return placement == ModularContentPlacement.Before ? own : own + 1 < container.Children.Count ? own + 1 : 0;
            default:
                return int.MaxValue;
        }

        static int FirstOf(List<SceneObject> objects) => objects.Count == 0 ? 0 : objects.Min(static o => o.Index);
    }
}
