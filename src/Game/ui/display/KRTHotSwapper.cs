using KRT.Common;

namespace KRT.UI;

/// <summary>A hot swapper shows one item of a bank at a time.</summary>
public abstract class KRTHotSwapper<TItem, TBank> : Component where TBank : KRTHotSwapBank<TItem>
{
    private TBank? _bank;

    public TBank? bank
    {
        get => _bank;
        set
        {
            _bank = value;
            GetCurrentHotSwapImageIndex = Math.Max(0, Math.Min(GetCurrentHotSwapImageIndex, (value?.items.Length ?? 0) - 1));
        }
    }

    public int GetCurrentHotSwapImageIndex { get; private set; }

    /// <summary>Shows the item at an index. An invalid index logs an error and changes nothing.</summary>
    public virtual void SwapTo(int argIndex)
    {
        if (argIndex < 0 || argIndex >= (bank?.items.Length ?? 0) || !Show(bank![argIndex]))
        {
            KRTLogger.LogErrorFormat(
                "{0} can not swap to index {1}. Make sure the index is in range and it is setup for hotswapping!", Object.Name, argIndex);
            return;
        }
        GetCurrentHotSwapImageIndex = argIndex;
    }

    public void SwapTo<TEnum>(TEnum argValue) where TEnum : struct, Enum => SwapTo(Convert.ToInt32(argValue, null));

    /// <summary>Applies the item. Returns false if there is no target.</summary>
    protected abstract bool Show(TItem? item);
}
