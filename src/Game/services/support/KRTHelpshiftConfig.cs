using KRT.Common;

namespace KRT.CustomerService;

/// <summary>How a game is known to the vendor's support service. The key is a secret: it comes from the builder's settings.</summary>
public sealed record KRTHelpshiftConfig(KRTPlatformSchemeStrings apiKey, KRTPlatformSchemeStrings domainName, KRTPlatformSchemeStrings appID);
