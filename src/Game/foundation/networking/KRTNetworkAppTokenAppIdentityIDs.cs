using System.Text;

namespace KRT.Networking;

/// <summary>The app's identifiers for the identity service. All values come from settings.</summary>
public sealed class KRTNetworkAppTokenAppIdentityIDs
{
    public sealed class KRTIdentityIDs
    {
        public string gameID = "", appID = "", appName = "", appVersionID = "", appSharedKey = "", semanticVersion = "";
        public byte[] secretKeyArray = [];
    }

    public KRTIdentityIDs freeIdentifiers = new(), paidIdentifiers = new();

    public string gameID => paidIdentifiers.gameID;

    public string appID => paidIdentifiers.appID;

    public string semanticVersion => paidIdentifiers.semanticVersion;

    public string appSharedKey => paidIdentifiers.appSharedKey;

    public byte[] secretKeyBytes => paidIdentifiers.secretKeyArray;

    public string secretKey => Encoding.Unicode.GetString(secretKeyBytes).ToLowerInvariant();

    public KRTIdentityIDs GetIdentityForApp() => paidIdentifiers;
}
