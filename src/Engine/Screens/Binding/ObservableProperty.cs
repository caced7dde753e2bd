using System.Reflection;

/// <summary>A property that its model looks at, and what it saw last.</summary>
public struct ObservableProperty(PropertyInfo propInfo, ObserveFrequency freq, bool alwaysNew)
{
    public readonly PropertyInfo propInfo = propInfo;
    public readonly ObserveFrequency freq = freq;
    public readonly bool alwaysNew = alwaysNew;
    public BindableValue lastValue;
}
