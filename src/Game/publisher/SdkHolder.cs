namespace Velquist;

/// <summary>Holds the SDK implementation in use.</summary>
public static class SdkHolder
{
    public static SdkApi vqsdk => SdkProvider.GetSdk();

    /// <summary>Does nothing: the implementations accept calls from any thread.</summary>
    public static void AssertMainThread() { }
}
