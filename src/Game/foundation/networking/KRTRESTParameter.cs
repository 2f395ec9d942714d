namespace KRT.Networking;

public enum KRTParameterType
{
    HttpHeader = 0,
    UploadData = 1,
    QueryString = 2,
}

public sealed record KRTRESTParameter(string name, object? value, KRTParameterType type);
