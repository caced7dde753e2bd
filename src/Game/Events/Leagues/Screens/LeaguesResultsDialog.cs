using static Stage.Ui;

/// <summary>How the week ended for all thirty.</summary>
/// <param name="tier">The hill from which they flew.</param>
public sealed class LeaguesResultsDialog(LeaguesEventFeatureManager manager, List<BaseLeaderboardMember>? members, int tier) : ModalDialog, IHasLayout
{
    private LeaguesLeaderboard _board = null!;

    public static LeaguesResultsDialog Example => new(LeaguesEventFeatureManager.Example, BaseLeaderboardMember.Examples, 0);

    public Element Layout() => Dialog("blue", Say("Leagues_Title"),
        Column(14, Space(10, 14),
            LeaguesLeaderboard.Layout(560, 420, board => _board = board),
            Button("green", Say("Event_Back"), 220, 66).OnEnter().Answers("Close")),
        700).CanClose();

    protected override void OnFirstRun() => _board.Init(manager, members, tier);
}
