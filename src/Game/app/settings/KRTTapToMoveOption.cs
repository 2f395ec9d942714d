/*
 * The tap-to-move choice, saved by number, so keep the order.
 */
namespace KRT.Common;

public enum KRTTapToMoveOption { Auto, Off, On }
