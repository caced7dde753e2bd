/// <summary>One place in the order of the managers. Without a type, what belongs there isn't built yet.</summary>
public sealed record ManagerRow(int Number, string Name, Type? Type);
