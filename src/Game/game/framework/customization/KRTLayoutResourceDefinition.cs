using KRT.UI;

namespace KRT.Common;

/// <summary>A design whose assets differ between layouts.</summary>
public class KRTLayoutResourceDefinition<T> : KRTResourceDefinition where T : KRTLayoutDefinition, new()
{
    /// <summary>The layout variants; by default, one that matches every layout.</summary>
    public IReadOnlyList<T> definitions { get; set; } = [new T()];

    /// <summary>The variant that matches a layout best, or the last one if none matches.</summary>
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
