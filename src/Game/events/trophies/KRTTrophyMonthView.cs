/*
 * Assembles a trophy from separate sprites for the cup, enamel, wreath and crown, and tints them
 * by metal and disabled state. LoadTrophy is the way in, called by other classes or by OnEnable if
 * loadModeType asks for it. Sprites depend only on the month and the seasonal setting, so a new
 * metal just changes colors. Their handles stay in loadedAssets until CleanupMemory unloads them,
 * on a change of month or on destruction. The static converters turn other trophy enums into
 * TrophyType.
 */
using System.Globalization;
using KRT.Assets;
using KRT.Common;
using KRT.Localization;
using KRT.UI.DailyChallenges;

namespace KRT.UI;

/// <summary>Shows a month's trophy in bronze, silver or gold, with a wreath and crown if the template has them.</summary>
public class KRTTrophyMonthView : Component
{
    public enum TrophyType { Invalid, Bronze, Silver, Gold }

    public enum PlayModeLoadMode { Script, LoadConfigOnEnable, LoadConfigWithCurrentMonthOnEnable }

    private const string DEFAULT_CODE = "def";

    /// <summary>
    /// Indexed by the month's number minus 1, so the order must follow the calendar.
    /// </summary>
    private static readonly string[] s_monthCodes = ["jan", "feb", "mar", "apr", "may", "jun", "jul", "aug", "sep", "oct", "nov", "dec"];

    /// <summary>
    /// One handle per successful load. The wreath sprite is loaded for each half and so has two
    /// entries.
    /// </summary>
    private readonly List<KRTAsset<Sprite>> loadedAssets = [];
    /// <summary>
    /// Needed because currMonth starts as January: without it, a first request for January would
    /// look already loaded and show no sprites.
    /// </summary>
    private bool firstLoad = true;

    public KRTTrophyMonthViewData data = new();
    public Color disabledTint = new(0.3f, 0.3f, 0.3f);

    [Unbound("Our wreaths have no backdrop.")]
    public Image? trophyBG;

    public Image? wreathLeft;
    public Image? wreathRight;
    public Image? crownTop;
    public Image trophyMain = null!;

    /// <summary>The month's emblem on the cup, which is not tinted with the metal's color. Null for small trophies.</summary>
    public Image? enamel;

    public PlayModeLoadMode loadModeType;

    // The current state. A template sets these fields for a view that loads itself when enabled.
    public Month currMonth = Month.January;
    public TrophyType currTrophyColor;
    public bool wreathVisible;
    public bool isDisabled;

    public Month loadedMonth => currMonth;

    /// <summary>
    /// Both halves are required. If one is missing, the crown and the backdrop are not loaded,
    /// tinted or toggled either.
    /// </summary>
    private bool HasWreath => wreathLeft is not null && wreathRight is not null;

    public void LoadTrophy(Month month, TrophyType color, bool withWreath, bool isDisabled)
    {
        if (firstLoad || month != currMonth)
        {
            // The order matters: cleaning up after loading would unload the new sprites, and
            // LoadSprites reads currMonth to find the month's code.
            CleanupMemory();
            currMonth = month;
            LoadSprites();
        }
        firstLoad = false;
        currTrophyColor = color;
        this.isDisabled = isDisabled;
        // The switch binds tighter than the multiplication, so the tint is applied to whichever
        // metal is chosen. Invalid falls through to silver.
        Color tint = isDisabled ? disabledTint : Color.White, material = tint * color switch
        {
            TrophyType.Gold => data.goldMaterial,
            TrophyType.Bronze => data.bronzeMaterial,
            _ => data.silverMaterial,
        };
        trophyMain.Color = material;
        if (enamel is not null)
            enamel.Color = tint;
        if (!HasWreath)
            return;
        wreathVisible = withWreath;
        Show(wreathLeft, material);
        Show(wreathRight, material);
        Show(crownTop, material);
        Show(trophyBG, tint);

        void Show(Image? part, Color color)
        {
            if (part is null)
                return;
            // Only the visibility changes; the sprites stay loaded, so the wreath can return
            // without another load.
            part.Enabled = withWreath;
            part.Color = color;
        }
    }

