/*
 * Adds no members to KRTAnalyticsManager and so behaves exactly like it.
 */
using KRT.Common;

namespace VMC;

public class VMCAnalyticsManager : KRTAnalyticsManager;
