/*
 * Keeps the card sprites of the current designs in one atlas texture, hands that texture to the
 * shared card material and puts single sprites on cards. LoadForLayout is the way in: it keeps the
 * atlas in memory if its validation code still fits, otherwise loads the cached file, and
 * otherwise has Configure paint a new one through CardPictures. Painting, whether at once or in
 * the background, ends in TakeAndSave and then UseAtlas, which tells listeners to fetch their
 * sprites again. The card sizes and currentOrientation must be set before a validation code is
 * made, because both go into it.
 */
using System.Globalization;
using KRT.Timer;
using KRT.UI;

namespace KRT.Common;

/// <summary>
/// Paints all card sprites into one atlas texture, at exactly the cards' size, and caches it in the data folder until a design, the size or
/// the program version changes.
/// </summary>
public class KRTCardAtlasLoaderLogic : KRTCardLoaderLogic
{
    // One atlas for both orientations.
    private const KRTLayout.LayoutOrientations sharedAtlasOrientation =
        KRTLayout.LayoutOrientations.Portrait | KRTLayout.LayoutOrientations.Landscape;
    private const string LANDSCAPE_FILENAME = "CardAtlasLandscape.png", PORTRAIT_FILENAME = "CardAtlasPortrait.png";
    private const string SHARED_FILENAME = "CardAtlas.png";

    private const float PREPARE_DRAWINGS_DELAY = 5, SAVE_ATLAS_DELAY = 30, ASPECT_RATIO_TOLERANCE = 0.02f;

    /// <summary>
    /// Static, so that the static DeleteAllSaveFiles can stop a pending save.
    /// </summary>
    private static readonly Static<KRTTimerBase> s_saving = new();

    private readonly KRTAtlas cardAtlas = new();
    private readonly Repainting<KRTAtlas.Sheet> _repainting = new();
    /// <summary>
    /// Set only by LoadForLayout. It selects the card size of a shared atlas and the atlas that
    /// Configure paints last.
    /// </summary>
    private KRTLayout.LayoutOrientations currentOrientation;

    // The validation code of the atlas that is being painted in the background.
    private string? _pendingValidation;

    public KRTCardAtlasLoaderLogic(Vector2 portraitCardSize, Vector2 landscapeCardSize, Material cardMaterial, float colliderScaleFactor)
        : base(cardMaterial, colliderScaleFactor) => SetCardTagetPixelSize(portraitCardSize, landscapeCardSize);

    public override bool isRepainting => _repainting.IsUnderWay;

    public Vector2 CardSizePortrait { get; private set; }

    public Vector2 CardSizeLandscape { get; private set; }

    /// <summary>
    /// Only stores the sizes. The next LoadForLayout notices a change, since the rounded size is
    /// part of the validation code.
    /// </summary>
    public override void SetCardTagetPixelSize(Vector2 portrait, Vector2 landscape) =>
        (CardSizePortrait, CardSizeLandscape) = (portrait, landscape);

    public override void Configure(
        KRTCardFaceDefinition face, KRTCardBackDefinition back, KRTCardShadowDefinition shadow,
        KRTCustomCardImageDefinition? customCardImage, KRTCardLoader.OnConfigured? callback)
    {
        // An unfinished repaint belongs to earlier designs or sizes, and its sheet must not
        // replace the one made below.
        _repainting.Cancel();
        if (AreLandscapeAndPortraitUsingSameAtlas(back, face))
        {
            // The cards keep their old texture during the repaint, unless a callback waits for the new one.
            if (callback is null && cardDefaultMaterial.Texture.Live() is not null)
            {
                GenerateAtlasInBackground(face, back, shadow, customCardImage);
                // UseAtlas runs when the background painting is done; running it here would only
                // announce the old atlas.
                return;
            }
            GenerateAtlasForOrientationAndSave(sharedAtlasOrientation, face, back, shadow, customCardImage);
        }
        else
        {
            // The atlas object holds one sheet at a time, so the orientation on screen is painted
            // last. In landscape, the portrait atlas is painted and saved first, then the
            // landscape one replaces it and stays in use.
            bool isLandscape = currentOrientation == KRTLayout.LayoutOrientations.Landscape;
            GenerateAtlasForOrientationAndSave(
                isLandscape ? KRTLayout.LayoutOrientations.Portrait : KRTLayout.LayoutOrientations.Landscape,
                face, back, shadow, customCardImage);
            GenerateAtlasForOrientationAndSave(
                isLandscape ? KRTLayout.LayoutOrientations.Landscape : KRTLayout.LayoutOrientations.Portrait,
                face, back, shadow, customCardImage);
        }
        UseAtlas(callback);
    }

