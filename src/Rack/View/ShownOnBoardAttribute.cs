namespace CoreRack;

/// <summary>Every board that somebody sees gets such a picture; with a feature, only one whose level has that.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ShownOnBoardAttribute(Type? feature = null) : Attribute
{
    public Type? Feature { get; } = feature;
}
