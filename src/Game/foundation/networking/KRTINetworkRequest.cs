namespace KRT.Networking;

/// <summary>Something that was asked for and may still be called off.</summary>
public interface KRTINetworkRequest
{
    bool IsPending { get; }

    void Cancel();
}
