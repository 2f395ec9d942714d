using KRT.Common;

namespace KRT.UI;

/// <summary>Shows one item of a bank.</summary>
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

    /// <summary>Shows the item at a place; what is not there changes nothing.</summary>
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

    /// <summary>False when there is nothing to show it on.</summary>
    protected abstract bool Show(TItem? item);
}
