#pragma warning disable CA1822 // The bodies follow.
namespace Felt;

/// <summary>
/// A scroll view that only keeps the cells in sight. Scrolls sideways when <see cref="ScrollView.X"/> is set, else up and down.
/// </summary>
public class ListView : ScrollView
{
    public Func<int>? Count { get; set; }

    /// <summary>A cell's size along the list.</summary>
    public Func<int, float>? Size { get; set; }

    /// <summary>Makes or refills the cell for an index; <see cref="Take{T}"/> gives one that is out of sight.</summary>
    public Func<int, SceneObject>? Cell { get; set; }

    public float Gap { get; set; }

    /// <summary>Comes to rest with a cell in the middle.</summary>
    public bool Snap { get; set; }

    /// <summary>After the last cell the first one follows.</summary>
    public bool Loop { get; set; }

    /// <summary>A cell has come to rest in the middle.</summary>
    public Signal Snapped { get; } = new();

    /// <summary>The cell nearest to the middle, or -1.</summary>
    public int Middle => -1;

    public IEnumerable<(int Index, SceneObject Cell)> Visible => [];

    /// <summary>Asks for all cells again. The place in the list stays.</summary>
    public void Reload() { }

    /// <summary>Puts a cell into the middle, at once or in a short motion.</summary>
    public void ShowCell(int index, bool animated = false) { }

    /// <summary>A cell of this template that went out of sight, or a new one.</summary>
    public T Take<T>(Template template) where T : class => template.Create<T>(Content?.Object);
}
