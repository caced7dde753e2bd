using static Stage.Ui;

/// <summary>Whoever led the squad has left, and now the player does.</summary>
public sealed class SquadsLeaderDialog(string squad, int badge) : SquadSheet("new_leader_dialog"), IAsks<bool>, IHasLayout
{
    public static SquadsLeaderDialog Example => new("Plum Street", 0);

    public Element Layout() => Notice(
        "teal", Say("Squads_Lead_Title"), SquadParts.Badge(badge, 130), Text(Say("Squads_Lead_Body", "squad", squad)).AsWritten().Sized(470, 100),
        Button("green", Say("Race_New_Go"), 270, 72).Named("Go").OnEnter().Answers(true)).CanClose();
}
