/// <summary>Records know the field, or the whole kind, and nothing in this game reads it: the content builder says so to whoever writes it.</summary>
/// <param name="why">What holds in its place.</param>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Class)]
public sealed class NoEffect(string why = "nothing reads it yet") : Attribute
{
    public string Why { get; } = why;
}
