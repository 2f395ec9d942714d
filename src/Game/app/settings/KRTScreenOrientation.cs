/*
 * The chosen orientation, kept in the preferences by number; keep the order.
 */
namespace KRT.Common;

public enum KRTScreenOrientation { Portrait, Landscape, Auto }
