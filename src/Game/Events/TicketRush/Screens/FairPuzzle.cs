using static Stage.Ui;

/// <summary>The picture of the golden lantern, as far as its pieces are there.</summary>
internal static class FairPuzzle
{
    private const float PaintedSide = 252;

    public static Element Layout(GoldenTicketManager fair, float size, int pieces = -1) => new Element("Puzzle", box => (box.FixedWidth, box.FixedHeight) = (size, size)).Do(place =>
    {
        if (pieces < 0) pieces = fair.RushHelper.Milestone;
        var total = fair.RewardHelper.TotalPuzzlePieceCount;
        var side = (int)MathF.Sqrt(total);
        place.AddChild("Pieces", tray =>
        {
            tray.LocalScale = new(size / PaintedSide);
            tray.AddChild("Tray").Add<PictureWidget>(widget => (widget.PictureName, widget.Width, widget.Height, widget.Depth) = (side == 2 ? "fair-picture-tray" : "fair-puzzle-tray", PaintedSide, PaintedSide, 1));
            for (var i = 0; i < Math.Min(pieces, total); i++)
                tray.AddChild($"Piece{i + 1}", piece =>
                {
                    piece.LocalPosition = new Vector3(i % side - (side - 1) / 2f, (side - 1) / 2f - i / side, 0) * (PaintedSide / side);
                    piece.Add<PictureWidget>(widget => (widget.PictureName, widget.Width, widget.Height, widget.Depth) = (PictureOf(fair, i), PaintedSide / side, PaintedSide / side, 2));
                });
        });
    });

    /// <summary>Named by its place: the picture of a time has four pieces, by the older rules nine.</summary>
    public static string PictureOf(GoldenTicketManager fair, int index) =>
        FormattableString.Invariant($"{(fair.UsingV2 ? fair.ActiveTimeframe?.eliteLEItemPuzzleIconsV2 : fair.ActiveTimeframe?.eliteLEItemPuzzleIcons)}-{index + 1}");
}
