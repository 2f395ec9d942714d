namespace Felt;

/// <summary>Paints the successor of a picture aside while that stays in view. Only the one asked for last arrives.</summary>
public sealed class Repainting<T> where T : class, IDisposable
{
    private volatile object? _request;

    /// <summary>Until the picture has arrived, has failed or was cancelled.</summary>
    public bool IsUnderWay => _request is not null;

    /// <param name="take">Owns the picture. Runs on the main thread in a later frame, or at once where nothing is painted aside.</param>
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
            // The painter's exception is thrown here, where the frame logs it.
            T? picture = painting.GetAwaiter().GetResult();
            if (isWanted)
                take(picture!);
            else
                picture?.Dispose();
        }
    }

    public void Cancel() => _request = null;
}
