using KRT.Common;

namespace KRT.UI;

// What follows a win.
public abstract partial class KRTUIManager
{
    public static readonly KRTIntTuple youWinStandardFontSize = new(200, 100), youWinLargerFontSize = new(250, 200);

    private static readonly KRTIntTuple youWinSmallerFontSize = new(150, 100),
        quickVictoryYouWinFontSize = new(150, 100);

    private KRTVictoryAnimation? youWinVictoryAnimation;
    private KRTQuickVictoryAnimation? quickYouWinVictoryAnimation;

    /// <summary>Off in this game.</summary>
    public bool useQuickVictoryAnimation { get; set; }

    /// <summary>So long the cards wait for the short banner, in seconds.</summary>
    public virtual float quickVictoryCardAnimationDelay => 0.5f;

    /// <summary>A short banner above the card show, instead of a long one before it.</summary>
    public virtual bool ShouldUseQuickVictoryAnimation() => useQuickVictoryAnimation;

    public virtual KRTIWinningSequence CreateVictorySequence(string header, string subHeader, bool newRecord)
    {
        if (CreateQuickVictorySequence(header, subHeader, newRecord) is { } quick)
            return quick;
        KRTVictoryAnimation banner = Banner("victory", ref youWinVictoryAnimation);
        return gameManager?.baseSettings.isReducedAnimationsEnabled == true
            ? new KRTReducedVictoryAnimationSequence(banner, header, subHeader, newRecord, youWinStandardFontSize, youWinSmallerFontSize)
            : new KRTVictoryAnimationSequence(banner, header, subHeader, newRecord, youWinStandardFontSize, youWinSmallerFontSize);
    }

    /// <summary>Null unless the short banner is in use.</summary>
    public KRTIWinningSequence? CreateQuickVictorySequence(string header, string subHeader, bool newRecord)
    {
        if (!ShouldUseQuickVictoryAnimation())
            return null;
        KRTQuickVictoryAnimation banner = Banner("victory-quick", ref quickYouWinVictoryAnimation);
        banner.FitToWindow();
        return new KRTQuickVictoryAnimationSequence(
            progressionBarController, banner, header, subHeader, newRecord, quickVictoryYouWinFontSize, quickVictoryCardAnimationDelay);
    }

    // Made for the first win, then kept. Below every view.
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
