namespace KRT.Common;

/// <summary>
/// A restore of progress from a launch URL: a value and its hash, which the feature checks before it changes anything. The restore stays
/// pending until the feature is ready.
/// </summary>
/// <param name="valueName">The URL parameter that holds the value.</param>
/// <param name="hashName">The URL parameter that holds the hash.</param>
/// <param name="isReady">Whether the restore can be applied now.</param>
/// <param name="apply">Receives the value and the hash.</param>
public sealed class KRTLaunchRestore(string valueName, string hashName, Func<bool> isReady, Action<string, string> apply)
{
    private string _value = "", _hash = "";

    /// <summary>Reads the value and the hash from a launch URL; does nothing if either is missing.</summary>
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
