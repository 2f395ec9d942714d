namespace KRT.UserDataRights;

/// <summary>A step that asks the service, and how the player hears of it meanwhile.</summary>
public sealed record UserDataServiceAction(Action serviceAction, bool showProcessError, bool showLoadingIndicator, uint loadingIndicatorID);
