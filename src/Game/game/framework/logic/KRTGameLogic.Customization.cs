/*
 * Keeps the background, card face, card back, shadow and card spot in use, passes changes on to
 * the card loader and the playfield, and stores the choices by id. Loading looks the saved ids up
 * in playCustomizationOptions, so the catalogue has to be set first; without it, loading changes
 * nothing. A second set of fields remembers the last committed background, face and back, which
 * are saved under their own keys. The code also places cards for the winning animation preview and
 * restores animation packs from a launch link.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using KRT.UI;

namespace KRT.Common;

// Customization: the designs in use, the last committed ones, and how both are saved and loaded.
public abstract partial class KRTGameLogic
{
    /// <summary>
    /// These keys are shared by saving and loading. Changing one makes choices already stored under
    /// the old key unreachable, so loading would behave as if nothing had been saved.
    /// </summary>
    private const string CURRENT_BACKGROUND_CHOICE = "KRTGameLogic.CurrentBackgroundID",
        CURRENT_CARD_FACE_CHOICE = "KRTGameLogic.CurrentCardFaceID",
        CURRENT_CARD_BACK_CHOICE = "KRTGameLogic.CurrentCardBackID", CURRENT_CARD_SPOT_CHOICE = "KRTGameLogic.CurrentCardSpotID",
        LAST_BACKGROUND_CHOICE = "KRTGameLogic.LastBackgroundID", LAST_CARD_FACE_CHOICE = "KRTGameLogic.LastCardFaceID",
        LAST_CARD_BACK_CHOICE = "KRTGameLogic.LastCardBackID";
    public const int DEFAULT_BACKGROUND_ID = 0;

    /// <summary>
    /// NONE_SAVED is passed as the default when reading an id, which lets loading tell a missing
    /// entry from the valid id 0. Analytics also reports it for a missing design.
    /// </summary>
    private const int DEFAULT_PHONE_FACE_ID = 6, DEFAULT_TABLET_FACE_ID = 1, NONE_SAVED = -1;

    // The salt in the hash of links that restore winning animation packs.
    internal static string PACK_RESTORE_SALT => KRTServiceSettings.current.restoreSalts.winningAnimationPacks;

    /// <summary>The catalogue of designs.</summary>
    public KRTCustomizationOptions? playCustomizationOptions { get; set; }

    /// <summary>
    /// This list and the four below stay empty until ReadDesignsFromCatalogue fills them.
    /// </summary>
    public IReadOnlyList<KRTCardFaceDefinition> cardFaceDefinitions { get; private set; } = [];

    public IReadOnlyList<KRTCardBackDefinition> cardBackDefinitions { get; private set; } = [];

    public IReadOnlyList<KRTCardShadowDefinition> cardShadowDefinitions { get; private set; } = [];

    public IReadOnlyList<KRTBackgroundDefinition> backgroundDefinitions { get; private set; } = [];

    public IReadOnlyList<KRTCardStackBackgroundDefinition> cardSpotDefinitions { get; private set; } = [];

    /// <summary>
    /// Assigning these properties only records the design. Nothing is repainted until the loader is
    /// configured or the playfield is told, which the Change methods do.
    /// </summary>
    protected KRTCardFaceDefinition? currentCardFace { get; set; }

    protected KRTCardBackDefinition? currentCardBack { get; set; }

    protected KRTCardShadowDefinition? currentCardShadow { get; set; }

    protected KRTBackgroundDefinition? currentBackground { get; set; }

    protected KRTCardStackBackgroundDefinition? currentCardSpot { get; set; }

    public KRTCardFaceDefinition? CurrentCardFace => currentCardFace;

    public KRTCardBackDefinition? CurrentCardBack => currentCardBack;

    public KRTCardShadowDefinition? CurrentCardShadow => currentCardShadow;

    public KRTBackgroundDefinition? CurrentBackground => currentBackground;

    public KRTCardStackBackgroundDefinition? CurrentCardSpot => currentCardSpot;

    public KRTBackgroundDefinition? lastSavedBackground { get; private set; }

    public KRTCardFaceDefinition? lastSavedCardFace { get; private set; }

    public KRTCardBackDefinition? lastSavedCardBack { get; private set; }

    /// <summary>Whether the saved background was not found when loading. No longer set on the next day.</summary>
    public bool revertedBgToDefault { get; private set; }

    /// <summary>Whether the table does not yet show all designs in use, because some are still being painted.</summary>
    public bool isRepainting => presenter.cardLoader is { isRepainting: true } || playfieldBase is { background.isRepainting: true };

    public bool darkModeAvailable => playCustomizationOptions?.IsDarkModeAvailable() ?? false;

    public virtual void ChangeCardVisuals(KRTCardFaceDefinition? face, KRTCardBackDefinition? back, bool forceReload)
    {
        // Without forceReload, a call that changes neither face nor back ends here and the loader
        // is not configured again.
        if (face == currentCardFace && back == currentCardBack && !forceReload)
            return;
        currentCardFace = face;
        currentCardBack = back;
        ConfigureCardLoader();
    }

    public virtual void ChangeCardShadow(KRTCardShadowDefinition shadow)
    {
        if (shadow == currentCardShadow)
            return;
        currentCardShadow = shadow;
        // The loader receives the new shadow before the deck is rebuilt with it. Both helpers do
        // nothing unless face, back and shadow are all set.
        ConfigureCardLoader();
        RebuildDeckVisuals();
    }

    public virtual void ChangeBackground(KRTBackgroundDefinition background)
    {
        currentBackground = background;
        // Without a playfield the choice is only recorded. With one, a null bgDefinition
        // afterwards means the background could not be used, and the default replaces it in
        // currentBackground too, unless the default was the one that just failed.
        playfieldBase?.ChangeBackground(background);
        // The player's own photo may have been deleted since it was chosen.
        if (playfieldBase is { background: { bgDefinition: null } } playfield &&
            playCustomizationOptions?.GetBackgroundForIdOrDefault(GetDefaultBackgroundId()) is { } usual && usual != background)
            playfield.ChangeBackground(currentBackground = usual);
    }

    /// <summary>Records the designs in use as the last committed ones.</summary>
    public void CacheCurrentCustomizationOptions()
    {
        lastSavedBackground = currentBackground;
        lastSavedCardFace = currentCardFace;
        lastSavedCardBack = currentCardBack;
    }

    public virtual void HandleCardAtlasChanged()
    {
        // Hint cards need the loader, face, back and playfield together, and are skipped if one is
        // missing. The deck rebuild below runs either way and makes its own checks.
        if (presenter.cardLoader is { } loader && currentCardFace is { } face && currentCardBack is { } back &&
            playfieldBase is { } playfield)
            hintManagerBase?.UpdateHintCardVisuals(loader, face, back, playfield.GetCardWidthHeightRatio());
        RebuildDeckVisuals();
    }

    public void ReportAnalyticsForVisuals()
    {
        var parameters = new Dictionary<string, string>();
        Add("Background", currentBackground);
        Add("CardBack", currentCardBack);
        Add("CardFront", currentCardFace);
        Add("CardSpot", currentCardSpot);
        LogEvent(AnalyticsServices.FlurryAndTD, Window.IsTablet ? "CommittedSurface-Tablet" : "CommittedSurface-Phone", parameters);

        void Add(string kind, KRTResourceDefinition? design)
        {
            // A missing design is reported as id -1 with an empty name, so the same eight
            // parameters are sent each time.
            parameters[kind + "Id"] = (design?.UniqueId ?? NONE_SAVED).ToString(CultureInfo.InvariantCulture);
            parameters[kind + "Name"] = design?.name ?? "";
        }
    }

    public virtual void SaveCustomizationData(KRTIStorageWriter writer)
    {
        Save(CURRENT_BACKGROUND_CHOICE, currentBackground);
        Save(CURRENT_CARD_FACE_CHOICE, currentCardFace);
        Save(CURRENT_CARD_BACK_CHOICE, currentCardBack);
        Save(CURRENT_CARD_SPOT_CHOICE, currentCardSpot);
        Save(LAST_BACKGROUND_CHOICE, lastSavedBackground);
        Save(LAST_CARD_FACE_CHOICE, lastSavedCardFace);
        Save(LAST_CARD_BACK_CHOICE, lastSavedCardBack);

        void Save(string key, KRTResourceDefinition? design)
        {
            // A null design writes nothing, so this call leaves its key as it was instead of
            // clearing it.
            if (design is not null)
                writer.SetInt(key, design.UniqueId);
        }
    }

    public virtual void LoadCustomizationData(KRTIStorageReader reader)
    {
        if (playCustomizationOptions is not { } catalogue)
            return;
        // The order matters: the last committed background and face fall back to the current ones,
        // and the dark mode check compares the current designs, so these have to be loaded first.
        LoadBackground(reader);
        LoadCardFace(reader);
        LoadCardBack(reader);
        LoadCardSpot(reader);
        LoadLastSavedBackground(reader);
        LoadLastSavedCardFace(reader);
        LoadLastSavedCardBack(reader);
        UpdateDarkModeSettingState(catalogue);
    }

    public virtual void LoadBackground(KRTIStorageReader reader)
    {
        currentBackground = LoadBackground(CURRENT_BACKGROUND_CHOICE, reader);
        // Has to be set before the next line fills in the default, which would hide the null. It
        // is also true when no id was saved, because the helper returns null for that as well.
        revertedBgToDefault = currentBackground is null;
        currentBackground ??= playCustomizationOptions?.GetBackgroundForIdOrDefault(GetDefaultBackgroundId());
    }

    public virtual void LoadCardFace(KRTIStorageReader reader) =>
        currentCardFace = LoadCardFace(CURRENT_CARD_FACE_CHOICE, reader, defaultWanted: true);

    public virtual void LoadCardBack(KRTIStorageReader reader) =>
        currentCardBack = LoadCardBack(CURRENT_CARD_BACK_CHOICE, reader);

    public virtual void LoadCardSpot(KRTIStorageReader reader) =>
        currentCardSpot = playCustomizationOptions?.GetCardSpotBackgroundForIdOrDefault(reader.GetInt(CURRENT_CARD_SPOT_CHOICE, 0));

    public virtual int GetDefaultCardFaceId() => Window.IsTablet ? DEFAULT_TABLET_FACE_ID : DEFAULT_PHONE_FACE_ID;

    public virtual int GetDefaultBackgroundId() => DEFAULT_BACKGROUND_ID;

    /// <summary>Places the cards below the window, where the preview of a winning animation starts.</summary>
    public virtual void PrepareCardsForWinningAnimationPreview()
    {
        if (playfieldBase is not { } playfield || deck is not { } cards)
            return;
        Rect window = playfield.GetCameraRect();
        // Centred horizontally and one card height under the window's Y: with Y at -5 and a card
        // height of 2, the cards go to -7.
        var place = new Vector3(window.Center.X, window.Y - playfield.GetCurrentCardRect().Height, 0);
        foreach (KRTCard card in cards.myCards)
        {
            // The shadow is excluded here and switched off separately on the next line, so the
            // cards become visible without shadows.
            card.SetVisibility(visible: true, alsoSetShadowVisibility: false);
            card.SetShadowVisibility(false);
            card.FlipToSideRotationOnly(KRTCard.Side.Front);
            card.Transform.LocalPosition = place;
        }
    }

    public virtual void ResetCardsAfterWinningAnimationPreview()
    {
        HandleScreenSizeChanged();
        // Outside a game in progress the cards are hidden again, since the preview made them all
        // visible.
        deck?.SetCardsVisiblity(IsGameInProgress);
    }

    /// <summary>Restores the winning animation packs that a launch link names, if the link's hash is valid.</summary>
    public void AttemptWinningAnimPackRestoreFromUrl(string packs, string hash)
    {
        // The expected hash covers the packs text followed directly by the salt. Bytes are
        // compared exactly, so a difference in letter case or length is rejected.
        if (!CryptographicOperations.FixedTimeEquals(
                Encoding.UTF8.GetBytes(KRTUtil.CalcMD5(packs + PACK_RESTORE_SALT)), Encoding.UTF8.GetBytes(hash)))
        {
            KRTLogger.LogErrorFormat("Pack restore hash code does not match. Packs to restore = {0}, restore hash = {1}.", packs, hash);
            return;
        }
        // Text that is not a number becomes -1 and fails the range check below. With 4 packs, "3"
        // restores up to pack 3, while "0", "5" and "abc" are logged and skipped.
        int count = ParseNumber(packs) ?? -1;
        if (winningAnimations is not { } collection || count <= 0 || count > collection.winningAnimationPacks.Count)
        {
            KRTLogger.LogErrorFormat("Skipping Pack Restore: Number of packs to restore is out of range. Restore packs = {0}.", count);
            return;
        }
        collection.RestoreAllAnimsUpToPack(count);
        collection.hasShownWinningAnimationCollectionNewFeaturePrompt = true;
    }

    private void LoadLastSavedBackground(KRTIStorageReader reader) =>
        lastSavedBackground = LoadBackground(LAST_BACKGROUND_CHOICE, reader) ?? currentBackground;

    private void LoadLastSavedCardFace(KRTIStorageReader reader) =>
        lastSavedCardFace = LoadCardFace(LAST_CARD_FACE_CHOICE, reader, defaultWanted: false) ?? currentCardFace;

    private void LoadLastSavedCardBack(KRTIStorageReader reader) =>
        lastSavedCardBack = LoadCardBack(LAST_CARD_BACK_CHOICE, reader);

    private void ReadDesignsFromCatalogue()
    {
        // Without a catalogue the lists keep their earlier contents, and the error below is logged
        // if there are still no card faces.
        if (playCustomizationOptions is { } catalogue)
        {
            cardFaceDefinitions = catalogue.GetCustomizationCardFaces();
            cardBackDefinitions = catalogue.GetCustomizationCardBacks();
            backgroundDefinitions = catalogue.GetCustomizationBackgrounds();
            cardShadowDefinitions = catalogue.GetShadowDefinitions();
            cardSpotDefinitions = catalogue.GetCardSpotBackgrounds();
        }
        if (cardFaceDefinitions.Count == 0)
            KRTLogger.LogError("CRITICAL ERROR - cardFaceDefinitions on GameLogic is empty - there are no card faces to work with!");
    }

    private void RebuildDeckVisuals()
    {
        if (currentCardFace is { } face && currentCardBack is { } back && currentCardShadow is { } shadow)
            playfieldBase?.RebuildDeckVisuals(face, back, shadow);
    }

    private void ConfigureCardLoader()
    {
        if (currentCardFace is { } face && currentCardBack is { } back && currentCardShadow is { } shadow)
            presenter.cardLoader?.Configure(face, back, shadow, null);
    }

    private void LoadCardsForLayout(KRTCardLoader loader, KRTCardLoader.OnConfigured? callback)
    {
        // If a design is missing, nothing is loaded and the callback gets false immediately, so a
        // caller that waits for it can still continue.
        if (currentCardFace is { } face && currentCardBack is { } back && currentCardShadow is { } shadow)
            loader.LoadForLayout(KRTUIManager.currentLayout.orientation, face, back, shadow, callback);
        else
            callback?.Invoke(false);
    }

    private KRTBackgroundDefinition? LoadBackground(string key, KRTIStorageReader reader)
    {
        int id = reader.GetInt(key, NONE_SAVED);
        if (id == NONE_SAVED)
            return null;
        // The catalogue is asked first, then the dynamic content. The default id is not looked up
        // in the dynamic content; it yields null and leaves the choice of a fallback to the
        // caller.
        return playCustomizationOptions?.GetBackgroundForId(id)
            ?? (id == DEFAULT_BACKGROUND_ID ? null : KRTDynamicContentManager.instance?.GetBackgroundForId(id));
    }

    private KRTCardFaceDefinition? LoadCardFace(string key, KRTIStorageReader reader, bool defaultWanted)
    {
        int id = reader.GetInt(key, NONE_SAVED);
        // The last committed face may be absent, so null is returned and the caller substitutes
        // the face in use. The current face needs a value: with nothing saved, a tablet asks for
        // id 1 and a phone for id 6, unless GetDefaultCardFaceId is overridden.
        if (!defaultWanted)
            return id == NONE_SAVED ? null : playCustomizationOptions?.GetCardFaceForId(id);
        return playCustomizationOptions?.GetCardFaceForIdOrDefault(id == NONE_SAVED ? GetDefaultCardFaceId() : id);
    }

    // The default replaces a photo that has been deleted or damaged since it was chosen.
    private KRTCardBackDefinition? LoadCardBack(string key, KRTIStorageReader reader) =>
        playCustomizationOptions?.GetCardBackForIdOrDefault(reader.GetInt(key, 0));

    // Dark mode stays enabled only while background, card face and card back are all the dark mode designs.
    private void UpdateDarkModeSettingState(KRTCustomizationOptions catalogue)
    {
        if (!darkModeAvailable || !userSettings.isDarkModeEnabled)
            return;
        // This can only switch the setting off, because the method has already returned if it was
        // not enabled.
        userSettings.isDarkModeEnabled = catalogue.IsDarkModeLook(currentBackground, currentCardFace, currentCardBack);
    }
}
