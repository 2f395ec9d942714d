namespace Velquist;

/// <summary>The implementation in use.</summary>
public static class SdkHolder
{
    public static SdkApi vqsdk => SdkProvider.GetSdk();
}
