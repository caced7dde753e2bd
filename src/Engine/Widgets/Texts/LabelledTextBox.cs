/// <summary>A field to write in, and its caption.</summary>
public class LabelledTextBox : Component
{
    public Label? Label;
    public JXLocLabel? LocLabel;
    public TextInput? Input;

    public bool IsPassword => Input.Exists() && Input.Kind == InputKind.Password;

    public string Text
    {
        get => Input.Exists() ? Input.Value : "";
        set
        {
            if (Input.Exists()) Input.Value = value;
        }
    }

    public void SetLocLabel(string package, string key, params object?[]? replacements)
    {
        if (!LocLabel.Exists()) return;
        (LocLabel.LocPackage, LocLabel.LocKey) = (package, key);
        LocLabel.Localize(replacements);
    }
}
