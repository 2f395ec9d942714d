namespace Felt;

/// <summary>A report of the faults in authored files, each with file and line.</summary>
public sealed class Report
{
    private readonly List<string> _faults = [];
    private readonly HashSet<string> _seen = new(StringComparer.Ordinal);

    public IReadOnlyList<string> Faults => _faults;

    internal void Add(Place place, string fault)
    {
        // A line is compiled for several cases, but its fault is reported once.
        string text = $"{place}: {fault}";
        if (_seen.Add(text))
            _faults.Add(text);
    }
}
