using KRT.Core;

namespace KRT.Common;

/// <summary>The thread manager runs actions from other threads on the main thread, at the start of the game's next update.</summary>
public sealed class KRTThreadManager : KRTSingletonManagerBehaviour<KRTThreadManager>
{
    private sealed class Queues
    {
        public Thread? Main;
        public readonly Queue<Action> onKrtUpdateExecutionQueue = new(), onEngineUpdateExecutionQueue = new();
    }

    private static readonly Static<Queues> s_queues = new(static () => new Queues());

    public static Thread? mainThread => s_queues.Value!.Main;

    /// <summary>Runs the action at once if called on the main thread, otherwise in the next update.</summary>
    public static void ExecuteOnMainThread(Action? action) => Execute(action, static queues => queues.onKrtUpdateExecutionQueue);

    /// <summary>Like <see cref="ExecuteOnMainThread"/>, but a queued action runs in the engine's frame callback.</summary>
    public static void ExecuteOnMainThreadThroughEngineUpdateLoop(Action? action) =>
        Execute(action, static queues => queues.onEngineUpdateExecutionQueue);

    protected override void OnCreate()
    {
        base.OnCreate();
        s_queues.Value!.Main = Thread.CurrentThread;
    }

    public override void DoFirstUpdate() { }

    public override void DoUpdate(KRTTimeVals argTimeVals) =>
        Drain(s_queues.Value!.onKrtUpdateExecutionQueue, "Error when executing KRT.DoUpdate callback. Reason:\n{0}");

    public override void LoadMyData(KRTIStorageReader argReader) { }

    public override void SaveMyData(KRTIStorageWriter argWriter) { }

    protected override void OnFrame(float delta) =>
        Drain(s_queues.Value!.onEngineUpdateExecutionQueue, "Error when executing Engine.Update callback. Reason:\n{0}");

    // Engine.Post crosses to the main thread, so the queues are used only there and need no lock.
    private static void Execute(Action? action, Func<Queues, Queue<Action>> queue)
    {
        if (action is null)
            return;
        if (mainThread == Thread.CurrentThread)
            action();
        else
            Engine.Post(() => queue(s_queues.Value!).Enqueue(action));
    }

    private static void Drain(Queue<Action> queue, string errorFormat)
    {
        while (queue.TryDequeue(out Action? action))
        {
            try
            {
                action();
            }
            catch (Exception e)
            {
                KRTLogger.LogErrorFormat(errorFormat, e);
            }
        }
    }
}
