/// <summary>A text that is a key in a package of the game's texts.</summary>
[AttributeUsage(AttributeTargets.Property)]
public class StringReferenceValidator(string package) : DataValidatorAttribute
{
    public string Package { get; } = package;
}
