namespace Felt;

/// <summary>What is wrong in authored files, each with file and line.</summary>
public sealed class Report
{
    private readonly List<string> _faults = [];
    private readonly HashSet<string> _seen = new(StringComparer.Ordinal);

    public IReadOnlyList<string> Faults => _faults;

    internal void Add(Place place, string fault)
    {
        // One line serves several cases: the same fault in each of them is one fault.
        string text = $"{place}: {fault}";
        if (_seen.Add(text))
            _faults.Add(text);
    }
}
