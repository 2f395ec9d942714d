/*
 * Passes stats to the services as separate names and values. SubmitStat hands over no callback, so
 * its outcome is not reported; the other two return the future of a new callback.
 */
namespace Velquist;

/// <summary>The stats of the publisher's services.</summary>
public sealed class VelquistAndroidStats(VelquistServices services) : SdkApi.Stats
{
    public void SubmitStat(Stats.StatItem statItem)
    {
        VqLog.Log("SubmitStat");
        services.SubmitStat(statItem.name, statItem.value);
    }

    public Task<Stats.SubmitStatResult> SubmitStatNow(Stats.StatItem statItem)
    {
        VqLog.Log("SubmitStatNow");
        // Created before the request, so that it exists whenever the response arrives.
        var callback = new VelquistAndroidSubmitStatCallback();
        services.SubmitStatNow(statItem.name, statItem.value, callback.onResult);
        return callback.future;
    }

    public Task<Stats.AggregatedStatResult> GetAggregatedStat(string statName)
    {
        VqLog.Log("GetAggregatedStat");
        var callback = new VelquistAndroidGetAggregatedStatCallback();
        services.GetAggregatedStat(statName, callback.onResult);
        return callback.future;
    }
}