    public override void LoadForLayout(
        KRTLayout.LayoutOrientations orientation, KRTCardFaceDefinition face, KRTCardBackDefinition back, KRTCardShadowDefinition shadow,
        KRTCustomCardImageDefinition? customCardImage, KRTCardLoader.OnConfigured? callback)
    {
        // Must come before the validation code: for a shared atlas, the size in that code depends
        // on this field.
        currentOrientation = orientation;
        if (AreLandscapeAndPortraitUsingSameAtlas(back, face))
            orientation = sharedAtlasOrientation;
        string validation = GenerateValidationCode(orientation, face, back, shadow);
        // The wanted atlas is already being painted, so starting over would only lose time. A
        // caller with a callback goes on, because the background path ends without invoking one.
        if (callback is null && _repainting.IsUnderWay && _pendingValidation == validation)
            return;
        _repainting.Cancel();
        if (cardDefaultMaterial.Texture.Live() is not null && cardAtlas.Validate(validation))
            return;
        bool isLoaded = LoadAtlasFromFile(orientation, validation);
        if (!isLoaded)
        {
            Configure(face, back, shadow, customCardImage, callback);
            return;
        }
        UseAtlas(callback);
        // The next resize needs the drawings, so parse them once startup is over.
        KRTTimerManager.instance.StartCountdownTimer(PREPARE_DRAWINGS_DELAY, _ => CardPictures.Prepare(face, back, shadow));
    }

    public override void SetCardImage(KRTCard card, KRTCard.Side side, KRTResourceDefinition design, float widthHeightRatio, float height)
    {
        // Each front has a sprite of its own, named after card and design. A back is painted once,
        // under the design's name, and serves the whole deck.
        string spriteName = side == KRTCard.Side.Front ? FormatCardFaceName(card, design.resourceName) : design.resourceName;
        SetSprite(card, side, spriteName, widthHeightRatio, height);
    }

    public override void SetCardImageWithResourceName(
        KRTCard card, KRTCard.Side side, KRTResourceDefinition design, float widthHeightRatio, float height) =>
        SetSprite(card, side, design.resourceName, widthHeightRatio, height);

    public override void UpdateSharedCardShadowMesh(KRTCardShadowDefinition design, float widthHeightRatio, float height)
    {
        KRTShadowLayoutDefinition layout = design.GetLayoutForType(KRTUIManager.currentLayout);
        // The rectangle is used whole, without WithoutRim: the shadow is painted with a width of
        // 0, and such pictures get no rim.
        if (FindSprite(design.resourceName) is { } sprite)
            UpdateSharedShadowMesh(layout.posOffset, layout.emptyMiddlePercent, sprite.spriteRect, widthHeightRatio, height);
    }

    public override void GetRawCardData(string spriteName, out Texture? texture, out Rect rectangle)
    {
        // Asking ContainsSprite first makes a missing name an ordinary result: a null texture and
        // an empty rectangle.
        KRTAtlasSprite? sprite = cardAtlas.ContainsSprite(spriteName) ? cardAtlas[spriteName] : null;
        texture = sprite is null ? null : cardAtlas.atlasTexture;
        rectangle = sprite is null ? default : WithoutRim(sprite.spriteRect);
    }

    /// <summary>Parses the drawings ahead of time if no cached atlas exists: parsing takes longer than painting.</summary>
    public static void Prepare(KRTCardFaceDefinition face, KRTCardBackDefinition back, KRTCardShadowDefinition shadow)
    {
        // Checks only that the file exists. Whether it still fits is decided by LoadForLayout,
        // which schedules the parsing itself after loading it.
        if (!Files.Exists(SHARED_FILENAME))
            CardPictures.Prepare(face, back, shadow);
    }

