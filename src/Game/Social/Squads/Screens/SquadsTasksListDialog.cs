using static Stage.Ui;

/// <summary>How one comes by crowns, and how many.</summary>
public sealed class SquadsTasksListDialog() : SquadSheet("crown_points_info_ui", "click_cta"), IHasLayout
{
    public Element Layout() => Notice(
        "teal", Say("Crowns_Title"), Text(Say("Crowns_Score_Info")).Sized(470, 64), Column(
            10,
            Task("star", "Crowns_FirstTry", CrownPointsData.ScoreType.FirstWin),
            Task("lantern-lit", "Crowns_Boost", CrownPointsData.ScoreType.Boost),
            Task("heart", "Crowns_Help", CrownPointsData.ScoreType.Help)),
        Button("green", Say("OK"), 170, 64).OnEnter().Answers("Close", true));

    private static Element Task(string picture, string words, CrownPointsData.ScoreType what) =>
        Frame("row", 16, 0, Row(14, Icon(picture, 44), Line(Say(words)), SquadParts.Crowns(SquadsManager.GetScore(what), 84)).Sized(460, 66));
}
