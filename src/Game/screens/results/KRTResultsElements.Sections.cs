/*
 * Lets a feature add its own object to a section of the layout, before, after or in place of the
 * built-in content. AttachCustomContent finds the container, creates the object there, hides the
 * built-in objects for a replacement, and then sets the sibling index. The index is computed from
 * the embedded objects or the stats container, so it can only be set once the object has its
 * parent.
 */
using KRT.Common;

namespace KRT.UI;

// The sections to which other features add modular content.
public partial class KRTResultsElements
{
    /// <summary>Instantiates the template in a section. Returns null when this layout has no such section.</summary>
    public SceneObject? AttachCustomContent(ModularContentSection argSection, ModularContentPlacement argPlacement, Template argTemplate)
    {
        if (GetContainerForSectionPlacement(argSection, argPlacement) is not { } container)
        {
            KRTLogger.LogError("Results Screen modular system is not setup properly. Missing specified container.");
            return null;
        }
        SceneObject added = argTemplate.Create(container);
        if (argPlacement == ModularContentPlacement.Replacement)
        {
            // The built-in objects are hidden, not destroyed, because their indices are still read
            // below to place the replacement.
            foreach (SceneObject own in GetEmbeddedObjectsForSection(argSection))
                own.Active = false;
        }
        SetSiblingIndexForSection(added, argSection, argPlacement);
        added.Active = true;
        return added;
    }

    /// <summary>
    /// Content before or after the stats becomes a sibling of the stats container, while a
    /// replacement goes inside it.
    /// </summary>
    private SceneObject? GetContainerForSectionPlacement(ModularContentSection section, ModularContentPlacement placement) =>
        section == ModularContentSection.Stats && placement != ModularContentPlacement.Replacement
            ? contentStatsContainer.Parent
            : GetContainerForSection(section);

    private SceneObject GetContainerForSection(ModularContentSection section) => section switch
    {
        ModularContentSection.Top => contentTopContainer,
        ModularContentSection.Header => contentHeadersContainer,
        ModularContentSection.Stats => contentStatsContainer,
        _ => contentBottomContainer,
    };

    private List<SceneObject> GetEmbeddedObjectsForSection(ModularContentSection section)
    {
        if (section == ModularContentSection.Header)
            return embeddedContentHeaders;
        if (section == ModularContentSection.Stats)
            return embeddedContentStats;
        // Top and Bottom have no embedded objects. A replacement there hides nothing, goes to
        // index 0, and logs this error twice, as both the hiding and the placing ask for the list.
        KRTLogger.LogError("Attempting to find embedded objects for unsupported section.");
        return [];
    }

    /// <summary>
    /// The replacement case is tested first and so wins for every section, including Top and
    /// Bottom.
    /// </summary>
    private void SetSiblingIndexForSection(SceneObject added, ModularContentSection section, ModularContentPlacement placement) =>
        added.Index = section switch
        {
            _ when placement == ModularContentPlacement.Replacement => GetSiblingIndexForSectionReplacement(section),
            ModularContentSection.Top => 0,
            ModularContentSection.Bottom => int.MaxValue,
            _ => GetSiblingIndexForSectionDefinedLocation(section, placement, added.Parent!),
        };

    /// <summary>
    /// Takes the place of the first embedded object: with objects at 2 and 3 the result is 2. An
    /// empty list gives 0.
    /// </summary>
    private int GetSiblingIndexForSectionReplacement(ModularContentSection section) =>
        GetEmbeddedObjectsForSection(section).Select(static own => own.Index).DefaultIfEmpty(0).Min();

    private int GetSiblingIndexForSectionDefinedLocation(
        ModularContentSection section, ModularContentPlacement placement, SceneObject container)
    {
        int own = GetComparisonSiblingIndexForSectionDefinedLocation(section);
        if (placement == ModularContentPlacement.Before)
            return own;
        // The added object is already counted among the children. With 5 children and the section
        // at 2, the result is 3.
        return own + 1 < container.Children.Count ? own + 1 : 0;
    }

    /// <summary>
    /// Header content sits among the embedded headers and is compared with the first of them; stats
    /// content sits beside the stats container and is compared with the container itself.
    /// </summary>
    private int GetComparisonSiblingIndexForSectionDefinedLocation(ModularContentSection section) =>
        section == ModularContentSection.Header ? GetSiblingIndexForSectionReplacement(section) : contentStatsContainer.Index;
}
