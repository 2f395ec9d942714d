/*
 * Serves ad params from a JSON object whose loading starts in the constructor. The runner drives
 * Load, which fills the dictionary through Read, waits for the end of the frame and then calls
 * OnAdParamsReady. A failed read is logged and leaves the dictionary empty, so the getters fall
 * back to their defaults and the ready signal still comes.
 */
using System.Globalization;
using System.Text.Json;
using KRT.Common;

namespace KRT.Ads;

/// <summary>
/// The built-in ad params: the "Params" member of a JSON file. They can be read at once; the ready callbacks run at the end of the frame.
/// </summary>
public sealed class KRTBuiltInAdParams : KRTAdParamsProvider
{
    private const string Folder = "data/BuiltInAdparams/";

    private Dictionary<string, JsonElement> parameters = [];

    public KRTBuiltInAdParams(string name, Component runner) => runner.Run(Load(Folder + name));

    /// <summary>
    /// Converts nothing: a number or boolean under the key gives the default, unlike in GetInt.
    /// </summary>
    public override string GetString(string key, string defaultValue) =>
        parameters.TryGetValue(key, out JsonElement value) && value.ValueKind == JsonValueKind.String ? value.GetString()! : defaultValue;

    /// <summary>Numbers are rounded, halves to even. Numeric strings and booleans are converted too.</summary>
    public override int GetInt(string key, int defaultValue)
    {
        if (!parameters.TryGetValue(key, out JsonElement value))
            return defaultValue;
        switch (value.ValueKind)
        {
            // An explicit null counts as 0, whereas a missing key gives the default.
            case JsonValueKind.Null:
                return 0;
            case JsonValueKind.True or JsonValueKind.False:
                return value.GetBoolean() ? 1 : 0;
            case JsonValueKind.String:
                bool isNumber = int.TryParse(value.GetString(), NumberStyles.Integer, CultureInfo.InvariantCulture, out int number);
                return isNumber ? number : defaultValue;
            case JsonValueKind.Number:
                // 2.5 becomes 2 and 3.5 becomes 4. A result outside the int range, such as
                // 3000000000, gives the default instead of overflowing in the cast.
                double rounded = Math.Round(value.GetDouble());
                return rounded is >= int.MinValue and <= int.MaxValue ? (int)rounded : defaultValue;
            default:
                return defaultValue;
        }
    }

    public override bool GetBool(string key, bool defaultValue) =>
        parameters.TryGetValue(key, out JsonElement value) && value.ValueKind is JsonValueKind.True or JsonValueKind.False
            ? value.GetBoolean() : defaultValue;

    /// <summary>
    /// A single item that is not a string makes the whole result null; an empty JSON array gives an
    /// empty array.
    /// </summary>
    public override string[]? GetArray(string key) =>
        parameters.TryGetValue(key, out JsonElement value) && value.ValueKind == JsonValueKind.Array
            && value.EnumerateArray().All(static item => item.ValueKind == JsonValueKind.String)
            ? [.. value.EnumerateArray().Select(static item => item.GetString()!)] : null;

    private IEnumerator<Wait> Load(string path)
    {
        // Read holds the try block because a yield return may not stand in a try that has a catch.
        Read(path);
        yield return Wait.FrameEnd;
        OnAdParamsReady();
    }

    private void Read(string path)
    {
        try
        {
            if (Content.Load<string>(path) is not { } text)
                KRTLogger.LogErrorFormat("Could not find adparams at path: \"{0}\"", path);
            else if (JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(text) is { } all
                && all.TryGetValue("Params", out JsonElement values) && values.ValueKind == JsonValueKind.Object)
                parameters = values.Deserialize<Dictionary<string, JsonElement>>()!;
            else
                KRTLogger.LogErrorFormat("Unable to parse ad params from URL: \"{0}\"", path);
        }
        catch (Exception e)
        {
            KRTLogger.LogException(e);
        }
    }
}
