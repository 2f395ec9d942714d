namespace KRT.Networking;

public enum KRTRESTExecutionMethod { Async, Sync }
