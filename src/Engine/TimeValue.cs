/// <summary>A value that remembers when it last changed, and what it was before.</summary>
public sealed class TimeValue<T>
{
    private T _value = default!;
    private T _previousValue = default!;
    private float _time;
    private float _previousAge;

    public TimeValue() => Reset(default!);

    public TimeValue(TimeValue<T> other) =>
        (_value, _previousValue, _time, _previousAge) = (other._value, other._previousValue, other._time, other._previousAge);

    /// <summary>An equal value changes nothing, so its age goes on.</summary>
    public void Set(T value)
    {
        if (EqualityComparer<T>.Default.Equals(value, _value)) return;
        _previousAge = GetAge();
        _previousValue = _value;
        _value = value;
        _time = StageClock.Now;
    }

    public void Reset(T value)
    {
        _value = value;
        _previousValue = default!;
        _previousAge = 0;
        _time = StageClock.Now;
    }

    public T Get() => _value;

    /// <summary>Seconds of the game's time since the last change.</summary>
    public float GetAge() => StageClock.Now - _time;

    /// <summary>The age if that is the value now, otherwise 0.</summary>
    public float GetAgeAtValue(T value) => EqualityComparer<T>.Default.Equals(value, _value) ? GetAge() : 0;

    public T GetPrevious() => _previousValue;
    public float GetPreviousAge() => _previousAge;
}
