namespace Felt;

/// <summary>The paint workers: background threads that paint large bitmaps, so that no frame waits for them.</summary>
public static class PaintWorkers
{
    // Half of the processors are left for the frames. More workers also lengthen the garbage collector's pauses: it has to move every
    // drawing that is being parsed.
    private static readonly TaskScheduler s_scheduler =
        new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(2, Environment.ProcessorCount / 2)).ConcurrentScheduler;

    private static readonly Static<List<Task>> s_work = new(static () => []);

    /// <summary>
    /// Options for a parallel loop: on a paint worker it stays on the workers' threads, elsewhere it uses all processors.
    /// </summary>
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

    /// <summary>
    /// Starts the work on a worker. A simulation runs it synchronously, because simulated time does not wait for other threads.
    /// </summary>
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
