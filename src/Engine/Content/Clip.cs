namespace Felt;

/// <summary>An authored animation of an object and what lies below it.</summary>
public sealed class Clip
{
    /// <summary>Seconds.</summary>
    public float Length { get; init; }
}
