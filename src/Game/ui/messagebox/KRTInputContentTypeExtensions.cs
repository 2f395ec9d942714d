namespace KRT.UI;

public static class KRTInputContentTypeExtensions
{
    /// <summary>Returns a filter that maps a rejected character to null, or null if all are allowed.</summary>
    public static Func<char, char?>? Filter(this KRTInputContentType contentType) => contentType switch
    {
        KRTInputContentType.Alphanumeric => static letter => char.IsLetterOrDigit(letter) ? letter : null,
        KRTInputContentType.IntegerNumber => static letter => char.IsAsciiDigit(letter) || letter == '-' ? letter : null,
        _ => null,
    };
}
