/*
 * The player's hand, saved as its number, so keep both values.
 */
namespace KRT.Common;

public enum KRTHandedness { Left = -1, Right = 1 }
