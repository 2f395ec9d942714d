namespace KRT.Networking;

public enum KRTResponseStatus
{
    None = 0,
    Completed = 1,
    Error = 2,
    TimedOut = 3,
    Aborted = 4,
}
