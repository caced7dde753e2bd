namespace MarzelMatch.Data;

/// <summary>The number under which a record's member stands in a data file. Reader, writer and overrides all go by it.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class FieldAttribute(int number) : Attribute
{
    public int Number { get; } = number;
}
