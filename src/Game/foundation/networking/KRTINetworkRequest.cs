namespace KRT.Networking;

/// <summary>A network request that can be cancelled.</summary>
public interface KRTINetworkRequest
{
    bool IsPending { get; }

    void Cancel();
}
