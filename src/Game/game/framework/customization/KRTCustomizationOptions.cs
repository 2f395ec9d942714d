namespace KRT.Common;

/// <summary>The catalogue of designs.</summary>
public class KRTCustomizationOptions
{
    public List<KRTCardFaceDefinition> runtimeCardFaces { get; } = [];

    public List<KRTCardBackDefinition> runtimeCardBacks { get; } = [];

    public List<KRTBackgroundDefinition> runtimeBackgrounds { get; } = [];

    public List<KRTCardShadowDefinition> cardShadows { get; } = [];

    public List<KRTCardStackBackgroundDefinition> cardSpotBackgrounds { get; } = [];

    public bool IsDarkModeAvailable() => false;

    public bool IsResourceDefinitionForDarkMode(KRTResourceDefinition? design) => false;

    public KRTCardFaceDefinition? GetCardFaceForId(int id) => runtimeCardFaces.Find(design => design.UniqueId == id);

    public KRTCardFaceDefinition? GetCardFaceForIdOrDefault(int id) => GetCardFaceForId(id) ?? runtimeCardFaces.FirstOrDefault();

    public KRTCardBackDefinition? GetCardBackForId(int id) => runtimeCardBacks.Find(design => design.UniqueId == id);

    public KRTCardBackDefinition? GetCardBackForIdOrDefault(int id) => GetCardBackForId(id) ?? runtimeCardBacks.FirstOrDefault();

    public KRTBackgroundDefinition? GetBackgroundForId(int id) => runtimeBackgrounds.Find(design => design.UniqueId == id);

    public KRTBackgroundDefinition? GetBackgroundForIdOrDefault(int id) => GetBackgroundForId(id) ?? runtimeBackgrounds.FirstOrDefault();

    public KRTCardStackBackgroundDefinition? GetCardSpotBackgroundForIdOrDefault(int id) =>
        cardSpotBackgrounds.Find(design => design.UniqueId == id) ?? cardSpotBackgrounds.FirstOrDefault();
}
