namespace KRT.Common;

/// <summary>
/// The customization options: the catalogue of all designs. At run time it works on copies, whose flags rewards and events change, and adds
/// the player's own photos. Call <see cref="LoadRuntimeDefinitions"/> once it is filled.
/// </summary>
public class KRTCustomizationOptions
{
    /// <summary>The designs that dark mode uses.</summary>
    public sealed class KRTDarkModeDefinition
    {
        public bool darkModeAvailable { get; set; }

        public int darkModeCardFaceID { get; set; }

        public int darkModeCardBackID { get; set; }

        public int darkModeBackgroundID { get; set; }
    }

    public IReadOnlyList<KRTCardFaceDefinition> cardFaces { get; set; } = [];

    /// <summary>Whether the customization screens show a face's preview cards in reverse order.</summary>
    public bool reverseCardFaceOrder { get; set; }

    public IReadOnlyList<KRTCardBackDefinition> cardBacks { get; set; } = [];

    public IReadOnlyList<KRTBackgroundDefinition> backgrounds { get; set; } = [];

    public IReadOnlyList<KRTCardStackBackgroundDefinition> cardspotBackgrounds { get; set; } = [];

    public IReadOnlyList<KRTCardShadowDefinition> cardShadows { get; set; } = [];

    public bool customBackgroundImageSelectionEnabled { get; set; } = true;

    public bool customCardBackImageSelectionEnabled { get; set; } = true;

    public KRTDarkModeDefinition darkModeDefinition { get; set; } = new();

    private KRTCardFaceDefinition[] runTimeCardFaces = [];
    private KRTCardBackDefinition[] runTimeCardBacks = [];
    private KRTBackgroundDefinition[] runTimeBackgrounds = [];

    public void LoadRuntimeDefinitions()
    {
        runTimeCardFaces = [.. cardFaces.Select(static face => face.Clone<KRTCardFaceDefinition>())];
        runTimeCardBacks = [.. cardBacks.Select(static back => back.Clone<KRTCardBackDefinition>()), new KRTCustomCardBackDefinition()];
        runTimeBackgrounds =
        [
            .. backgrounds.Select(static background => background.Clone<KRTBackgroundDefinition>()),
            new KRTCustomBackgroundDefinition(),
        ];
    }

    public IReadOnlyList<KRTCardFaceDefinition> GetCustomizationCardFaces() => runTimeCardFaces;

    public IReadOnlyList<KRTCardBackDefinition> GetCustomizationCardBacks() => runTimeCardBacks;

    public IReadOnlyList<KRTBackgroundDefinition> GetCustomizationBackgrounds() => runTimeBackgrounds;

    public IReadOnlyList<KRTCardShadowDefinition> GetShadowDefinitions() => cardShadows;

    public IReadOnlyList<KRTCardStackBackgroundDefinition> GetCardSpotBackgrounds() => cardspotBackgrounds;

    public bool IsCustomBackgroundImageSelectionEnabled() => customBackgroundImageSelectionEnabled;

    public bool IsCustomCardBackImageSelectionEnabled() => customCardBackImageSelectionEnabled;

    // Lookups by id, whether or not the design is active.

    public KRTCardFaceDefinition? GetCardFaceForId(int id) => Array.Find(runTimeCardFaces, design => design.UniqueId == id);

    public KRTCardBackDefinition? GetCardBackForId(int id) => Array.Find(runTimeCardBacks, design => design.UniqueId == id);

    public KRTBackgroundDefinition? GetBackgroundForId(int id) => Array.Find(runTimeBackgrounds, design => design.UniqueId == id);

    public KRTCardStackBackgroundDefinition? GetCardSpotBackgroundForId(int id) =>
        cardspotBackgrounds.FirstOrDefault(design => design.UniqueId == id);

    public KRTCardFaceDefinition? GetCardFaceWithName(string name) =>
        Array.Find(runTimeCardFaces, design => design.IsActive && design.name == name);

    // Lookups by id that fall back to the default if the design is missing or inactive.

