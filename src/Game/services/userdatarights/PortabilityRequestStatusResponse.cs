namespace KRT.UserDataRights;

/// <summary>The service's response with the status of a portability request.</summary>
public sealed record PortabilityRequestStatusResponse(string? claimCode, string? requestStatus);
