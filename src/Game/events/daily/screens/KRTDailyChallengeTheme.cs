using KRT.Assets;
using KRT.Common;

namespace KRT.UI.DailyChallenges;

/// <summary>The picture of a month, in memory only while somebody looks at it.</summary>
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
