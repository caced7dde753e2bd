/// <summary>The name of a kind of scripted step.</summary>
[AttributeUsage(AttributeTargets.Property)]
public class ProtoActionValidator : DataValidatorAttribute;