    public static TrophyType ConvertTrophyTypeToViewType(KRTDailyChallengeTrophyType trophy)
    {
        // The plain cast relies on both enums giving Bronze to Gold the same numbers, 1 to 3 in
        // TrophyType.
        if (trophy is >= KRTDailyChallengeTrophyType.Bronze and <= KRTDailyChallengeTrophyType.Gold)
            return (TrophyType)trophy;
        KRTLogger.LogErrorFormat("Unable to convert KRTDailyChallengeTrophyType {0}", trophy);
        return TrophyType.Invalid;
    }

    public static TrophyType ConvertTrophyImageToViewTime(TrophyImages image)
    {
        // TrophyImages must number its metals one higher than TrophyType: Bronze as 2 becomes 1,
        // and Gold as 4 becomes 3.
        if (image is >= TrophyImages.Bronze and <= TrophyImages.Gold)
            return (TrophyType)(image - 1);
        KRTLogger.LogErrorFormat("Unable to convert KRTDailyChallengeTrophyType {0}", image);
        return TrophyType.Invalid;
    }

    public static string GetNameForTrophyType(TrophyType trophy)
    {
        switch (trophy)
        {
            case TrophyType.Bronze:
                return KRTLocalization.Get(LocKey.KRT.TROPHY_COLOR_BRONZE);
            case TrophyType.Silver:
                return KRTLocalization.Get(LocKey.KRT.TROPHY_COLOR_SILVER);
            case TrophyType.Gold:
                return KRTLocalization.Get(LocKey.KRT.TROPHY_COLOR_GOLD);
            default:
                // Invalid ends up here too, and gives an empty name instead of an exception.
                KRTLogger.LogErrorFormat("Unable to get localization key for TrophyType {0}.", trophy);
                return "";
        }
    }

    protected override void OnEnable()
    {
        if (loadModeType == PlayModeLoadMode.Script)
            return;
        Month month = loadModeType == PlayModeLoadMode.LoadConfigWithCurrentMonthOnEnable ? (Month)KRTDateTime.Now.Month : currMonth;
        // Enabling the view again for the same month only reapplies the tints, as LoadTrophy then
        // skips the sprites.
        LoadTrophy(month, currTrophyColor, withWreath: wreathVisible, isDisabled);
    }

    protected override void OnDestroy() => CleanupMemory();

    private void LoadSprites()
    {
        // With the default formats, March loads "trophy-mar" when seasonal icons are on and
        // "trophy-def" when they are off. A month out of range also uses the default code.
        bool isSeasonal = KRTDailyChallengesManager.instance.useSeasonalTrophyIcons;
        string code = isSeasonal && currMonth is >= Month.January and <= Month.December
            ? s_monthCodes[(int)currMonth - 1] : DEFAULT_CODE;
        Load(trophyMain, data.trophyFormat);
        Load(enamel, data.enamelFormat);
        if (!HasWreath)
            return;
        Load(wreathLeft, data.wreathFormat);
        Load(wreathRight, data.wreathFormat);
        Load(crownTop, data.crownFormat);
        // Both halves use the same sprite, mirrored.
        wreathRight!.Transform.LocalScale = new Vector3(-1, 1, 1);

        // Loads each part on its own: a missing image is skipped, and a failure is logged without
        // stopping the parts after it.
        void Load(Image? image, string nameFormat)
        {
            if (image is null)
                return;
            string name = string.Format(CultureInfo.InvariantCulture, nameFormat, code);
            if (name.Length == 0)
            {
                KRTLogger.LogError("Unable to load asset, asset path is empty");
                return;
            }
            string bundle = string.Format(CultureInfo.InvariantCulture, data.assetBundlePathFormat, code);
            // The pattern rejects both a null handle and a handle without a sprite.
            if (KRTAssetBundleAssetLoader.LoadAsset<Sprite>(bundle, name) is not { asset: { } picture } handle)
            {
                KRTLogger.LogErrorFormat("Unable to load asset: {0} out of asset bundle {1}", name, bundle);
                return;
            }
            loadedAssets.Add(handle);
            image.Sprite = picture;
        }
    }

    private void CleanupMemory()
    {
        foreach (KRTAsset<Sprite> handle in loadedAssets)
            handle.Unload();
        // Emptying the list keeps a later cleanup, such as the one on destruction, from unloading
        // the same handles twice.
        loadedAssets.Clear();
    }
}
