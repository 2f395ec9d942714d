using KRT.Ads;
using KRT.Animations;
using KRT.Audio;
using KRT.Common;
using KRT.Timer;
using KRT.UI;
using KRT.WinningDeals;

namespace Wendrel;

// The four orders. Each manager finds here when it runs; what comes later may rely on what came before.
public sealed partial class GameManager
{
    protected override void AddFirstUpdateSteps(List<Action> steps)
    {
        steps.AddRange([KRTThreadManager.instance.DoFirstUpdate, KRTABTestManager.instance.DoFirstUpdate]);
        base.AddFirstUpdateSteps(steps);
        steps.AddRange(
        [
            KRTAdManager.instance.DoFirstUpdate,
            () => KRTAdManager.instance.InitializeAds(true),
            () => KRTAdManager.instance.DoUpdate(KRTTimeVals.ZERO),
            KRTAnalyticsManager.instance.DoFirstUpdate,
            () => KRTABTestManager.instance.InitializeTests(isFreshInstall),
            KRTTimerManager.instance.DoFirstUpdate,
            KRTTweenManager.instance.DoFirstUpdate,
            KRTUIManager.instance.DoFirstUpdate,
            () => KRTTouchInputManager.instance?.DoFirstUpdate(),
            () => gameLogic?.DoFirstUpdate(),
            KRTAudioManager.instance.DoFirstUpdate,
            KRTPlayableWinningDealsManager.instance.DoFirstUpdate,
            () => KRTFrameRateLimiter.SetFrameRate(DEFAULT_TARGET_FRAME_RATE),
        ]);
    }

    protected override void HandleAdParamsReady()
    {
        base.HandleAdParamsReady();
        KRTPerformanceReporter.instance.Initialize(KRTAdManager.instance);
    }

    protected override void DoUpdate(KRTTimeVals argTimeVals)
    {
        base.DoUpdate(argTimeVals);
        KRTThreadManager.instance.DoUpdate(argTimeVals);
        KRTTimerManager.instance.DoUpdate(argTimeVals);
        KRTTweenManager.instance.DoUpdate(argTimeVals);
        KRTTouchInputManager.instance?.DoUpdate(argTimeVals);
        gameLogic?.DoUpdate(argTimeVals);
        KRTUIManager.instance.DoUpdate(argTimeVals);
        KRTAudioManager.instance.DoUpdate(argTimeVals);
        KRTAdManager.instance.DoUpdate(argTimeVals);
        KRTPerformanceReporter.instance.CountFrame(argTimeVals);
        UpdateFrameRateLimiter(argTimeVals);
    }

    protected override void LoadMyData(KRTIStorageReader reader)
    {
        base.LoadMyData(reader);
        LoadPart(reader, KRTThreadManager.instance);
        LoadPart(reader, KRTAnalyticsManager.instance);
        LoadPart(reader, KRTABTestManager.instance);
        LoadPart(reader, KRTAdManager.instance);
        LoadPart(reader, KRTPerformanceReporter.instance);
        LoadPart(reader, gameLogic);
        LoadPart(reader, appRater);
        LoadPart(reader, KRTPlayableWinningDealsManager.instance);
        LoadPart(reader, LoadFlags);
    }

    protected override void SaveMyData(KRTIStorageWriter writer)
    {
        base.SaveMyData(writer);
        SavePart(writer, KRTThreadManager.instance);
        SavePart(writer, KRTAnalyticsManager.instance);
        SavePart(writer, KRTABTestManager.instance);
        SavePart(writer, KRTAdManager.instance);
        SavePart(writer, KRTPerformanceReporter.instance);
        SavePart(writer, gameLogic);
        SavePart(writer, appRater);
        SavePart(writer, KRTPlayableWinningDealsManager.instance);
        SavePart(writer, SaveFlags);
    }
}
