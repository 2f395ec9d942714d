/*
 * Answers each lookup with the caller's default, or null for an array, and signals readiness when
 * a callback is set.
 */
namespace KRT.Ads;

/// <summary>A provider with no ad params that is ready at once.</summary>
public sealed class KRTDummyAdParams : KRTAdParamsProvider
{
    public override string GetString(string key, string defaultValue) => defaultValue;

    public override int GetInt(string key, int defaultValue) => defaultValue;

    public override bool GetBool(string key, bool defaultValue) => defaultValue;

    public override string[]? GetArray(string key) => null;

    public override void SetOnAdParamsReadyCB(OnAdParamsReadyCB? callback)
    {
        // Registers first, so that the callback is in place when OnAdParamsReady runs.
        base.SetOnAdParamsReadyCB(callback);
        if (!adParamsReceived)
            OnAdParamsReady();
    }
}
