namespace KRT.Networking;

/// <summary>A pending REST request. Once cancelled, it does not call its callback.</summary>
public class KRTRESTRequest(KRTNetworkingManager.RESTResponseHandler? callback) : KRTINetworkRequest
{
    private KRTNetworkingManager.RESTResponseHandler? onCompleteCallBack = callback;

    public bool IsPending { get; private set; } = true;

    public void OnRequestComplete(KRTRESTResponse response)
    {
        onCompleteCallBack?.Invoke(response);
        CleanUp();
    }

    public virtual void Cancel() => CleanUp();

    private void CleanUp()
    {
        IsPending = false;
        onCompleteCallBack = null;
    }
}
