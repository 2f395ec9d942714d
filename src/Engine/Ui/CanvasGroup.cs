namespace Felt;

/// <summary>Fades everything below it, or makes all controls there inert without changing their colours.</summary>
public sealed class CanvasGroup : Component
{
    private float _alpha = 1;

    /// <summary>Multiplies downwards.</summary>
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
