namespace KRT.Social;

/// <summary>A user of the social platform.</summary>
public sealed record KRTSocialUser(string id, string userName, bool authenticated);
