/// <summary>No experiment changes the fields of such a record, nor a field that holds one.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ProtoSkipOverrideCodeGenAttribute : Attribute;
