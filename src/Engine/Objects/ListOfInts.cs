/// <summary>Numbers that a template brings.</summary>
public sealed class ListOfInts : Component
{
    public List<int> values = [];
}
