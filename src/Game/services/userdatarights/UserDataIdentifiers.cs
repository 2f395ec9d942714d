namespace KRT.UserDataRights;

/// <summary>The JSON body of a request to the data service.</summary>
public sealed record UserDataIdentifiers(IReadOnlyList<UserDataIdentifier> identifiers);
