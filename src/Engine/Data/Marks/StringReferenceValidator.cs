/// <summary>A text that is a key in a package of the game's texts. On a step of scripts it stands for the first word behind its name.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Class)]
public class StringReferenceValidator(string package) : DataValidatorAttribute
{
    public string Package { get; } = package;
}
