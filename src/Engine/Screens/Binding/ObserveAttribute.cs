public enum ObserveFrequency
{
    /// <summary>Ten times a second.</summary>
    Frame = 0,

    Second = 1,
    Minute = 2,
}

/// <summary>The model looks at this property by itself and says when it has changed; with alwaysNew it says so each time it has looked.</summary>
[AttributeUsage(AttributeTargets.Property, AllowMultiple = true)]
public sealed class ObserveAttribute(ObserveFrequency frequency, bool alwaysNew = false) : Attribute
{
    public ObserveFrequency frequency { get; } = frequency;

    public bool alwaysNew { get; } = alwaysNew;
}
