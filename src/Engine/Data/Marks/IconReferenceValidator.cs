/// <summary>A text that names a picture, or the end of its name: "gold" for "ribbon-gold" where colours of ribbons are meant.</summary>
[AttributeUsage(AttributeTargets.Property)]
public class IconReferenceValidator(string prefix = "") : DataValidatorAttribute
{
    public string Prefix { get; } = prefix;
}