    /// <summary>Deletes the cached atlases, and drops one that was about to be saved.</summary>
    public static void DeleteAllSaveFiles()
    {
        // Stopped before the files are deleted, or the timer would write one of them again.
        s_saving.Value?.Stop();
        foreach (string file in (ReadOnlySpan<string>)[LANDSCAPE_FILENAME, PORTRAIT_FILENAME, SHARED_FILENAME])
            KRTAtlas.DeleteAtlasFilesForPath(file);
    }

    // A missing sprite leaves the old one on the card; the atlas has logged it.
    private void SetSprite(KRTCard card, KRTCard.Side side, string spriteName, float widthHeightRatio, float height)
    {
        if (card.cardComponents is not { } components || FindSprite(spriteName) is not { } sprite)
            return;
        // A sprite that was painted for this card keeps its exact aspect ratio, so that it stays sharp.
        Rect inner = WithoutRim(sprite.spriteRect);
        float own = GetRatio(inner);
        // A ratio of 0 or less asks for the sprite's own. With an own ratio of 0.71, a requested
        // 0.70 is within the tolerance and becomes 0.71, while 0.75 is kept and stretches the
        // picture.
        float ratio = widthHeightRatio <= 0 || MathF.Abs(widthHeightRatio - own) < ASPECT_RATIO_TOLERANCE ? own : widthHeightRatio;
        var size = new Vector2(ratio * height, height);
        // The quad grows by the rim, so that the visible card has exactly the requested size. A
        // card painted at 100 x 150 has a sprite of 102 x 152, so the quad is 102/100 as wide and
        // 152/150 as high as the card.
        SetQuadImage(components, side, cardDefaultMaterial, size * sprite.spriteRect.Size / inner.Size, sprite.spriteRect);
        components.SetSize(size, colliderScaleFactor);
    }

    /// <summary>
    /// During a repaint a missing sprite may be on its way, so the lookup that would log it is
    /// skipped.
    /// </summary>
    private KRTAtlasSprite? FindSprite(string spriteName) =>
        _repainting.IsUnderWay && !cardAtlas.ContainsSprite(spriteName) ? null : cardAtlas[spriteName];

    private Rect WithoutRim(Rect place)
    {
        // One pixel as a fraction of the atlas, the unit of sprite rectangles: 1/2048 in an atlas
        // 2048 pixels wide. Needs an atlas that has its texture.
        Vector2 rim = new Vector2(CardPictures.RIM) / new Vector2(cardAtlas.atlasTexture!.Width, cardAtlas.atlasTexture.Height);
        return Rect.Between(place.Min + rim, place.Max - rim);
    }

    // Encoding the file takes longer than painting. While the user resizes the window, only the final size is worth saving.
    private void SaveLater(string path)
    {
        DeleteSavedAtlas(path);
        // The timer saves whatever the atlas holds when it fires, so a newer painting has to stop
        // it first, as DeleteSavedAtlas does.
        s_saving.Value = KRTTimerManager.instance.StartCountdownTimer(SAVE_ATLAS_DELAY, _ => cardAtlas.SaveInBackground(path));
    }

    // All photos share one id, so the next start could mistake the old cached atlas for the new one.
    private static void DeleteSavedAtlas(string path)
    {
        KRTAtlas.DeleteAtlasFilesForPath(path);
        s_saving.Value?.Stop();
    }

    private bool LoadAtlasFromFile(KRTLayout.LayoutOrientations orientation, string validation) =>
        cardAtlas.LoadFromFile(GetAtlasFileNameForOrientation(orientation), validation);

    private void UseAtlas(KRTCardLoader.OnConfigured? callback)
    {
        // Set before the callback and the event, so that both find the new texture on the
        // material.
        cardDefaultMaterial.Texture = cardAtlas.atlasTexture;
        callback?.Invoke(true);
        onCardAtlasChanged.Trigger();
    }

    // The shared atlas uses the size for the current orientation: sprites are sharp only at their exact size.
    private Vector2 GetTargetCardSizeForOrientation(KRTLayout.LayoutOrientations orientation) =>
        (orientation == sharedAtlasOrientation ? currentOrientation : orientation) == KRTLayout.LayoutOrientations.Portrait
            ? CardSizePortrait
            : CardSizeLandscape;

