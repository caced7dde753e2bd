/// <summary>
/// A text that holds the id of a record: of one kind, or of another; of any kind when none is named. On a step of scripts it stands for the first
/// word behind its name.
/// </summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Class)]
public class ProtoIdReferenceValidator(Type? dataType = null, bool required = false, Type? altDataType = null) : DataValidatorAttribute
{
    public Type? DataType { get; } = dataType;
    public bool Required { get; } = required;
    public Type? AltDataType { get; } = altDataType;
}
