namespace KRT.Common;

/// <summary>A value that notifies its listeners on every assignment, even of an equal value. Copies share their listeners.</summary>
public struct KRTWatchedValue<T>(T value)
{
    private KRTEvent<T>? _onValueChanged = new();
    private T _value = value;

    public KRTEvent<T> onValueChanged
    {
        get => _onValueChanged ??= new KRTEvent<T>();
        set => _onValueChanged = value;
    }

    public T value
    {
        readonly get => _value;
        set
        {
            _value = value;
            _onValueChanged?.Trigger(value);
        }
    }

    public static implicit operator T(KRTWatchedValue<T> watched) => watched._value;
}
