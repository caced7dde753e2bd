/// <summary>Writes a text of the game's packages into the label beside it.</summary>
public class JXLocLabel : Component
{
    public string LocPackage = "Dialogs";
    public string LocKey = "";
    public object?[]? replacements;

    private Label? _label;

    /// <summary>The key alone, or names and values in turn, or one dictionary of both.</summary>
    public void Localize(params object?[]? newReplacements)
    {
        replacements = newReplacements;
        SetLabelText(LocText.Of(LocPackage, LocKey, replacements));
    }

    public void SetLabelText(string text)
    {
        if (FindLabel() is { } label) label.Text = text;
    }

    protected override void OnCreated()
    {
        // behind an "@" the package says which of its versions it was written for
        LocPackage = LocPackage.Split('@')[0];
        if (QLoc.instance == null) return;
        FindLabel();
        Localize(replacements);
    }

    private Label? FindLabel() => _label.OrNull() ?? (_label = Object.Get<Label>());
}
