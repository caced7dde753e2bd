/// <summary>Writes the text into the label beside it.</summary>
public class UILocLabelBinder : UILocBinder
{
    protected Label? _target;

    protected override void OnFirstRun() => OnBind();

    protected override void OnBind()
    {
        BindLabel();
        if (!_target.Exists()) return;
        SetText(GetLocalizedText());
        Get<JXLabelFit>()?.refresh();
    }

    protected void BindLabel() => _target = _target.OrNull() ?? Get<Label>();

    protected void SetText(string text) => _target!.Text = text;
}
