/*
 * Free or paid variant of the game; KRTGameManagerBase.SCHEME returns Free.
 */
namespace KRT.Common;

public enum KRTSchemeType { Free, Paid }
