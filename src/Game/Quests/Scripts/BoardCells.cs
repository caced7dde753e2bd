using System.Globalization;

/// <summary>
/// How scripts name cells of the board: "3,4|3,5", or by what is there. Boards differ each time, so a lesson says "move" and means the two cells
/// of one that can be made now, "match" for all that it would clear, "move 4" for one that clears a line of four. "ice" and the like are some
/// cells beside each other that hold such a thing, "boots" both crates that walk.
/// </summary>
public static class BoardCells
{
    private const int Nearby = 1;

    private static readonly Dictionary<string, Func<RackPiece, bool>> _things = new()
    {
        ["beetle"] = static piece => piece.IsJitterbug,
        ["bomb"] = static piece => piece.isPieceBomb,
        ["box"] = static piece => piece.isPieceBlocker,
        ["brush"] = static piece => piece.RackTarget is { IsLumaraTarget: true },
        ["countdown"] = static piece => piece.GetCountdownModifier != null,
        ["crate"] = static piece => piece.isPieceDragger,
        ["curtain"] = static piece => piece.isPieceCurtain,
        ["earth"] = static piece => piece.isPieceMining,
        ["frog"] = static piece => piece.isPieceFrog,
        ["guard"] = static piece => piece.isPieceStompel,
        ["hay"] = static piece => piece.isPieceHay,
        ["horseshoe"] = static piece => piece.isPieceHorseshoe,
        ["ice"] = static piece => piece.FrostCount > 0,
        ["mail"] = static piece => piece.isPieceMail,
        ["number"] = static piece => piece.GetModifier<PlumperModifier>() != null,
        ["pan"] = static piece => piece.IsPieceMaker,
        ["pipkin"] = static piece => piece.isPieceDrop,
        ["rock"] = static piece => piece.isPieceRock,
        ["special"] = static piece => piece.isPieceSuper,
        ["stone"] = static piece => piece.isPieceRockAdjacent,
        ["ticket"] = static piece => piece is RackPieceTicket,
        ["twister"] = static piece => piece.isPieceTwister,
        ["white"] = static piece => piece.isPieceColorize,
    };

    /// <summary>None when there is nothing like that on the board.</summary>
    public static List<Vector2> Parse(string text)
    {
        if (text == "") return [];
        var words = text.Split(' ');
        if (words[0] is "move" or "match")
            return FindMove(words.ElementAtOrDefault(1) ?? "3") is { } move ? words[0] == "move" ? move._motion : [.. move._motion.Union(move._included)] : [];
        if (text == "boots") return FindThings(static piece => piece.isPieceMovableDragger, int.MaxValue); // they stand apart, and belong together
        if (_things.TryGetValue(text, out var isMeant)) return FindThings(isMeant);
        var cells = new List<Vector2>();
        foreach (var entry in text.Split('|'))
            if (entry.Split(',') is [var x, var y]) cells.Add(new(ToNumber(x), ToNumber(y)));
        return cells;
    }

    /// <summary>Whether a text names cells in one of these ways, whatever lies on the board.</summary>
    public static bool IsRead(string text) => text == "boots" || _things.ContainsKey(text) || text.Split(' ') switch
    {
        ["move" or "match"] or ["move" or "match", "square" or "corner" or "pair"] => true,
        ["move" or "match", var length] => ToNumber(length) >= 3,
        _ => text.Split('|').All(static cell => cell.Split(',') is [var x, var y] && uint.TryParse(x, out _) && uint.TryParse(y, out _)),
    };

    /// <summary>Where a place of the board lies on the screen, in its units around the middle.</summary>
    public static Vector2 OnScreen(RackView view, Vector2 cell)
    {
        var seen = view.ConvertRackCoordToViewport(cell);
        return (new Vector2(seen.X, seen.Y) - new Vector2(.5f)) * UiRoot.ScreenSize;
    }

    /// <summary>What the cells take up there.</summary>
    public static Rect PlaceOf(RackView view, List<Vector2> cells)
    {
        var half = new Vector2(.5f);
        var low = cells.Aggregate(Vector2.Min) - half;
        var high = cells.Aggregate(Vector2.Max) + half;
        return Rect.Between(OnScreen(view, low), OnScreen(view, high));
    }

    private static int ToNumber(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>
    /// The kind is the length of a line, "square", "corner" for an L or a T, or "pair" for two special pieces that change places. Of several moves it
    /// is one on which light can fall without falling beside the board, then one that brings what the level asks for, and the simplest of those.
    /// </summary>
    private static AnalyzePotentialMoveInfo? FindMove(string kind)
    {
        if (GameSession.Rack.OrNull() is not { } rack) return null;
        var analysis = new RackAnalyze(GameSession.Rack!);
        analysis.FindAllPotentialMovesOnRack(0, rack.RackDef.CurrentPanel);
        var moves = analysis.PotentialMoves?.FindAll(static move => move._motion.Count == 2 && move._moveType == AnalyzePotentialMoveInfo.MoveType.Swap) ?? [];
        moves = [.. moves.OrderByDescending(move => IsWholeBoard(rack, [.. move._motion, .. move._included])).ThenByDescending(move =>
            move._groups.TrueForAll(group => rack.GetPiece(group[^1])?.RackTarget is { IsWinCondition: true, GoalComplete: false }))
            .ThenBy(static move => move._included.Count)];
        return kind switch
        {
            "square" => moves.Find(static move => move._hintIs2x2),
            "corner" => moves.Find(move => !move._hintIs2x2 && move._groups.Exists(group => group.Count >= 5 && !IsLine(group, move))),
            "pair" => moves.Find(move => move._motion.TrueForAll(cell => rack.GetPiece(cell) is { isPieceSuper: true })),
            _ => moves.Find(move => !move._hintIs2x2 && move._groups.Exists(group => group.Count == ToNumber(kind) && IsLine(group, move))),
        };
    }

    /// <summary>The board has no gap between them.</summary>
    private static bool IsWholeBoard(Rack rack, List<Vector2> cells)
    {
        var (low, high) = (cells.Aggregate(Vector2.Min), cells.Aggregate(Vector2.Max));
        for (var x = low.X; x <= high.X; x++)
            for (var y = low.Y; y <= high.Y; y++)
                if (!rack.IsCoordPlayable(new(x, y))) return false;
        return true;
    }

    /// <summary>As the cells lie when the piece that is moved has arrived.</summary>
    private static bool IsLine(List<Vector2> group, AnalyzePotentialMoveInfo move)
    {
        var cells = group.ConvertAll(cell => cell == move._motion[0] ? move._motion[1] : cell == move._motion[1] ? move._motion[0] : cell);
        return cells.TrueForAll(cell => cell.X == cells[0].X) || cells.TrueForAll(cell => cell.Y == cells[0].Y);
    }

    private static List<Vector2> FindThings(Func<RackPiece, bool> isMeant, int nearby = Nearby)
    {
        if (GameSession.Rack.OrNull() is not { } rack || GameSession.RackView.OrNull() is not { } view) return [];
        var cells = rack.PanelPieceList.Where(piece => piece != null && isMeant(piece) && view.IsCoordVisible((int)piece.Position.X, (int)piece.Position.Y))
            .Select(static piece => piece!.Position).ToList();
        if (cells.Count == 0) return [];
        var middle = cells.MinBy(cell => Vector2.DistanceSquared(cell, view.GetBoardCenter()));
        return cells.FindAll(cell => MathF.Max(MathF.Abs(cell.X - middle.X), MathF.Abs(cell.Y - middle.Y)) <= nearby);
    }
}
