using static Stage.Ui;

/// <summary>A new week of the race has begun.</summary>
/// <param name="crowns">What the squad has gathered last week.</param>
public sealed class SquadsRushResetDialog(string squad, int badge, long crowns) : SquadSheet("new_race_started_dialog", "click_letsgo"), IAsks<bool>, IHasLayout
{
    public static SquadsRushResetDialog Example => new("Plum Street", 0, 1421);

    public Element Layout() => Notice(
        "teal",
        Say("Race_New_Title"), SquadParts.Badge(badge, 130),
        Text(Say("Race_New_Body", "squad", squad, "amount", LocaleFormatter.formatNumber(crowns))).AsWritten().Sized(470, 100),
        Button("green", Say("Race_New_Go"), 270, 72).Named("Go").OnEnter().Answers(true)).CanClose();
}
