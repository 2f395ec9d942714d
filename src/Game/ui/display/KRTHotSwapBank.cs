namespace KRT.UI;

/// <summary>A hot swap bank: the items that an element switches between, such as the sprites of its states.</summary>
public class KRTHotSwapBank<T>
{
    [Unbound("Filled from the names of the pictures.")]
    public T?[] items = [];

    public T? this[int index] => items[index];

    /// <summary>Replaces the items with an empty array of this size.</summary>
    public virtual void Initialize(int argSize) => items = new T?[argSize];
}
