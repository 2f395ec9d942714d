using KRT.Assets;
using KRT.Common;

namespace KRT.UI.DailyChallenges;

/// <summary>A month's theme: its background image, which is loaded only while it is shown.</summary>
public sealed class KRTDailyChallengeTheme(Month month, KRTResourceDefinition background)
{
    private KRTAsset<Sprite>? bgAsset;

    public Month month { get; } = month;

    public KRTResourceDefinition background { get; } = background;

    public Sprite? LoadBackgroundImage() => (bgAsset ??= background.LoadDefaultAsset<Sprite>())?.asset;

    public void UnloadBackgroundImage()
    {
        bgAsset.UnloadSafely();
        bgAsset = null;
    }
}
