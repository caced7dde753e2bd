/// <summary>A kind of record: the number under which its message is nested in that of its base class.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ProtoDerivedFromDataAttribute(int tag, Type? baseType = null) : Attribute
{
    public int Tag { get; } = tag;
    public Type BaseType { get; } = baseType ?? typeof(ProtoData);
}
