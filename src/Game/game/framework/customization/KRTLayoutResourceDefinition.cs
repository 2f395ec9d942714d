using KRT.UI;

namespace KRT.Common;

/// <summary>A design whose pictures differ between kinds of screen.</summary>
public class KRTLayoutResourceDefinition<T> : KRTResourceDefinition where T : KRTLayoutDefinition, new()
{
    /// <summary>The variants; a design without any of its own has one for every screen.</summary>
    public IReadOnlyList<T> definitions { get; set; } = [new T()];

    /// <summary>The variant that serves a kind of screen best; the last one when none is made for it.</summary>
    public T GetLayoutForType(KRTLayout layout)
    {
        T? best = null;
        int value = int.MinValue;
        foreach (T variant in definitions)
        {
            if (!KRTLayout.IsMatch(variant.targetLayout, layout) || (best is not null && variant.GetValueOfMatch() <= value))
                continue;
            best = variant;
            value = variant.GetValueOfMatch();
        }
        return best ?? definitions[^1];
    }

    public override string GetRelativeAssetBundlePath()
    {
        string folder = GetLayoutForType(KRTUIManager.currentLayout).layoutSubFolder;
        return folder.Length == 0 ? assetBundleName : $"{folder}/{assetBundleName}";
    }

    public override bool IsOptionAvailableForDeviceType() =>
        definitions.Any(static variant => KRTLayout.IsMatch(variant.targetLayout, KRTUIManager.currentLayout));
}
