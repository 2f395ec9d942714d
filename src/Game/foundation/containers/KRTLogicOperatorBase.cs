/*
 * Decides conditions held as data: Evaluate reads the operator and right-hand side from public
 * fields on each call, so changing either changes the next result, and the subclasses only fix the
 * type to int or float.
 */
namespace KRT.Common;

/// <summary>A comparison stored as data: a value on the left-hand side against the stored right-hand side.</summary>
public class KRTLogicOperatorBase<T> where T : IComparable<T>, IEquatable<T>
{
    public enum LogicalOperators
    {
        LessThan = 0,
        LessThanOrEqual = 1,
        Equal = 2,
        NotEqual = 3,
        GreaterThanOrEqual = 4,
        GreaterThan = 5,
    }

    public LogicalOperators logicOp;
    public T storedRhs = default!;

    /// <summary>
    /// An undefined logicOp yields false. With storedRhs 5, an lhs of 5 passes LessThanOrEqual
    /// through Equals, since CompareTo gives 0.
    /// </summary>
    public bool Evaluate(T lhs) => logicOp switch
    {
        LogicalOperators.LessThan => lhs.CompareTo(storedRhs) < 0,
        LogicalOperators.LessThanOrEqual => lhs.CompareTo(storedRhs) < 0 || lhs.Equals(storedRhs),
        LogicalOperators.Equal => lhs.Equals(storedRhs),
        LogicalOperators.NotEqual => !lhs.Equals(storedRhs),
        LogicalOperators.GreaterThanOrEqual => lhs.CompareTo(storedRhs) > 0 || lhs.Equals(storedRhs),
        LogicalOperators.GreaterThan => lhs.CompareTo(storedRhs) > 0,
        _ => false,
    };
}

public class KRTLogicOperatorInt : KRTLogicOperatorBase<int>;

public class KRTLogicOperatorFloat : KRTLogicOperatorBase<float>;
