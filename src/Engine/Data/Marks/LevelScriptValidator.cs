/// <summary>A text that names a level's script.</summary>
[AttributeUsage(AttributeTargets.Property)]
public class LevelScriptValidator : DataValidatorAttribute;
