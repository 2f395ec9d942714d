using System.Text.Encodings.Web;
using System.Text.Json;

namespace KRT.Ads;

/// <summary>A list of internal ads that can be serialized to JSON. The game does not use it.</summary>
public sealed class KRTInternalAdsConfigs
{
    private static readonly JsonSerializerOptions s_fields = new()
    {
        IncludeFields = true,
        // Keeps URLs readable. This is safe because the JSON is never embedded in HTML.
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    public sealed class KRTInternalAd
    {
        public string creative = "", lcreative = "", creativeTablet = "", lcreativeTablet = "", clickurl = "", altclickurl = "";
    }

    public sealed class KRTInternalAdsConfig
    {
        public string appName = "", kochavaurl = "", impressionUrl = "";
        public KRTInternalAd? adBaseData;

        /// <summary>Returns an empty string if there is no base data.</summary>
        public string ToJSONString() => adBaseData is null
            ? ""
            : JsonSerializer.Serialize(adBaseData, s_fields)[..^1] +
                $",\"kochavaurl\":{Quoted(kochavaurl)},\"impurl\":{Quoted(impressionUrl)}}}";

        private static string Quoted(string text) => JsonSerializer.Serialize(text, s_fields);
    }

    public KRTInternalAdsConfig[] ads = [];

    public string ToJSONString() => ads.Length == 0
        ? "" : $"{{ \"ads\":[{string.Join(", ", ads.Select(static ad => ad.ToJSONString()).Where(static text => text.Length > 0))}] }}";
}
