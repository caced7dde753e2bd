namespace CoreRack;

/// <summary>Questions about the board and small moves of its visuals that several features share.</summary>
public static partial class CoreRackUtilityLibrary
{
    public static readonly Vector2[] NSEWCenterOffsets = [new(0, 0), new(-1, 0), new(1, 0), new(0, 1), new(0, -1)];
    public static readonly Vector2[] NSEWOffsets = [new(-1, 0), new(1, 0), new(0, 1), new(0, -1)];

    public static int GetPanelBinByCoord(RackDef? rackDef, Vector2 coord)
    {
        if (rackDef == null || rackDef.PanelSize == 0 || !rackDef.IsPanelLevel) return 0;
        var column = (int)(coord.X / rackDef.PanelSize);
        var row = (int)(coord.Y / rackDef.PanelSize);
        return rackDef.PanelsDirection switch
        {
            RackDef.PanelDirection.Down => rackDef.PanelCount - 1 - row,
            RackDef.PanelDirection.Up => row,
            RackDef.PanelDirection.Left => rackDef.PanelCount - 1 - column,
            _ => column,
        };
    }

    public static int GetPanelBinByCoord(Rack rack, Vector2 coord) => rack.Exists() ? GetPanelBinByCoord(rack.RackDef, coord) : 0;

    /// <summary>The colours that come at a cell: those of its panel, if the level has several.</summary>
    public static RackColorSet? GetCurrentCoordColorSet(Rack rack, Vector2 coord)
    {
        if (!rack.Exists() || rack.RackDef is not { } rackDef) return null;
        var panel = GetPanelBinByCoord(rackDef, coord);
        return rackDef.IsPanelLevel && (uint)panel < (uint)rackDef.PanelColorSets.Count ? rackDef.PanelColorSets[panel] : rackDef.ColorSet;
    }

    /// <summary>A cell without a cell beside it.</summary>
    public static bool IsCoordAnIsland(Rack rack, Vector2 coord)
    {
        if (!rack.Exists() || rack.GetCell(coord) == null) return false;
        foreach (var offset in NSEWOffsets)
            if (rack.GetCell(coord + offset) != null) return false;
        return true;
    }

    public static void SwapPiecePositions(RackPiece a, RackPiece b) => (a.Position, b.Position) = (b.Position, a.Position);

    /// <summary>Shuffles with the world's chance; what the board's rules depend on is shuffled by the <see cref="Rack"/>.</summary>
    public static void Shuffle<T>(IList<T> list)
    {
        for (var i = 0; i < list.Count - 1; i++)
        {
            var j = Random.Shared.Next(i, list.Count);
            (list[i], list[j]) = (list[j], list[i]);
        }
    }
}
