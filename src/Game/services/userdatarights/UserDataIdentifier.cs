namespace KRT.UserDataRights;

/// <summary>A name under which a service may know the player: "GAID" and "GID" stand for the device, "GNN" for the nickname.</summary>
public sealed record UserDataIdentifier(string value, string type);
