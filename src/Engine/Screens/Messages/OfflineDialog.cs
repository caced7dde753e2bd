using static Stage.Ui;

/// <summary>Something needs the internet, and there is none.</summary>
public class OfflineDialog : ModalDialog, IHasLayout
{
    /// <summary>Who wanted to go online; may be empty.</summary>
    public string _source { get; private set; } = "";

    public Element Layout() => Notice(
        "teal", Say("Offline_Title"), Icon("no-connection", 112), Text(Say("Offline_Desc")),
        Button("green", Say("OK"), 180, 64).OnEnter().Answers("Close", true));

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        if (setupArgs is [string source, ..]) _source = source;
    }
}
