using static Stage.Ui;

/// <summary>Something needs the internet, and there is none.</summary>
public class OfflineDialog : ModalDialog, IHasLayout
{
    private Label ContentLabel = null!;

    /// <summary>Who wanted to go online; may be empty.</summary>
    public string _source { get; private set; } = "";

    public Element Layout() => Dialog("teal", QLoc.T("Dialogs", "Offline_Title"), Column(
        18, Space(420, 10), Icon("no-connection", 112), Text("").With<Label>(label => ContentLabel = label),
        Button("green", QLoc.T("Dialogs", "OK"), 150, 56).OnEnter().Answers("Close", true)), 600, canClose: false);

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        ContentLabel.Text = QLoc.T("Dialogs", "Offline_Desc");
        if (setupArgs is [string source, ..]) _source = source;
    }
}
