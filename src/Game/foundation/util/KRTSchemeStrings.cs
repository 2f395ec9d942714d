/*
 * Holds one string, which schemeValue reads live from freeValue.
 */
namespace KRT.Common;

public sealed class KRTSchemeStrings
{
    public string freeValue = "";

    public string schemeValue => freeValue;
}
