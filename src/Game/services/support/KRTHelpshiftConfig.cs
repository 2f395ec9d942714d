using KRT.Common;

namespace KRT.CustomerService;

/// <summary>The game's credentials for the vendor's support service. The API key is a secret and comes from the build's settings.</summary>
public sealed record KRTHelpshiftConfig(
    KRTPlatformSchemeStrings apiKey, KRTPlatformSchemeStrings domainName, KRTPlatformSchemeStrings appID);
