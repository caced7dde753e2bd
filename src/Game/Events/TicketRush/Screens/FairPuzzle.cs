using System.Collections;
using static Stage.Ui;

/// <summary>The picture of a golden lantern, as far as its pieces are there.</summary>
internal static class FairPuzzle
{
    private const float PaintedSide = 252;

    public static Element Layout(GoldenTicketManager fair, ProtoGoldenTicketTimeframe? timeframe, float size, int pieces) => new Element(
        "Puzzle", box => (box.FixedWidth, box.FixedHeight) = (size, size)).Do(
        place =>
        {
            var total = fair.RewardHelper.TotalPuzzlePieceCount;
            var side = (int)MathF.Sqrt(total);
            place.AddChild("Pieces", tray =>
            {
                tray.LocalScale = new(size / PaintedSide);
                tray.AddChild("Tray")
                    .Add<PictureWidget>(widget =>
                        (widget.PictureName, widget.Width, widget.Height, widget.Depth) = (side == 2 ? "fair-picture-tray" : "fair-puzzle-tray",
                            PaintedSide, PaintedSide, 1));
                for (var i = 0; i < Math.Min(pieces, total); i++)
                    tray.AddChild($"Piece{i + 1}", piece =>
                    {
                        piece.LocalPosition = new Vector3(i % side - (side - 1) / 2f, (side - 1) / 2f - i / side, 0) * (PaintedSide / side);
                        piece.Add<PictureWidget>(widget =>
                            (widget.PictureName, widget.Width, widget.Height, widget.Depth) = (PictureOf(fair, timeframe, i), PaintedSide / side,
                                PaintedSide / side, 2));
                    });
            });
        });

    /// <summary>The newest piece falls into its place.</summary>
    public static IEnumerator Place(SceneObject puzzle)
    {
        if (puzzle.Child("Pieces")?.Children is not [_, .., var piece]) yield break;
        var place = piece.LocalPosition;
        (piece.LocalPosition, piece.Angle) = (place + new Vector3(50, -60, 0), 18);
        yield return Wait.Seconds(.7f);
        if (!piece.Exists()) yield break; // the sheet was laid out anew
        piece.MoveTo(place, .35f).With(Ease.InOutQuad);
        piece.TurnTo(0, .35f);
        yield return Wait.Seconds(.35f);
        JXEngineNotifications.RaiseAudio("PuzzlePiecePlaced");
    }

    /// <summary>
    /// What he will see fall into its place next. A piece from last week's ranking may belong to a picture whose time is over; null when there is
    /// none to be won.
    /// </summary>
    public static string? FindNextPiece(GoldenTicketManager fair)
    {
        var past = fair.PendingLeaderboardRewardStartTime > 0 ? fair.GetTimeframeForTimestamp(fair.PendingLeaderboardRewardStartTime) : null;
        var (timeframe, pieces) = past != null && past.id != fair.ActiveTimeframe?.id
            ? (past, fair.GetSavedMilestoneForEvent(past.id))
            : (fair.ActiveTimeframe, fair.RushHelper.VisibleMilestone);
        return timeframe == null ? null : PictureOf(fair, timeframe, Math.Min(pieces, fair.RewardHelper.TotalPuzzlePieceCount - 1));
    }

    /// <summary>Named by its place: the picture of a time has four pieces, by the older rules nine.</summary>
    public static string PictureOf(GoldenTicketManager fair, ProtoGoldenTicketTimeframe? timeframe, int index) =>
        FormattableString.Invariant($"{(fair.UsingV2 ? timeframe?.eliteLEItemPuzzleIconsV2 : timeframe?.eliteLEItemPuzzleIcons)}-{index + 1}");
}
