using static Stage.Ui;

/// <summary>
/// After a win two ways lead on: to the next level at once, or home. What can be coloured in or read there now is shown, and then that way is the green one.
/// </summary>
[Dialog(ViewModel = typeof(CrossroadsDialogViewmodel))]
public class CrossroadsDialog(string nextLevel) : ModalDialog, IAsks<CrossroadsDialog.Way>, IHasLayout
{
    public enum Way
    {
        BackToFactory = 0,
        NextLevel = 1,
    }

    public static CrossroadsDialog Example => new("5");

    public string NextLevelName => nextLevel;

    public Element Layout()
    {
        var spot = SocketManager.Instance.OrNull()?.GetNextAffordableSocket(false);
        var hasNote = spot == null && MarzelTasksManager.Instance.OrNull()?.HasAffordableDiscoverable == true;
        var isHomeBest = spot != null || hasNote;
        return Notice("teal", Say("Crossroads_Title"),
            spot == null ? Icon(hasNote ? "letter" : "home-map", 110) : HousePictures.Thing(HousePictures.Painted(spot), 300, 190),
            Text(Say(spot != null ? "Crossroads_Spot" : hasNote ? "Crossroads_Note" : "Crossroads_Quiet")),
            Row(16, Leads(Way.BackToFactory, Say("Crossroads_Home"), isHomeBest), Leads(Way.NextLevel, Say("PlayLevel", "level", nextLevel), !isHomeBest)));
    }

    private static Element Leads(Way way, string text, bool isBest)
    {
        var button = Button(isBest ? "green" : "white", text, 200, 66).Named(way.ToString()).Answers(way);
        return isBest ? button.OnEnter() : button;
    }
}
