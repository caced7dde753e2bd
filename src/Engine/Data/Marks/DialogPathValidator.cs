/// <summary>Paths of dialogs' templates.</summary>
[AttributeUsage(AttributeTargets.Property)]
public class DialogPathValidator : DataValidatorAttribute;
