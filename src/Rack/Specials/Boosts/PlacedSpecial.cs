namespace CoreRack;

/// <summary>Turns what stands on a cell into a special piece, whoever brings it: frost loses a layer, the colour and the goal stay.</summary>
public static class PlacedSpecial
{
    /// <summary>Null when what stands there doesn't suit, and then it stays as it is; also for a fruit that is a splitter already.</summary>
    /// <param name="direction">Of a splitter; chance decides when none is given.</param>
    public static RackPiece? Make(
        Rack rack, RackActionGeneratePowerup.SuperType type, Vector2 cell, SplitterModifier.DirectionEnum direction = SplitterModifier.DirectionEnum.None)
    {
        if (rack.GetPiece(cell) is not { } piece) return null;
        var suits = type switch
        {
            RackActionGeneratePowerup.SuperType.barrel => true,
            RackActionGeneratePowerup.SuperType.seeker => piece.isPieceFruitOnly,
            _ => piece is RackPieceFruit,
        };
        if (!suits) return null;
        if (piece.FrostCount > 0) piece.BreakFrostLayer();
        return type switch
        {
            RackActionGeneratePowerup.SuperType.splitter => AddSplitter(piece, direction),
            RackActionGeneratePowerup.SuperType.rowsplitter => AddSplitter(piece, SplitterModifier.DirectionEnum.Horizontal),
            RackActionGeneratePowerup.SuperType.barrel => rack.AddBarrelAt(cell, RackPiece.SpecialType.NA, true, false, false),
            RackActionGeneratePowerup.SuperType.prized => Replace(rack, piece, "prized", RackPiece.SpecialType.PrizedFruit),
            RackActionGeneratePowerup.SuperType.paint => Replace(rack, piece, "paint", RackPiece.SpecialType.PaintFruit),
            RackActionGeneratePowerup.SuperType.seeker => Replace(rack, piece, "seeker", RackPiece.SpecialType.Seeker),
            >= RackActionGeneratePowerup.SuperType.slingshot0 and <= RackActionGeneratePowerup.SuperType.slingshot3 => Replace(rack, piece, "slingshot"),
            >= RackActionGeneratePowerup.SuperType.rockbuster0 and <= RackActionGeneratePowerup.SuperType.rockbuster3 => Replace(rack, piece, "rockbuster"),
            _ => null,
        };
    }

    private static RackPiece? AddSplitter(RackPiece piece, SplitterModifier.DirectionEnum direction)
    {
        piece._rack.Signs.RaiseSwelled(piece, true);
        if (piece.HasSplitter) return null;
        if (direction == SplitterModifier.DirectionEnum.None) direction = SplitterModifier.GetRandomDirection(piece._rack);
        piece.AddModifier(new SplitterModifier(piece, direction));
        piece.MarkSplitter(direction);
        return piece;
    }

    /// <summary>Those that are no fruit have neither a colour nor a goal.</summary>
    private static RackPiece? Replace(Rack rack, RackPiece old, string className, RackPiece.SpecialType type = RackPiece.SpecialType.NA)
    {
        var isFruit = type != RackPiece.SpecialType.NA;
        var target = isFruit ? old.RackTarget : null;
        if (rack.MakeRackPiece(old.Position, target, className, 0, true, type, isFruit ? old.FoodIndex : -1, 0) is not { } made) return null;
        if (isFruit) made.RackTarget = target;
        rack.Show(made);
        return made;
    }
}
