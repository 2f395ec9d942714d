namespace KRT.Social;

/// <summary>Somebody on the platform.</summary>
public sealed record KRTSocialUser(string id, string userName, bool authenticated);
