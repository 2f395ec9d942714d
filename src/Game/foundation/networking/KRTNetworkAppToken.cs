using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using KRT.Common;

namespace KRT.Networking;

/// <summary>Holds the identity service's app token and renews it a minute before it expires. This game never requests one.</summary>
public class KRTNetworkAppToken
{
    private readonly KRTEvent<string> pendingRefreshCallbacks = new();
    private bool _refreshing;

    public KRTNetworkAppTokenAppIdentityIDs identityIDs = new();
    public KRTPlatformStrings appIdentityBaseUrl = new(), appIdentityAppTokenRequest = new();

    public string currentToken { get; private set; } = "";

    public DateTime tokenExpiration { get; private set; }

    public bool IsTokenValid(DateTime curTime) => currentToken.Length > 0 && curTime < tokenExpiration;

    /// <summary>Calls back with the token, or with an old or empty one when it cannot be renewed.</summary>
    public void GetTokenAsync(DateTime curTime, Action<string>? callback)
    {
        if (callback is null)
            return;
        if (IsTokenValid(curTime))
        {
            callback(currentToken);
            return;
        }
        pendingRefreshCallbacks.Subscribe(callback);
        if (_refreshing)
            return;
        _refreshing = true;
        string nonce = Guid.NewGuid().ToString();
        string signature = GenerateIdentitySignature(
            identityIDs.secretKey, [identityIDs.appID, identityIDs.semanticVersion, identityIDs.appSharedKey, nonce]);
        SendRefreshRequest(new Dictionary<string, object?>
        {
            ["applicationId"] = identityIDs.appID,
            ["semanticVersion"] = identityIDs.semanticVersion,
            ["sharedKey"] = identityIDs.appSharedKey,
            ["nonce"] = nonce,
            ["signature"] = signature,
        });
    }

    public void ClearToken() => currentToken = "";

    public static string GenerateIdentitySignature(string hashKey, string[] content) =>
        Convert.ToBase64String(
            HMACSHA256.HashData(Encoding.Unicode.GetBytes(hashKey), Encoding.Unicode.GetBytes(string.Join(",", content))));

    public void HandleTokenRefreshResponse(KRTRESTResponse? response)
    {
        if (response is { statusCode: KRTHttpStatusCode.OK })
            InitializeFromJson(response.content);
        _refreshing = false;
        pendingRefreshCallbacks.Trigger(currentToken);
        pendingRefreshCallbacks.ClearAll();
    }

    protected virtual void SendRefreshRequest(Dictionary<string, object?> parameters) => KRTNetworkingManager.ExecuteAsyncRESTRequest(
        KRTRESTMethod.GET, appIdentityBaseUrl.platformValue, appIdentityAppTokenRequest.platformValue, HandleTokenRefreshResponse,
        parameters);

    private void InitializeFromJson(string text)
    {
        currentToken = "";
        try
        {
            if (JsonSerializer.Deserialize<AppTokenJsonObject>(text) is not { token: { } token, expiresAt: { } expiresAt })
                return;
            tokenExpiration = DateTime.Parse(expiresAt, CultureInfo.InvariantCulture).AddMinutes(-1);
            currentToken = token;
        }
        catch (Exception e) when (e is JsonException or FormatException or ArgumentOutOfRangeException)
        {
            // Only the exception's type is logged: its message could contain the token.
            Log.Warning($"The answer with the app token cannot be read: {e.GetType().Name}");
        }
    }

    private sealed record AppTokenJsonObject(string? token, string? expiresAt);
}
