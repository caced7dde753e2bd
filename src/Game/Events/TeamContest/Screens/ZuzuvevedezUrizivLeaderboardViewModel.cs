/*
 * Shows the crew list in the colour of the player's team and counts the opening and closing of the
 * dialog. Layout creates the list and keeps it in _crew, and Setup fills it from the contest
 * manager.
 */
using static Stage.Ui;

/// <summary>Who rows in his boat, and who how much.</summary>
public sealed class ZuzuvevedezUrizivLeaderboardViewModel : ModalDialog, IHasLayout
{
    private readonly ZuzuvevedezUrizivFeatureManager? _contest = ZuzuvevedezUrizivFeatureManager.Instance;
    private CrewList _crew = null!;

    public Element Layout() => Dialog(
        _contest.OrNull()?.Context.TeamColor == TeamEnum.Blue ? "blue" : "rose",
        Say("CC_Crew_List"),
        Column(0, Space(0, 20), CrewList.Layout(580, 416, crew => _crew = crew)),
        700).CanClose();

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        Count("view_leaderboard");
        // Layout must have run by now, because it is what sets _crew.
        if (_contest.Exists()) _crew.Show(_contest);
    }

    public override void OnClose()
    {
        base.OnClose();
        Count("click_back");
    }

    private void Count(string what)
    {
        // If the player isn't on the board, the rank is null, and null + 1 gives an empty text.
        if (_contest.OrNull() is { Context: var own } contest)
            StatManager.TrackCount(
                "dialog", "choc_champ_leaderboard", what, $"{own.MyTeamScore}", $"{own.OpponentTeamScore}_{contest.OpponentTeamRbScore}",
                $"{contest.Board?.PlayerMember?.Rank + 1}", "", own.Points);
    }
}
