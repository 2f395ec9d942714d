namespace KRT.Common;

/// <summary>
/// Progress that a link gives back: a value and its hash, which the feature checks before it changes anything. A link that
/// comes too early waits until the feature is ready.
/// </summary>
/// <param name="valueName">The link's parameter with the value.</param>
/// <param name="hashName">The one with the hash.</param>
/// <param name="isReady">Whether it can be applied now.</param>
/// <param name="apply">Gets value and hash.</param>
public sealed class KRTLaunchRestore(string valueName, string hashName, Func<bool> isReady, Action<string, string> apply)
{
    private string _value = "", _hash = "";

    /// <summary>Takes the pair out of a link when it is complete.</summary>
    public void Read(string launchUrl)
    {
        string value = KRTUtil.GetUrlParamByName(valueName, launchUrl) ?? "", hash = KRTUtil.GetUrlParamByName(hashName, launchUrl) ?? "";
        if (value.Length == 0 || hash.Length == 0)
            return;
        (_value, _hash) = (value, hash);
        ApplyIfReady();
    }

    public void ApplyIfReady()
    {
        if (_value.Length == 0 || !isReady())
            return;
        var (value, hash) = (_value, _hash);
        (_value, _hash) = ("", "");
        apply(value, hash);
    }
}
