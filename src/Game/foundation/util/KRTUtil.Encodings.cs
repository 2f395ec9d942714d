using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using KRT.Extensions;
using KRT.Networking;

namespace KRT.Common;

#pragma warning disable CA5351 // The digests recognise files and links; the formats that hold them ask for MD5.

public static partial class KRTUtil
{
    /// <summary>Returns 32 hexadecimal digits. Non-ASCII characters are hashed as question marks.</summary>
    public static string CalcMD5(string? text) => Convert.ToHexStringLower(MD5.HashData(Encoding.ASCII.GetBytes(text ?? "")));

    /// <summary>The MD5 of a file in the data folder, or an empty string if it cannot be read.</summary>
    public static string CalcMD5FromFile(string? path)
    {
        try
        {
            return string.IsNullOrEmpty(path) || !Files.Exists(path) ? "" : Convert.ToHexStringLower(MD5.HashData(Files.Read(path)));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return "";
        }
    }

    /// <summary>Signs the parameters of a request: the digest of their values in the order of the keys, with a salt at the end.</summary>
    public static string CalcServerSignatureFromDictionary(Dictionary<string, object?> parameters, bool includeKeys, string? salt)
    {
        var text = new StringBuilder();
        List<string> keys = [.. parameters.Keys];
        keys.Sort(StringComparer.CurrentCulture);
        for (int i = 0; i < keys.Count; i++)
        {
            if (parameters[keys[i]] is { } value)
            {
                if (includeKeys)
                    text.Append(i > 0 ? "&" : "", keys[i], "=");
                text.Append(KRTNetworkingManager.UrlEncode(Convert.ToString(value, CultureInfo.CurrentCulture)));
            }
            else if (includeKeys)
            {
                KRTLogger.LogErrorFormat(
                    "The following dictionary value for the Server Signature is null and cannot be encoded: {0}", keys[i]);
            }
        }
        return CalcMD5(text.Append(salt).ToString());
    }

    /// <summary>Gives "1 2 3 ", with a space after each number.</summary>
    public static string SerializeIntArrayToString(IEnumerable<int>? values) =>
        string.Concat((values ?? []).Select(static value => value.ToString(CultureInfo.InvariantCulture) + " "));

    /// <summary>A token that is not a number becomes 0.</summary>
    public static int[] DeserializeStringToIntArray(string? text) =>
        [.. (text ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static piece => piece.ToInt32(0))];

    /// <summary>Gives one "1" or "0" per value.</summary>
    public static string SerializeBoolArrayToString(bool[]? values) =>
        string.Concat((values ?? []).Select(static value => value ? '1' : '0'));

    public static bool[] DeserializeStringToBoolArray(string? text) => [.. (text ?? "").Select(static c => c == '1')];

    /// <summary>A token that is not a number becomes 0.</summary>
    public static List<long> ParseListOfLongsFromString(string? text, char delimiter) =>
        [.. (text ?? "").Split(delimiter, StringSplitOptions.RemoveEmptyEntries).Select(static piece => piece.ToLong(0))];

    /// <summary>The value of a URL parameter, not decoded, or null if it is missing.</summary>
    public static string? GetUrlParamByName(string name, string url)
    {
        const string URL_PARAM_REGEX_FORMAT = @"[?&]{0}=([^&#]*)(?:&|\/?$)";
        string pattern = URL_PARAM_REGEX_FORMAT.Replace("{0}", Regex.Escape(name), StringComparison.Ordinal);
        Match match = Regex.Match(url, pattern, RegexOptions.IgnoreCase | RegexOptions.CultureInvariant);
        return match.Success ? match.Groups[1].Value : null;
    }
}
