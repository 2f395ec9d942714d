/*
 * Turns the store's dictionary into save text and back. Saving runs from WriteText through
 * WriteEntry into the shared buffer _text; EncryptWithChecksum then adds a checksum entry,
 * enciphers the bytes and encodes them as Base64. Loading reverses this: DecryptAndDeserialize
 * deciphers and decodes, then Deserialize splits the text, unescapes keys and values and parses
 * each value by its type name. Damage that does not stop the load only clears isWhole, so callers
 * must check it besides the return value. Since _text and _cipher are reused, one serialization
 * must be finished with before the next begins.
 */
using System.Buffers;
using System.Buffers.Binary;
using System.Buffers.Text;
using System.Globalization;
using System.Text;
using System.Text.Unicode;

namespace KRT.Common;

// The serialized form: "key : value : type" entries joined by " ; ", encrypted and Base64-encoded. Existing saves depend on it.
public partial class KRTPlayerPrefs
{
    private const string PARAMETERS_SEPERATOR = ";";
    private const string KEY_VALUE_SEPERATOR = ":";

    // The last entry is a checksum of the text before it, because a corrupted character can still decrypt to valid entries.
    private const string CHECKSUM_KEY = "KRT_Checksum";
    /// <summary>
    /// Must match what WriteEntry puts before the checksum, since Deserialize searches for it to
    /// find where the summed text ends.
    /// </summary>
    private const string CHECKSUM_START = $" {PARAMETERS_SEPERATOR} {CHECKSUM_KEY} {KEY_VALUE_SEPERATOR} ";

    private const int LONGEST_LOGGED_TEXT = 200, LONGEST_NUMBER = 32;

    private static readonly string[] SEPERATORS = [PARAMETERS_SEPERATOR, KEY_VALUE_SEPERATOR];
    /// <summary>
    /// The backslash belongs here because escaping doubles it. Without it, a text with two
    /// backslashes in a row would be written as it is and come back with one.
    /// </summary>
    private static readonly SearchValues<char> s_escaped = SearchValues.Create(PARAMETERS_SEPERATOR + KEY_VALUE_SEPERATOR + "\\");
    private static readonly UTF8Encoding s_utf8 = new(encoderShouldEmitUTF8Identifier: false);
    private static readonly byte[] s_betweenEntries = s_utf8.GetBytes($" {PARAMETERS_SEPERATOR} ");
    private static readonly byte[] s_betweenParts = s_utf8.GetBytes($" {KEY_VALUE_SEPERATOR} ");
    private static readonly byte[] s_endOfInt = s_utf8.GetBytes($" {KEY_VALUE_SEPERATOR} {typeof(int).FullName}");

    private readonly ArrayBufferWriter<byte> _text = new();
    private readonly KRTSaveCipher _cipher = new();

    /// <summary>False once a text that was read had bad UTF-8, a skipped entry, an unknown type or a wrong checksum.</summary>
    public bool isWhole { get; private set; } = true;

    /// <summary>The index of the entry that is serialized first; the entries before it come last. Loading does not depend on it.</summary>
    public int leadingEntry { get; set; }

    public string Serialize()
    {
        WriteText();
        return s_utf8.GetString(_text.WrittenSpan);
    }

    public string SerializeAndEncrypt() => Encrypt(Serialize());

    public static string Encrypt(string? text) =>
        string.IsNullOrEmpty(text) ? "" : Convert.ToBase64String(new KRTSaveCipher().Encipher(s_utf8.GetBytes(text)));

    /// <summary>Returns null if the text is not Base64; throws if it cannot be decrypted.</summary>
    public static string? Decrypt(string? text) => Decipher(text, new KRTSaveCipher()) is { } bytes ? Decode(bytes) : null;

    public bool DecryptAndDeserialize(string? text)
    {
        if (Decipher(text, _cipher) is not { Length: > 0 } bytes)
            return false;
        // Checks the bytes before decoding, because Decode quietly replaces bad UTF-8 with
        // substitute characters.
        isWhole &= Utf8.IsValid(bytes);
        Deserialize(Decode(bytes));
        return true;
    }

