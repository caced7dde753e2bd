using System.Diagnostics.CodeAnalysis;

namespace Orvane.Core.Util;

/// <summary>
/// A box that a routine fills for whoever made it. One thread may assign it while another asks every frame whether it is
/// set.
/// </summary>
public sealed class Ref<T>
{
    private T? _value;
    private volatile bool _isSet;

    public Ref()
    {
    }

    public Ref(T value) => Value = value;

    [MaybeNull]
    public T Value
    {
        get => _isSet ? _value : default;
        set
        {
            _value = value;
            _isSet = true; // last, so that who sees the mark also sees the value
        }
    }

    /// <summary>True after any assignment, also of null.</summary>
    public bool IsSet => _isSet;
}
