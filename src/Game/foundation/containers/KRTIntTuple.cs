/*
 * Pairs two ints, inheriting item-by-item equality and hashing from the tuple.
 */
namespace KRT.Common;

public class KRTIntTuple(int item1, int item2) : KRTTuple<int, int>(item1, item2);
