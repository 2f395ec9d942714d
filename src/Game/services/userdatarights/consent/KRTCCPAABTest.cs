namespace KRT.UserDataRights;

/// <summary>Which form of the consent popup a player sees: A has buttons, B the whole text.</summary>
public static class KRTCCPAABTest
{
    public const string BUCKET_A_ID = "A", BUCKET_B_ID = "B";

    public static string GetBucket() => BUCKET_B_ID;
}
