namespace KRT.Networking;

/// <summary>The response to a REST request.</summary>
public sealed class KRTRESTResponse
{
    public KRTRESTResponse() { }

    /// <summary>Creates the response of a refused request.</summary>
    public KRTRESTResponse(string errorMessage)
    {
        responseStatus = KRTResponseStatus.Error;
        statusCode = KRTHttpStatusCode.Unauthorized;
        this.errorMessage = errorMessage;
    }

    public string content { get; init; } = "";

    public string errorMessage { get; init; } = "";

    public KRTResponseStatus responseStatus { get; init; }

    public KRTHttpStatusCode statusCode { get; init; }

    public string targetUrl { get; init; } = "";

    public KRTRESTParameter[]? requestedParameters { get; set; }

    public void SetRequestedParameters(KRTRESTParameter[]? parameters) => requestedParameters = parameters;

    public override string ToString() => errorMessage.Length == 0
        ? $"[Response]:{responseStatus}\n[Status]:{statusCode}\n[URL]:{targetUrl}\n[Content]:{content}"
        : $"[Response]:{responseStatus}\n[Status]:{statusCode}\n[URL]:{targetUrl}\n[Error]:{errorMessage}\n[Content]:{content}";
}
