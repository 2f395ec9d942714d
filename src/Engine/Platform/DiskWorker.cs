using System.Collections.Concurrent;

namespace Felt;

/// <summary>
/// One thread that does slow writing in the order it was asked for, so that no frame waits for the disk. Its jobs may use
/// <see cref="Files"/> and <see cref="Preferences"/>; everything else they do through <see cref="OnMainThread"/>.
/// </summary>
public static class DiskWorker
{
    private sealed class Queues
    {
        public readonly BlockingCollection<Action> Jobs = [];
        public readonly ConcurrentQueue<Action> Answers = [];
    }

    private static readonly Static<Queues> s_started = new();

    /// <summary>Where the surroundings have no such thread, the job is done at once.</summary>
    public static void Run(Action job)
    {
        if (!Engine.Surroundings.HasDiskWorker)
        {
            job();
            return;
        }
        s_started.Value ??= Start();
        s_started.Value.Jobs.Add(job);
    }

    /// <summary>From a job: in the next frame or at the next <see cref="Wait"/>. On the main thread: at once.</summary>
    public static void OnMainThread(Action answer)
    {
        if (Engine.Program.IsOnMainThread || s_started.Value is not { } queues)
        {
            answer();
            return;
        }
        queues.Answers.Enqueue(answer);
        Engine.Post(() => TakeAnswers(queues));
    }

    /// <summary>Returns when all jobs are done and their answers have run. Within a job it does nothing.</summary>
    public static void Wait()
    {
        if (!Engine.Program.IsOnMainThread || s_started.Value is not { } queues)
            return;
        var done = new TaskCompletionSource();
        queues.Jobs.Add(done.SetResult);
        done.Task.Wait();
        TakeAnswers(queues);
    }

    internal static void Stop()
    {
        Wait();
        s_started.Value?.Jobs.CompleteAdding();
        s_started.Value = null;
    }

    private static Queues Start()
    {
        var queues = new Queues();
        var thread = new Thread(() =>
        {
            foreach (Action job in queues.Jobs.GetConsumingEnumerable())
                Do(job);
        });
        thread.Name = nameof(DiskWorker);
        thread.IsBackground = true;
        thread.Start();
        return queues;
    }

    private static void Do(Action job)
    {
        try
        {
            job();
        }
        catch (Exception e)
        {
            OnMainThread(() => Log.Exception(e, nameof(DiskWorker)));
        }
    }

    private static void TakeAnswers(Queues queues)
    {
        while (queues.Answers.TryDequeue(out Action? answer))
            answer();
    }
}
