using KRT.Ostrel;

namespace Wendrel;

/// <summary>Built-in deals are listed by draw option: a solution for one does not work for the other.</summary>
public sealed class WendrelOstrelDealOptions(DrawOption drawOption) : KRTOstrelDealOptions, IEquatable<WendrelOstrelDealOptions>
{
    public DrawOption drawOption { get; } = drawOption;

    public bool Equals(WendrelOstrelDealOptions? other) => other is not null && other.drawOption == this.drawOption;

    public override bool Equals(object? obj) => Equals(obj as WendrelOstrelDealOptions);

    public override int GetHashCode() => this.drawOption.GetHashCode();
}