    /// <summary>Adds the entries of a text. A malformed entry is logged and skipped; a malformed value or a repeated key throws.</summary>
    public void Deserialize(string text)
    {
        var entries = new List<string>();
        var parts = new List<string>();
        string lastKey = "";
        SafeSplit(text, $" {PARAMETERS_SEPERATOR} ", entries, StringSplitOptions.RemoveEmptyEntries);
        for (int i = 0; i < entries.Count; i++)
        {
            parts.Clear();
            SafeSplit(entries[i], $" {KEY_VALUE_SEPERATOR} ", parts, StringSplitOptions.None);
            if (parts.Count != 3)
            {
                isWhole = false;
                LogFailure("DeserializeFail", $"PlayerPrefs::Deserialize() parameterContent has {parts.Count} elements | "
                    + $"String: {Shorten(entries[i])} | Index: {i} | LastKey: {lastKey}");
                continue;
            }
            lastKey = DeEscapeNonSeperators(parts[0], SEPERATORS);
            if (GetTypeValue(parts[2], DeEscapeNonSeperators(parts[1], SEPERATORS)) is { } value)
                GetDictionary().Add(lastKey, value);
            else
                isWhole = false;
        }
        // The first saves had no checksum.
        GetDictionary().Remove(CHECKSUM_KEY, out object? checksum);
        if (checksum is null)
            return;
        // For "a : 1 : System.Int32" followed by the checksum entry, end is 20 and the sum covers
        // those 20 characters. A checksum entry with nothing before it has no leading separator,
        // so end is negative and the text is not whole.
        int end = text.LastIndexOf(CHECKSUM_START, StringComparison.Ordinal);
        isWhole &= end >= 0 && checksum.Equals(Checksum(s_utf8.GetBytes(text, 0, end)));
    }

    public static string EscapeNonSeperators(string text, string[] seperators)
    {
        // Backslashes go first, or those added before separators would be doubled too. The text a
        // ; b becomes a \; b, which no longer contains the spaced separator that SafeSplit looks
        // for.
        text = text.Replace("\\", "\\\\", StringComparison.Ordinal);
        foreach (string seperator in seperators)
            text = text.Replace(seperator, "\\" + seperator, StringComparison.Ordinal);
        return text;
    }

    public static string DeEscapeNonSeperators(string text, string[] seperators)
    {
        // Three backslashes and a semicolon become two and a semicolon here, then one and a
        // semicolon below, which undoes EscapeNonSeperators.
        foreach (string seperator in seperators)
            text = text.Replace("\\" + seperator, seperator, StringComparison.Ordinal);
        return text.Replace("\\\\", "\\", StringComparison.Ordinal);
    }

    /// <summary>An empty remainder after the last separator is never added.</summary>
    public static void SafeSplit(string? text, string seperator, List<string> output, StringSplitOptions options)
    {
        if (string.IsNullOrEmpty(text))
            return;
        int start = 0, end;
        while ((end = text.IndexOf(seperator, start, StringComparison.Ordinal)) >= 0)
        {
            // With None, empty pieces are kept: an empty string is written as "k :  :
            // System.String" and must still give three parts.
            if (end > start || options != StringSplitOptions.RemoveEmptyEntries)
                output.Add(text[start..end]);
            start = end + seperator.Length;
        }
        if (start < text.Length)
            output.Add(text[start..]);
    }

    /// <summary>
    /// The names are those WriteEntry takes from the value's type, so a new type of value needs a
    /// case here to be loaded again.
    /// </summary>
    public static object? GetTypeValue(string typeName, string text)
    {
        CultureInfo culture = CultureInfo.InvariantCulture;
        switch (typeName)
        {
            case "System.String": return text;
            case "System.Int32": return int.Parse(text, culture);
            case "System.UInt32": return uint.Parse(text, culture);
            case "System.Int64": return long.Parse(text, culture);
            case "System.UInt64": return ulong.Parse(text, culture);
            case "System.Single": return float.Parse(text, culture);
            case "System.Boolean": return bool.Parse(text);
            default:
                KRTLogger.LogError("Unsupported type: " + Shorten(typeName));
                return null;
        }
    }

