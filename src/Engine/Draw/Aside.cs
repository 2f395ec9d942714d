namespace Felt;

/// <summary>Paints large pictures on another thread, so that no frame waits for them.</summary>
public static class Aside
{
    /// <summary>Starts the work. A simulated machine does it at once: there no time passes in which another thread could.</summary>
    public static Task<T> Start<T>(Func<T> paint) => Engine.Surroundings.PaintsAside ? Task.Run(paint) : Task.FromResult(paint());

    /// <summary>Hands the result to the main thread in a later frame, or at once where nothing is painted aside.</summary>
    public static void Paint<T>(Func<T> paint, Action<T> take)
    {
        Task<T> painting = Start(paint);
        if (painting.IsCompleted)
            Take();
        else
            painting.ContinueWith(_ => Engine.Post(Take), TaskScheduler.Default);

        void Take() => take(painting.GetAwaiter().GetResult());
    }
}
