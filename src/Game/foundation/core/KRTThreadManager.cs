using KRT.Core;

namespace KRT.Common;

/// <summary>Brings work from other threads to the main thread, first of all in the game's next pass.</summary>
public sealed class KRTThreadManager : KRTSingletonManagerBehaviour<KRTThreadManager>
{
    private sealed class Queues
    {
        public Thread? Main;
        public readonly Queue<Action> onKrtUpdateExecutionQueue = new(), onEngineUpdateExecutionQueue = new();
    }

    private static readonly Static<Queues> s_queues = new(static () => new Queues());

    public static Thread? mainThread => s_queues.Value!.Main;

    /// <summary>Runs the action now when called on the main thread, else in its next pass.</summary>
    public static void ExecuteOnMainThread(Action? action) => Execute(action, static queues => queues.onKrtUpdateExecutionQueue);

    /// <summary>The same, but in the component's own frame hook.</summary>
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

    // The engine carries the action over to the main thread, so the queues themselves are only touched there.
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
