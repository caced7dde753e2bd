using static Stage.Ui;

/// <summary>There are squads: what one does there together.</summary>
public sealed class SquadsMOTDDialog : ModalDialog, IAsks<bool>, IHasLayout
{
    public Element Layout() => Notice(
        "teal", Say("WD_Title"), Text(Say("WD_Subtitle2"), TextStyle.Lead).Sized(460, 56),
        Column(12, Line("heart", "WD_Lives"), Line("lantern-lit", "WD_Lanterns"), Line("cup", "WD_Race")), Button("green", Say("WD_Go"), 240, 72).Named("Find").OnEnter().Answers(true)).CanClose();

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        StatManager.TrackCount("squad", "motd", "view", GameProgressManager.GetLastUnlockedLevelName(), "", "", 1);
    }

    private static Element Line(string picture, string words) => Frame("row", 18, 0, Row(16, Icon(picture, 46), Ui.Line(Say(words))).Sized(420, 62));
}
