using static Stage.Ui;

/// <summary>How the week's race has ended: all beanstalks climb to where they stand now.</summary>
public sealed class SquadRaceEndDialog(IReadOnlyList<SquadLBEntry> squads) : ModalDialog, IHasLayout
{
    /// <summary>The first grows in the middle, the next ones left and right of it.</summary>
    private static readonly int[] _lanes = [4, 3, 5, 2, 6, 1, 7, 0, 8];

    public static SquadRaceEndDialog Example => new([]);

    public Element Layout() => Dialog("gold", Say("Race_Title"), Column(
        16, Space(0, 12), SquadsTrack.Layout(), Button("green", Say("Race_Open"), 280, 72).Named("Next").OnEnter().Answers("Close", true)), 1120);

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        Object.GetBelow<SquadsTrack>()!.Show(squads, static squad => _lanes[Math.Clamp(squad.Rank, 0, _lanes.Length - 1)], static _ => SquadsTrack.Lanes);
        JXEngineNotifications.RaiseAudio("RaceFinished");
    }
}
