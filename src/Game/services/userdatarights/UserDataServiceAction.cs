namespace KRT.UserDataRights;

/// <summary>One call to the data service, and whether it shows errors and a loading indicator.</summary>
public sealed record UserDataServiceAction(Action serviceAction, bool showProcessError, bool showLoadingIndicator, uint loadingIndicatorID);
