namespace KRT.UserDataRights;

/// <summary>An identifier by which the service may know the user: "GAID" and "GID" identify the device, "GNN" is the nickname.</summary>
public sealed record UserDataIdentifier(string value, string type);