    public KRTCardFaceDefinition? GetCardFaceForIdOrDefault(int id) => GetDefinitionForIdOrDefault(runTimeCardFaces, id);

    public KRTCardBackDefinition? GetCardBackForIdOrDefault(int id) => GetDefinitionForIdOrDefault(runTimeCardBacks, id);

    public KRTBackgroundDefinition? GetBackgroundForIdOrDefault(int id) => GetDefinitionForIdOrDefault(runTimeBackgrounds, id);

    public KRTCardStackBackgroundDefinition? GetCardSpotBackgroundForIdOrDefault(int id) =>
        GetDefinitionForIdOrDefault(cardspotBackgrounds, id);

    /// <summary>The player's photo, else the default back.</summary>
    public KRTCardBackDefinition? GetCustomCardBack() => GetCardBackForIdOrDefault(KRTCustomCardBackDefinition.CUSTOM_CARD_BACK_ID);

    public KRTBackgroundDefinition? GetCustomBackground() =>
        GetBackgroundForIdOrDefault(KRTCustomBackgroundDefinition.CUSTOM_BACKGROUND_ID);

    /// <summary>Adds backgrounds at run time; one with a known id replaces the existing one.</summary>
    public void AddDynamicBackgrounds(IEnumerable<KRTBackgroundDefinition> added)
    {
        var all = new List<KRTBackgroundDefinition>(runTimeBackgrounds);
        foreach (KRTBackgroundDefinition background in added)
        {
            int known = all.FindIndex(other => other.UniqueId == background.UniqueId);
            if (known >= 0)
                all[known] = background;
            else
                all.Add(background);
        }
        runTimeBackgrounds = [.. all];
    }

    // These take effect with the next LoadRuntimeDefinitions.

    public void UpdateBackgrounds(IReadOnlyList<KRTBackgroundDefinition> backgrounds) => this.backgrounds = backgrounds;

    public void UpdateCardFaces(IReadOnlyList<KRTCardFaceDefinition> cardFaces) => this.cardFaces = cardFaces;

    public void UpdateCardBacks(IReadOnlyList<KRTCardBackDefinition> cardBacks) => this.cardBacks = cardBacks;

    public bool IsDarkModeAvailable() => darkModeDefinition.darkModeAvailable;

    public KRTCardFaceDefinition? GetDarkModeCardFaceDefinition() => GetCardFaceForIdOrDefault(darkModeDefinition.darkModeCardFaceID);

    public KRTCardBackDefinition? GetDarkModeCardBackDefinition() => GetCardBackForIdOrDefault(darkModeDefinition.darkModeCardBackID);

    public KRTBackgroundDefinition? GetDarkModeBackgroundDefinition() =>
        GetBackgroundForIdOrDefault(darkModeDefinition.darkModeBackgroundID);

    public bool IsResourceDefinitionForDarkMode(KRTResourceDefinition? design) =>
        design is not null &&
        (design == GetDarkModeBackgroundDefinition() ||
            design == GetDarkModeCardFaceDefinition() ||
            design == GetDarkModeCardBackDefinition());

    /// <summary>Whether all three are dark mode designs.</summary>
    public bool IsDarkModeLook(KRTBackgroundDefinition? background, KRTCardFaceDefinition? cardFace, KRTCardBackDefinition? cardBack) =>
        IsResourceDefinitionForDarkMode(background) && IsResourceDefinitionForDarkMode(cardFace) &&
        IsResourceDefinitionForDarkMode(cardBack);

    /// <summary>
    /// The active design with that id. Falls back to the first default that suits the device, then to the first design that suits it, then
    /// to the first of the list.
    /// </summary>
    public static T? GetDefinitionForIdOrDefault<T>(IReadOnlyList<T> designs, int id) where T : KRTResourceDefinition =>
        designs.FirstOrDefault(design => design.UniqueId == id && design.IsActive)
        ?? designs.FirstOrDefault(static design => design.IsDefault && design.IsOptionAvailableForDeviceType())
        ?? designs.FirstOrDefault(static design => design.IsOptionAvailableForDeviceType())
        ?? (designs.Count > 0 ? designs[0] : null);
}
