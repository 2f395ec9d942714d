namespace KRT.UserDataRights;

/// <summary>How far a request for a copy has come.</summary>
public sealed record PortabilityRequestStatusResponse(string? claimCode, string? requestStatus);
