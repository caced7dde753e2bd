/*
 * Shows the painting without its newest piece, then lets that piece come in once the sheet stands.
 * If it completes the painting, the name, description and prizes are shown too, and Grant claims
 * them. PrizeDialog gets from here the pictures in Prizes and the rewards from Grant.
 */
using static Stage.Ui;

/// <summary>A piece of the painting has come; the fourth makes it whole, and something comes along with it.</summary>
public sealed class DailyBonusV3_PaintingRewardDialog(DailyBonusManagerV3 doorstep) : PrizeDialog, IHasLayout
{
    private const float Height = 190;

    /// <summary>
    /// Number and pieces are kept as they were when the sheet was made, so that Layout and the
    /// animation speak of the same painting whatever a claim does to the manager's count.
    /// </summary>
    private readonly (int Number, int Pieces) _painting = (doorstep.PaintingNumber, doorstep.PaintingPiecesCollected);
    private readonly bool _isWhole = doorstep.PaintingPiecesCollected >= DailyBonusManagerV3.MaxPaintingPieces;

    public static DailyBonusV3_PaintingRewardDialog Example => new(DailyBonusManagerV3.Instance.OrNull() ?? new());

    public Element Layout() => Dialog("rose", Say("DailyBonus_Piece_Title"), Column(16, Space(0, 14),
        Doorstep.Painting(_painting.Number, _painting.Pieces - 1, Height),
        _isWhole
            ? Column(4,
                Text(Say(Doorstep.PaintingOf(_painting.Number) + "_name"), TextStyle.Headline),
                Text(Say(Doorstep.PaintingOf(_painting.Number) + "_description")).Sized(620, 0),
                Text(Say("DailyBonus_Piece_Whole"), TextStyle.Note))
            : Text(Say("DailyBonus_Piece_Missing", "num", DailyBonusManagerV3.MaxPaintingPieces - doorstep.PaintingPiecesCollected)).Sized(620, 60),
        _isWhole ? RewardCards.Row(DailyBonusManagerV3.FinalRewardList).Named("Prizes") : Space(0),
        Button("green", Say(_isWhole ? "DailyBonus_Piece_Hang" : "OK"), 260, 72).Named("Take").OnEnter().Answers("Take")), 760);

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        // Layout has drawn one piece fewer, and this adds it. With none collected there is nothing
        // to add.
        if (_painting.Pieces > 0) StartRoutine(Doorstep.AddPiece(Object.Find("Painting")!, _painting.Number, _painting.Pieces, Height));
        Prizes = [.. Object.AllBelow<PictureWidget>().Where(static picture => picture.Object.Name == "Reward").Select(static picture => picture.Object)];
    }

    /// <summary>
    /// A single piece was already counted when its chest was claimed, so only a whole painting has
    /// something left to give.
    /// </summary>
    protected override IReadOnlyList<GameReward> Grant() => _isWhole ? doorstep.ClaimPaintingAndRewards() : [];
}
