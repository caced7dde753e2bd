using static Stage.Ui;

/// <summary>The picture that turns the lantern to gold: a piece has been found, and falls into its place.</summary>
/// <param name="past">A time that is over, if the piece belongs to its picture.</param>
/// <param name="isWhole">It was the last one.</param>
public sealed class GoldenTicketPuzzleRewardDialog(ProtoGoldenTicketTimeframe? past = null, bool isWhole = false) : ModalDialog, IHidesHud, IHasLayout
{
    private SceneObject _puzzle = null!;

    public static GoldenTicketPuzzleRewardDialog Example => new();

    private static GoldenTicketManager? Fair => GoldenTicketManager.Instance;

    public Element Layout()
    {
        if (Fair.OrNull() is not { } fair || (past ?? fair.ActiveTimeframe) is not { } timeframe)
            return Notice("violet", Say("GoldenTicket_Title"), Button("green", Say("OK"), 240, 72).OnEnter().Answers("OK", true));
        var total = fair.RewardHelper.TotalPuzzlePieceCount;
        var pieces = isWhole ? total : past == null ? fair.RushHelper.Milestone : fair.GetSavedMilestoneForEvent(past.id);
        return Dialog("violet", isWhole ? Say("GoldenTicket_PuzzleComplete_Title") : Say("GoldenTicket_Pieces", "num", pieces, "total", total), Row(36,
            FairPuzzle.Layout(fair, timeframe, 300, pieces).Do(puzzle => _puzzle = puzzle),
            Column(
                16, Space(330, 14),
                Text(Say(isWhole ? "GoldenTicket_PuzzleComplete_Body" : fair.UsingV2 ? "GoldenTicket_Puzzle_Ranking" : "GoldenTicketManager_puzzle_hint1"))
                    .Sized(330, 110),
                FairGoal.Change(timeframe, 130),
                Button("green", Say("OK"), 240, 72).OnEnter().Answers("OK", true, "click_close"))), 860);
    }

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        this.CountAs("golden_ticket_leg2_start", GoldenTicketManager.GetStatNameForLEDeco((past ?? Fair.OrNull()?.ActiveTimeframe)?.eliteLEItemId));
    }

    protected override void OnFirstRun()
    {
        if (_puzzle.Exists()) StartRoutine(FairPuzzle.Place(_puzzle));
        if (past == null && Fair.OrNull() is { } fair) fair.PuzzlePieceUnlocksSeen = fair.RushHelper.Milestone;
    }
}
