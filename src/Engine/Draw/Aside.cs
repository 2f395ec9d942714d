namespace Felt;

/// <summary>Paints large pictures on other threads, so that no frame waits for them.</summary>
public static class Aside
{
    // Half of the processors stay with the frames. More painters also lengthen the garbage collector's pauses: it has to move
    // every drawing that is being read.
    private static readonly TaskScheduler s_painters =
        new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(2, Environment.ProcessorCount / 2)).ConcurrentScheduler;

    /// <summary>Starts the work. A simulated machine does it at once: there no time passes in which another thread could.</summary>
    public static Task<T> Start<T>(Func<T> paint) => Engine.Surroundings.PaintsAside ? Queue(paint) : Task.FromResult(paint());

    /// <summary>For a parallel loop: one that runs aside keeps to the painters' threads, one that a frame waits for takes all.</summary>
    public static ParallelOptions Sharing => new() { TaskScheduler = TaskScheduler.Current };

    internal static void Queue(Action work) =>
        Task.Factory.StartNew(work, CancellationToken.None, TaskCreationOptions.DenyChildAttach, s_painters);

    private static Task<T> Queue<T>(Func<T> paint) =>
        Task.Factory.StartNew(paint, CancellationToken.None, TaskCreationOptions.DenyChildAttach, s_painters);
}
