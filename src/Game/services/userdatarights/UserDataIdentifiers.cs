namespace KRT.UserDataRights;

/// <summary>The body of a request, as JSON.</summary>
public sealed record UserDataIdentifiers(IReadOnlyList<UserDataIdentifier> identifiers);
