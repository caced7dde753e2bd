using static Stage.Ui;

/// <summary>What players ask, with the answers.</summary>
[Dialog(Results = ["Close"])]
public class HelpDialog : ModalDialog, IHasLayout
{
    private static readonly string[] Questions = ["Saved", "Stars", "Lives", "Hard", "Seen", "Broken"];

    public Element Layout() => Dialog("rose", Say("Help_Title"), Column(
        8, Space(620, 8), Scroll(640, 420, Column(18, [.. Questions.Select(static question => Column(
            4, Line(Say($"Help_{question}"), TextStyle.Lead).Sized(600), Line(Say($"Help_{question}_Answer"), TextStyle.Body.Sized(22)).Sized(600)))]))), 740).CanClose();
}
