namespace KRT.UserDataRights;

/// <summary>The A/B test of the consent popup: bucket A shows link buttons, bucket B the full text.</summary>
public static class KRTCCPAABTest
{
    public const string BUCKET_A_ID = "A", BUCKET_B_ID = "B";

    public static string GetBucket() => BUCKET_B_ID;
}
