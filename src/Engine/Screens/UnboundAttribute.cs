namespace Felt;

/// <summary>Marks a field that screen files could fill and that none of them needs to, so that the checker does not miss it.</summary>
/// <param name="reason">Who fills it, or why the screen is whole without it.</param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class UnboundAttribute(string reason) : Attribute
{
    public string Reason { get; } = reason;
}