    /// <summary>The result is valid until the next serialization.</summary>
    private ReadOnlySpan<byte> EncryptWithChecksum()
    {
        WriteText();
        if (_text.WrittenCount == 0)
            return [];
        // The checksum is computed before WriteEntry appends anything, so it covers the entries
        // alone.
        WriteEntry(CHECKSUM_KEY, Checksum(_text.WrittenSpan));
        ReadOnlySpan<byte> enciphered = _cipher.Encipher(_text.WrittenSpan);
        _text.ResetWrittenCount();
        // The Base64 text overwrites the plain text, which is no longer needed; the enciphered
        // bytes must not lie in this buffer.
        Span<byte> base64 = _text.GetSpan(Base64.GetMaxEncodedToUtf8Length(enciphered.Length));
        Base64.EncodeToUtf8(enciphered, base64, out _, out int length);
        return base64[..length];
    }

    private void WriteText()
    {
        _text.ResetWrittenCount();
        // With leadingEntry 2 and five entries the order is 2, 3, 4, 0, 1. An index past the end
        // writes nothing here and everything in the second pass. It must not be negative: each
        // entry would be written twice, and repeated keys throw on loading.
        WriteEntries(leadingEntry, int.MaxValue);
        WriteEntries(0, leadingEntry);
    }

    private void WriteEntries(int start, int end)
    {
        int index = 0;
        foreach (var (key, value) in GetDictionary())
        {
            if (index == end)
                break;
            if (index >= start)
                WriteEntry(key, value);
            index++;
        }
    }

    private void WriteEntry(string key, object value)
    {
        if (_text.WrittenCount > 0)
            _text.Write(s_betweenEntries);
        WriteEscaped(key);
        _text.Write(s_betweenParts);
        // A fast path: years of the daily challenge archive are tens of thousands of ints.
        if (value is int whole)
        {
            Utf8Formatter.TryFormat(whole, _text.GetSpan(LONGEST_NUMBER), out int length);
            _text.Advance(length);
            _text.Write(s_endOfInt);
            return;
        }
        // The invariant culture matches the parsing in GetTypeValue. A float keeps seven
        // significant digits, so a third is written as 0.3333333.
        WriteEscaped(value is IFormattable number
            ? number.ToString(value is float ? "G7" : null, CultureInfo.InvariantCulture)
            : value.ToString()!);
        _text.Write(s_betweenParts);
        Write(value.GetType().FullName!);
    }

    private void WriteEscaped(string text) => Write(text.ContainsAny(s_escaped) ? EscapeNonSeperators(text, SEPERATORS) : text);

    private void Write(string text) => _text.Advance(s_utf8.GetBytes(text, _text.GetSpan(s_utf8.GetMaxByteCount(text.Length))));

    private static uint Checksum(ReadOnlySpan<byte> text)
    {
        // Takes eight bytes a step and then the rest singly: 20 bytes need two steps and four
        // single bytes. The fixed byte order gives the same sum on each machine. Changing the
        // result would make existing saves with a checksum count as damaged.
        uint sum = uint.MaxValue;
        for (; text.Length >= sizeof(ulong); text = text[sizeof(ulong)..])
            sum = BitOperations.Crc32C(sum, BinaryPrimitives.ReadUInt64LittleEndian(text));
        foreach (byte rest in text)
            sum = BitOperations.Crc32C(sum, rest);
        return sum;
    }

    private static byte[]? Decipher(string? text, KRTSaveCipher cipher)
    {
        // Empty input gives an empty array and bad Base64 gives null, so Decrypt can return an
        // empty string for the one and null for the other.
        if (string.IsNullOrEmpty(text))
            return [];
        byte[] bytes;
        try
        {
            bytes = Convert.FromBase64String(text);
        }
        catch (FormatException e)
        {
            KRTLogger.LogErrorFormat(
                "There was an error with loading the file. The file is corrupt, defaulting back to secondary file.\n"
                + "Error: {0}\nMessage: {1}\nCrypted String: {2}", e, e.Message, Shorten(text));
            return null;
        }
        return cipher.Decipher(bytes);
    }

    /// <summary>
    /// GetString keeps a byte order mark, which would otherwise become part of the first key.
    /// </summary>
    private static string Decode(byte[] bytes) => s_utf8.GetString(bytes).TrimStart('\uFEFF');

    private static string Shorten(string text) => text.Length > LONGEST_LOGGED_TEXT ? text[..LONGEST_LOGGED_TEXT] + "…" : text;
}
