/// <summary>One place in the order of the managers. Without a type, what belongs there isn't built yet.</summary>
public sealed record ManagerRow(string Name, Type? Type)
{
    public static implicit operator ManagerRow(Type type) => new(type.Name, type);
    public static implicit operator ManagerRow(string name) => new(name, null);
}
