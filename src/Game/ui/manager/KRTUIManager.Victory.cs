using KRT.Common;

namespace KRT.UI;

// The victory banners shown after a win.
public abstract partial class KRTUIManager
{
    public static readonly KRTIntTuple youWinStandardFontSize = new(200, 100), youWinLargerFontSize = new(250, 200);

    private static readonly KRTIntTuple youWinSmallerFontSize = new(150, 100),
        quickVictoryYouWinFontSize = new(150, 100);

    private KRTVictoryAnimation? youWinVictoryAnimation;
    private KRTQuickVictoryAnimation? quickYouWinVictoryAnimation;

    /// <summary>Off in this game.</summary>
    public bool useQuickVictoryAnimation { get; set; }

    /// <summary>Seconds by which the quick victory banner delays the winning animation.</summary>
    public virtual float quickVictoryCardAnimationDelay => 0.5f;

    /// <summary>Whether to show a quick banner over the winning animation instead of the long one before it.</summary>
    public virtual bool ShouldUseQuickVictoryAnimation() => useQuickVictoryAnimation;

    public virtual KRTIWinningSequence CreateVictorySequence(string header, string subHeader, bool newRecord)
    {
        if (CreateQuickVictorySequence(header, subHeader, newRecord) is { } quick)
            return quick;
        KRTVictoryAnimation banner = Banner("victory", ref youWinVictoryAnimation);
        return gameManager.baseSettings.isReducedAnimationsEnabled
            ? new KRTReducedVictoryAnimationSequence(banner, header, subHeader, newRecord, youWinStandardFontSize, youWinSmallerFontSize)
            : new KRTVictoryAnimationSequence(banner, header, subHeader, newRecord, youWinStandardFontSize, youWinSmallerFontSize);
    }

    /// <summary>Returns null unless the quick victory animation is enabled.</summary>
    public KRTIWinningSequence? CreateQuickVictorySequence(string header, string subHeader, bool newRecord)
    {
        if (!ShouldUseQuickVictoryAnimation())
            return null;
        KRTQuickVictoryAnimation banner = Banner("victory-quick", ref quickYouWinVictoryAnimation);
        banner.FitToWindow();
        return new KRTQuickVictoryAnimationSequence(
            progressionBarController, banner, header, subHeader, newRecord, quickVictoryYouWinFontSize, quickVictoryCardAnimationDelay);
    }

    // Created at the first win and then reused. It is drawn below every view.
    private T Banner<T>(string screen, ref T? banner) where T : Component
    {
        if (banner.Live() is null)
        {
            banner = Content.Load<Template>("screens/" + screen)!.Create<T>(uiRoot.Object);
            banner.Object.Index = 0;
        }
        return banner!;
    }
}
