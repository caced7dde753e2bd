namespace Orvane.Core.Util;

/// <summary>A value that says when it has become another one.</summary>
public class Observable<T>
{
    private readonly IEqualityComparer<T> _comparer;
    private T _value;

    public Observable(T initial = default!, IEqualityComparer<T>? comparer = null)
    {
        _value = initial;
        _comparer = comparer ?? EqualityComparer<T>.Default;
    }

    /// <summary>Raised on the writing thread, with this observable as the sender.</summary>
    public event EventHandler? Changed;

    public T Value
    {
        get => _value;
        set
        {
            if (_comparer.Equals(_value, value)) return;
            _value = value;
            Changed.Tell(this, EventArgs.Empty);
        }
    }

    public override string ToString() => _value?.ToString() ?? "";
}
