namespace Felt;

/// <summary>Paints large pictures on other threads, so that no frame waits for them.</summary>
public static class PaintWorkers
{
    // Half of the processors stay with the frames. More painters also lengthen the garbage collector's pauses: it has to move
    // every drawing that is being read.
    private static readonly TaskScheduler s_scheduler =
        new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(2, Environment.ProcessorCount / 2)).ConcurrentScheduler;

    private static readonly Static<List<Task>> s_work = new(static () => []);

    /// <summary>For a parallel loop: one that runs aside keeps to the painters' threads, one that a frame waits for takes all.</summary>
    public static ParallelOptions ParallelOptions => new() { TaskScheduler = TaskScheduler.Current };

    internal static bool IsBusy
    {
        get
        {
            List<Task> work = s_work.Value!;
            work.RemoveAll(static task => task.IsCompleted);
            return work.Count > 0;
        }
    }

    /// <summary>Starts the work. A simulated machine does it at once: there no time passes in which another thread could.</summary>
    public static Task<T> Start<T>(Func<T> paint)
    {
        if (!Engine.Host.UsesPaintWorkers)
            return Task.FromResult(paint());
        var task = new Task<T>(paint);
        Queue(task);
        return task;
    }

    /// <summary>For the main thread only.</summary>
    internal static void Queue(Task task)
    {
        s_work.Value!.Add(task);
        task.Start(s_scheduler);
        if (Engine.Host.ReturnMemory is { } returnMemory)
            IdleWork.Add(returnMemory);
    }
}
