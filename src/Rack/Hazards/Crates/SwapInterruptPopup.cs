using static Stage.Ui;

/// <summary>In the first level of lines: how long one has to be.</summary>
[Dialog]
public sealed class SwapInterruptPopup : ModalDialog, IHasLayout
{
    public Element Layout() =>
        Notice("teal", Say("LongerLine_Title"), Text(Say("LongerLine_Body")).Sized(420), Button("green", Say("OK"), 180, 64).Answers("Close").OnEnter());
}
