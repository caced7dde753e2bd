using static Stage.Ui;

/// <summary>After a win two ways lead on: to the next level at once, or home. What can be coloured in or read there now is shown, and then that way is the green one.</summary>
[Dialog(ViewModel = typeof(CrossroadsDialogViewmodel), Results = ["NextLevel", "BackToFactory"])]
public class CrossroadsDialog : ModalDialog, IHasLayout
{
    private Label _next = null!;

    public string NextLevelName { get; private set; } = "";

    public Element Layout()
    {
        var spot = SocketManager.Instance.OrNull()?.GetNextAffordableSocket(false);
        var hasNote = spot == null && MarzelTasksManager.Instance.OrNull()?.HasAffordableDiscoverable == true;
        var isHomeBest = spot != null || hasNote;
        return Notice("teal", Say("Crossroads_Title"),
            spot == null ? Icon(hasNote ? "letter" : "home-map", 110) : HousePictures.Thing(HousePictures.Painted(spot), 300, 190),
            Text(Say(spot != null ? "Crossroads_Spot" : hasNote ? "Crossroads_Note" : "Crossroads_Quiet")),
            Row(16, Way(isHomeBest, Say("Crossroads_Home"), "BackToFactory"), Way(!isHomeBest, "", "NextLevel").With<Label>(label => _next = label)));
    }

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        NextLevelName = setupArgs.ElementAtOrDefault(0) as string ?? "";
        _next.Text = Say("PlayLevel", "level", NextLevelName);
    }

    private static Element Way(bool isBest, string text, string answer)
    {
        var button = Button(isBest ? "green" : "white", text, 200, 66).Named(answer).Answers(answer);
        return isBest ? button.OnEnter() : button;
    }
}
