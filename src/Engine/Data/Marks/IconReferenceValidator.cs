/// <summary>A text that names a picture.</summary>
[AttributeUsage(AttributeTargets.Property)]
public class IconReferenceValidator : DataValidatorAttribute;
