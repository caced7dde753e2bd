/// <summary>A list of ids, or of pairs that begin with one.</summary>
[AttributeUsage(AttributeTargets.Property)]
public class ProtoIdArrayReferenceValidator(Type? dataType = null, bool required = false, Type? altDataType = null)
    : ProtoIdReferenceValidator(dataType, required, altDataType);
