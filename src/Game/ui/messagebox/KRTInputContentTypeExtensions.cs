namespace KRT.UI;

public static class KRTInputContentTypeExtensions
{
    /// <summary>Takes or refuses (null) each letter; no filter takes all.</summary>
    public static Func<char, char?>? Filter(this KRTInputContentType contentType) => contentType switch
    {
        KRTInputContentType.Alphanumeric => static letter => char.IsLetterOrDigit(letter) ? letter : null,
        KRTInputContentType.IntegerNumber => static letter => char.IsAsciiDigit(letter) || letter == '-' ? letter : null,
        _ => null,
    };
}
