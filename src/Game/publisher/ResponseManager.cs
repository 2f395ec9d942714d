namespace Velquist;

/// <summary>A response that must be delivered on the main thread.</summary>
public interface ResponseDispatcher
{
    void DispatchResponse();
}

/// <summary>Queues responses from any thread until the next frame.</summary>
public static class ResponseManager
{
    private static readonly Static<Queue<ResponseDispatcher>> s_responseQueue = new(static () => []);

    public static void AddNewResponseFromAnyThread(ResponseDispatcher dispatcher) =>
        SdkProvider.RunOnMainThread(() => s_responseQueue.Value!.Enqueue(dispatcher));

    public static void DispatchResponseOnUiThread()
    {
        while (s_responseQueue.Value!.TryDequeue(out ResponseDispatcher? next))
            next.DispatchResponse();
    }
}
