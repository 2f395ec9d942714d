namespace KRT.UI;

/// <summary>What an element changes between, such as the pictures of its states.</summary>
public class KRTHotSwapBank<T>
{
    [Unbound("Filled from the names of the pictures.")]
    public T?[] items = [];

    public T? this[int index] => items[index];

    /// <summary>Makes room for so many items.</summary>
    public virtual void Initialize(int argSize) => items = new T?[argSize];
}
