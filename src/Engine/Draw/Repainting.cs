namespace Felt;

/// <summary>
/// Repaints a bitmap on a paint worker while the old one stays in view. Only the result of the latest request is delivered.
/// </summary>
public sealed class Repainting<T> where T : class, IDisposable
{
    private volatile object? _request;

    /// <summary>True until the result has been delivered, or the painting has failed or was cancelled.</summary>
    public bool IsUnderWay => _request is not null;

    /// <param name="take">
    /// The callback that takes ownership of the result. Runs on the main thread in a later frame, or at once when paint workers are off.
    /// </param>
    public void Start(Func<T> paint, Action<T> take)
    {
        object request = _request = new object();
        Task<T?> painting = PaintWorkers.Start(() => _request == request ? paint() : null);
        if (Engine.Host.UsesPaintWorkers)
            painting.ContinueWith(_ => Engine.Post(Arrive), TaskScheduler.Default);
        else
            Arrive();

        void Arrive()
        {
            bool isWanted = _request == request;
            if (isWanted)
                _request = null;
            // The worker's exception is rethrown here, where the frame logs it.
            T? picture = painting.GetAwaiter().GetResult();
            if (isWanted)
                take(picture!);
            else
                picture?.Dispose();
        }
    }

    public void Cancel() => _request = null;
}
