namespace Velquist;

/// <summary>The callback for one request. It completes the request's future on the responding thread.</summary>
internal abstract class VelquistRequestCallback<TAnswer, TResult> where TAnswer : class
{
    private readonly TaskCompletionSource<TResult> _completion = new();

    protected VelquistRequestCallback() => onResult = Engine.Callback<TAnswer?>(Complete);

    public Action<TAnswer?> onResult { get; }

    public Task<TResult> future => _completion.Task;

    protected abstract TResult ToResult(TAnswer? answer);

    private void Complete(TAnswer? answer)
    {
        try
        {
            _completion.TrySetResult(ToResult(answer));
        }
        catch (Exception e)
        {
            // An exception on the services' thread would go unnoticed, and the caller would wait forever.
            _completion.TrySetException(e);
        }
    }
}

internal sealed class VelquistAndroidGetPlayerIdentitiesCallback
    : VelquistRequestCallback<PlayerIdentitiesAnswer, GetPlayerIdentitiesResult>
{
    protected override GetPlayerIdentitiesResult ToResult(PlayerIdentitiesAnswer? answer) =>
        VelquistJavaConverter.ToGetPlayerIdentitiesResult(answer);
}

internal sealed class VelquistAndroidLeaderboardEntriesCallback : VelquistRequestCallback<EntriesAnswer, LeaderboardEntriesResult>
{
    protected override LeaderboardEntriesResult ToResult(EntriesAnswer? answer) =>
        VelquistJavaConverter.ToLeaderboardEntriesResult(answer);
}

internal sealed class VelquistAndroidLeaderboardEntryCallback : VelquistRequestCallback<EntryAnswer, LeaderboardEntryResult>
{
    protected override LeaderboardEntryResult ToResult(EntryAnswer? answer) => VelquistJavaConverter.ToLeaderboardEntryResult(answer);
}

internal sealed class VelquistAndroidLeaderboardInfoCallback : VelquistRequestCallback<LeaderboardInfoAnswer, LeaderboardInfoResult>
{
    protected override LeaderboardInfoResult ToResult(LeaderboardInfoAnswer? answer) =>
        VelquistJavaConverter.ToLeaderboardInfoResult(answer);
}

internal sealed class VelquistAndroidSubmitStatCallback : VelquistRequestCallback<StatAnswer, Stats.SubmitStatResult>
{
    protected override Stats.SubmitStatResult ToResult(StatAnswer? answer) => VelquistJavaConverter.ToSubmitStatResult(answer);
}

internal sealed class VelquistAndroidGetAggregatedStatCallback : VelquistRequestCallback<StatAnswer, Stats.AggregatedStatResult>
{
    protected override Stats.AggregatedStatResult ToResult(StatAnswer? answer) => VelquistJavaConverter.ToAggregatedStatResult(answer);
}
