/*
 * Checks what other threads see of the engine and how their work gets back to the main thread.
 * KRTThreadManager takes the work, and a game step carries out what came from another thread. Both
 * tests join the second thread before asserting, so the locals it writes are settled by then.
 */
using KRT.Common;
using Velquist;

namespace Wendrel.Tests;

public class ThreadTests
{
    [Fact]
    public void A_worker_shares_the_sdk_the_logger_and_the_date_with_the_main_thread()
    {
        using GameTest game = GameFixture.StartAtTable("");
        var heard = new List<string>();
        KRTLogger.onErrorLogged += heard.Add;
        (bool, SdkApi?, DateTime) seen = default;
        var worker = new Thread(() =>
        {
            seen = (SdkProvider.IsInitialized, SdkProvider.GetSdk(), KRTDateTime.Now);
            KRTLogger.LogError("from a worker");
        });
        worker.Start();
        worker.Join();
        Assert.Equal((true, SdkProvider.GetSdk(), KRTDateTime.Now), seen);
        Assert.Equal(["[BLError] from a worker"], heard);
        game.Step();
        game.ExpectError("from a worker");
    }

    [Fact]
    public void A_foreign_thread_reaches_the_main_thread_through_a_callback_and_fails_without_one()
    {
        using GameTest game = GameFixture.StartAtTable("");
        var ran = new List<(string, Thread)>();
        Action<string> execute = name => KRTThreadManager.ExecuteOnMainThread(() => ran.Add((name, Thread.CurrentThread)));
        Action<string> callback = Engine.Callback(execute);
        Exception? failure = null;
        var foreign = new Thread(() =>
        {
            callback("bound");
            failure = Record.Exception(() => execute("unbound"));
        });
        // UnsafeStart, unlike Start, passes no execution context on, so just the delegate wrapped
        // by Engine.Callback gets through.
        foreign.UnsafeStart();
        foreign.Join();
        Assert.IsType<InvalidOperationException>(failure);
        // Called on the main thread this runs immediately, ahead of "bound", which waits for the
        // step.
        execute("at once");
        game.Step();
        Assert.Equal([("at once", Thread.CurrentThread), ("bound", Thread.CurrentThread)], ran);
    }
}
