namespace Felt;

/// <summary>Marks a field as deliberately unbound by all screen files, so that the checker does not report it.</summary>
/// <param name="reason">What sets the field instead, or why the screen is complete without it.</param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class UnboundAttribute(string reason) : Attribute
{
    public string Reason { get; } = reason;
}
