/// <summary>A list of sound files.</summary>
[AttributeUsage(AttributeTargets.Property)]
public class SoundListValidator : DataValidatorAttribute;
