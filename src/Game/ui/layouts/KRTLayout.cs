/*
 * Describes a window or a variant by four independent flag fields and decides whether two
 * descriptions are compatible. KRTMultiLayoutUI turns each template's conditions into a layout
 * with For, filters templates by device and platform, then picks the variant to show with IsMatch.
 * For leaves the platform at -1, so template layouts fit any platform.
 */
namespace KRT.UI;

/// <summary>
/// A layout: the device, orientation, aspect ratio and platform of the window, or those that a variant supports. Each field holds flags; -1
/// means any.
/// </summary>
public sealed class KRTLayout
{
    [Flags]
    public enum LayoutDevices { Phone = 1, Tablet = 2 }

    [Flags]
    public enum LayoutOrientations { Portrait = 1, Landscape = 2 }

    [Flags]
    public enum LayoutAspectRatios { FourThree = 1, SixteenNine = 2 }

    [Flags]
    public enum LayoutPlatforms { iOS = 1, Android = 2 }

    /// <summary>
    /// With these defaults, a layout made by the parameterless constructor matches every other
    /// non-null layout.
    /// </summary>
    public LayoutDevices device = (LayoutDevices)(-1);
    public LayoutOrientations orientation = (LayoutOrientations)(-1);
    public LayoutAspectRatios aspectRatio = (LayoutAspectRatios)(-1);
    public LayoutPlatforms platform = (LayoutPlatforms)(-1);

    public KRTLayout() { }

    public KRTLayout(
        LayoutDevices argDevice, LayoutOrientations argOrientation, LayoutAspectRatios argAspectRatio, LayoutPlatforms argPlatform)
    {
        device = argDevice;
        orientation = argOrientation;
        aspectRatio = argAspectRatio;
        platform = argPlatform;
    }

    /// <summary>The layout that corresponds to a template's conditions.</summary>
    public static KRTLayout For(Conditions conditions) => new()
    {
        device = Pick(conditions, Conditions.Phone, LayoutDevices.Phone, Conditions.Tablet, LayoutDevices.Tablet),
        orientation = Pick(
            conditions, Conditions.Portrait, LayoutOrientations.Portrait, Conditions.Landscape, LayoutOrientations.Landscape),
        aspectRatio = Pick(conditions, Conditions.Square, LayoutAspectRatios.FourThree, Conditions.Wide, LayoutAspectRatios.SixteenNine),
    };

    /// <summary>Whether either value means any, or both share a flag.</summary>
    public static bool IsMatch<T>(T argA, T argB) where T : struct, Enum
    {
        // The sign test comes first because -1 has all bits set, yet -1 & 0 is 0 and would not
        // count as shared. Phone and tablet together (3) match tablet (2) because 3 & 2 = 2, while
        // phone (1) against tablet gives 0 and fails. A value of 0 matches only a negative one.
        int a = Convert.ToInt32(argA, null), b = Convert.ToInt32(argB, null);
        return a < 0 || b < 0 || (a & b) > 0;
    }

    /// <summary>
    /// All four fields must match, and a null layout matches nothing, not even another null.
    /// </summary>
    public static bool IsMatch(KRTLayout? argLayoutA, KRTLayout? argLayoutB) =>
        argLayoutA is not null && argLayoutB is not null &&
        argLayoutA.IsDeviceMatch(argLayoutB.device) && argLayoutA.IsOrientationMatch(argLayoutB.orientation) &&
        argLayoutA.IsAspectRatioMatch(argLayoutB.aspectRatio) && argLayoutA.IsPlatformMatch(argLayoutB.platform);

    public bool IsDeviceMatch(LayoutDevices argDevice) => IsMatch(device, argDevice);

    public bool IsOrientationMatch(LayoutOrientations argOrientation) => IsMatch(orientation, argOrientation);

    public bool IsAspectRatioMatch(LayoutAspectRatios argAspectRatio) => IsMatch(aspectRatio, argAspectRatio);

    public bool IsPlatformMatch(LayoutPlatforms argPlatform) => IsMatch(platform, argPlatform);

    /// <summary>
    /// The first condition wins if both are set, so a template for phone and tablet yields Phone
    /// rather than both flags. If neither is set the result is -1, built through Enum.ToObject
    /// because an int can't be cast directly to T.
    /// </summary>
    private static T Pick<T>(Conditions conditions, Conditions first, T ifFirst, Conditions second, T ifSecond) where T : struct, Enum =>
        (conditions & first) != 0 ? ifFirst : (conditions & second) != 0 ? ifSecond : (T)Enum.ToObject(typeof(T), -1);
}
