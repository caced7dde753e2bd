/// <summary>Paths of templates, above all of dialogs.</summary>
/// <param name="folder">Where they lie, if they don't say it themselves.</param>
[AttributeUsage(AttributeTargets.Property)]
public class DialogPathValidator(string folder = "") : DataValidatorAttribute
{
    public string Folder { get; } = folder;
}
