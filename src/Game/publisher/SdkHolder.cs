namespace Velquist;

/// <summary>The implementation in use.</summary>
public static class SdkHolder
{
    public static SdkApi vqsdk => SdkProvider.GetSdk();

    /// <summary>A check point that does nothing: the implementations take calls from any thread.</summary>
    public static void AssertMainThread() { }
}
