namespace Felt;

/// <summary>A canvas group fades its object and the descendants, or disables their controls without changing their colors.</summary>
public sealed class CanvasGroup : Component
{
    private float _alpha = 1;

    /// <summary>Multiplies the alpha of all graphics in the group.</summary>
    public float Alpha
    {
        get => _alpha;
        set
        {
            if (_alpha == value || !IsAlive)
                return;
            _alpha = value;
            Painter.Invalidate();
        }
    }

    public bool Interactable { get; set; } = true;
}
