using static Stage.Ui;

/// <summary>There are squads: what one does there together.</summary>
public class SquadsMOTDDialog(string kingdom = "motd", string leaving = "click_cta")
    : SquadSheet(kingdom, leaving, GameProgressManager.GetLastUnlockedLevelName()), IAsks<bool>, IHasLayout
{
    public static SquadsMOTDDialog Example => new();

    public Element Layout() => Notice(
        "teal", Say("WD_Title"), Text(Say("WD_Subtitle2"), TextStyle.Lead).Sized(460, 56),
        Column(12, Line("heart", "WD_Lives"), Line("lantern-lit", "WD_Lanterns"), Line("cup", "WD_Race")),
        Button("green", Say("WD_Go"), 240, 72).Named("Find").OnEnter().Answers(true))
        .CanClose();

    private static Element Line(string picture, string words) => Frame("row", 18, 0, Row(16, Icon(picture, 46), Ui.Line(Say(words))).Sized(420, 62));
}
