using static Stage.Ui;

/// <summary>How long a line has to be, for who hasn't drawn one yet: he may have wanted to swap.</summary>
[Dialog]
public sealed class SwapInterruptPopup : ModalDialog, IHasLayout
{
    public Element Layout() =>
        Notice("teal", Say("LongerLine_Title"), Text(Say("LongerLine_Body")).Sized(420), Button("green", Say("OK"), 180, 64).Answers("Close").OnEnter());
}