    private static string GetAtlasFileNameForOrientation(KRTLayout.LayoutOrientations orientation) => orientation switch
    {
        sharedAtlasOrientation => SHARED_FILENAME,
        KRTLayout.LayoutOrientations.Portrait => PORTRAIT_FILENAME,
        _ => LANDSCAPE_FILENAME,
    };

    private string GenerateValidationCode(
        KRTLayout.LayoutOrientations orientation, KRTCardFaceDefinition face, KRTCardBackDefinition back, KRTCardShadowDefinition shadow)
    {
        Vector2 size = GetTargetCardSizeForOrientation(orientation);
        // Sizes are rounded just as CardPictures rounds them for painting: 99.6 and 100.4 both
        // give 100, so a change below one pixel does not cause a repaint.
        return string.Create(
            CultureInfo.InvariantCulture,
            $"{KRTUtil.versionFull}-{face.UniqueId}-{back.UniqueId}-{shadow.UniqueId}-{MathF.Round(size.X)}x{MathF.Round(size.Y)}");
    }

    // A design with fixed resolutions may use different assets in portrait and in landscape.
    private bool AreLandscapeAndPortraitUsingSameAtlas(KRTCardBackDefinition back, KRTCardFaceDefinition face)
    {
        // The designs' asset paths depend on this static value, so it is set to each card size in
        // turn, the paths are compared, and the earlier value is put back.
        Vector2 remembered = KRTCardLayoutDefinition.matchWidthHeight;
        KRTCardLayoutDefinition.matchWidthHeight = CardSizeLandscape;
        (string backPath, string facePath) = (back.GetRelativeAssetBundlePath(), face.GetRelativeAssetBundlePath());
        KRTCardLayoutDefinition.matchWidthHeight = CardSizePortrait;
        bool isSame = backPath == back.GetRelativeAssetBundlePath() && facePath == face.GetRelativeAssetBundlePath();
        KRTCardLayoutDefinition.matchWidthHeight = remembered;
        return isSame;
    }

    private void GenerateAtlasInBackground(
        KRTCardFaceDefinition face, KRTCardBackDefinition back, KRTCardShadowDefinition shadow, KRTCustomCardImageDefinition? further)
    {
        Vector2 size = GetTargetCardSizeForOrientation(sharedAtlasOrientation);
        // Must precede CardPictures.Painting, which reads the design files at once on this thread;
        // only the function it returns runs in the background.
        KRTCardLayoutDefinition.matchWidthHeight = size;
        // Made now and captured, so that the sheet is stored under the size it was painted for,
        // even if the sizes change in the meantime.
        string validation = _pendingValidation = GenerateValidationCode(sharedAtlasOrientation, face, back, shadow);
        // Deleted before painting starts, so that quitting halfway leaves no outdated atlas for
        // the next start.
        DeleteSavedAtlas(SHARED_FILENAME);
        _repainting.Start(CardPictures.Painting(size, face, back, shadow, further), sheet =>
        {
            TakeAndSave(sharedAtlasOrientation, sheet, validation);
            UseAtlas(callback: null);
        });
    }

    private void GenerateAtlasForOrientationAndSave(
        KRTLayout.LayoutOrientations orientation, KRTCardFaceDefinition face, KRTCardBackDefinition back, KRTCardShadowDefinition shadow,
        KRTCustomCardImageDefinition? customCardImage)
    {
        Vector2 size = GetTargetCardSizeForOrientation(orientation);
        KRTCardLayoutDefinition.matchWidthHeight = size;
        // Invoked directly, so the caller waits until the sheet is painted.
        KRTAtlas.Sheet sheet = CardPictures.Painting(size, face, back, shadow, customCardImage).Invoke();
        TakeAndSave(orientation, sheet, GenerateValidationCode(orientation, face, back, shadow));
    }

    private void TakeAndSave(KRTLayout.LayoutOrientations orientation, KRTAtlas.Sheet sheet, string validation)
    {
        cardAtlas.RegenerateAtlas(sheet, validation);
        string path = GetAtlasFileNameForOrientation(orientation);
        // A shared atlas can wait for its save. Separate ones cannot: Configure paints the second
        // orientation into the same atlas object right after the first, and a delayed save would
        // find only the second.
        if (orientation == sharedAtlasOrientation)
            SaveLater(path);
        else
            cardAtlas.SaveInBackground(path);
    }
}
