using static Stage.Ui;

/// <summary>On the small board in the middle of a level: each piece flies into this bar, and what is in it brings the level more moves.</summary>
internal sealed class BonusBar : Component
{
    /// <summary>What the pieces of that board fly to, as its script says.</summary>
    private const string Goal = "BonusLabel1";

    private ProgressBar _bar = null!;
    private Label _moves = null!;
    private int _shown = -1;

    public static Element Layout() =>
        Column(14, Text("", TextStyle.Figure.Sized(34)).Named("Earned").Sized(230, 44), Bar("gold", 0, 220, 36).Named(Goal)).Named("BonusBar").Do(static o =>
            o.Add<BonusBar>(own => (own._bar, own._moves) = (o.GetBelow<ProgressBar>(true)!, o.GetBelow<Label>(true)!)));

    public static string SayMoves(int moves) => QLoc.T2("Dialogs", "PreLevel_GoalMoves", "moves", $"+{moves}");

    protected override void OnFrame()
    {
        _bar.Value = GameBonusManager.GetBonusBarFill;
        if (_shown != GameBonusManager.EarnedMoves) _moves.Text = SayMoves(_shown = GameBonusManager.EarnedMoves);
    }
}
