namespace KRT.Common;

/// <summary>The analytics services that an event is addressed to. None of them is connected.</summary>
[Flags]
public enum AnalyticsServices
{
    Flurry = 1,
    Kochava = 2,
    TreasureData = 4,
    Firebase = 8,
    AppsFlyer = 16,
    FlurryAndKochava = Flurry | Kochava,
    FlurryAndTD = Flurry | TreasureData,
    KochavaAndTD = Kochava | TreasureData,
    KochavaAndFirebase = Kochava | Firebase,
    KochavaAndAppsFlyer = Kochava | AppsFlyer,
    FirebaseAndAppsFlyer = Firebase | AppsFlyer,
    KochavaFirebaseAndAppsFlyer = Kochava | Firebase | AppsFlyer,
    KochavaFirebaseAndTD = Kochava | Firebase | TreasureData,
    KochavaFirebaseAndFlurry = Kochava | Firebase | Flurry,
    All = 0x0FFFFFFF,
}
