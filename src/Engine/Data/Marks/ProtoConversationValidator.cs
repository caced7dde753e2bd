/// <summary>A talk as a whole: whoever comes is known, and each line of it is written.</summary>
[AttributeUsage(AttributeTargets.Class)]
public class ProtoConversationValidator : DataValidatorAttribute;
