using static Stage.Ui;

/// <summary>What finds are.</summary>
[Dialog(Results = ["OK"])]
public sealed class DiscoverableIntroDialog : ModalDialog, IHasLayout
{
    public Element Layout() => Notice("teal", Say("Discoverable_Title"),
        Icon("letter-open", 110),
        Text(Say("Discoverable_Intro")),
        Button("green", Say("OK"), 180, 64).OnEnter().Answers("OK"));
}
