using System.Globalization;

/// <summary>
/// Plays a level with the mouse, for scripts: "play" makes good moves until the level is over, "play 3" three of them, and "play badly" keeps
/// away from what the level asks for.
/// </summary>
public static class LevelFinger
{
    private const int Step = 3;

    /// <summary>In ticks: hardly a turn lasts longer.</summary>
    private const int Patience = 1800;

    private static int _waited;
    private static int _made;
    private static int _phase;

    /// <summary>From cell to cell, with the places between them.</summary>
    private static List<Vector2> _way = [];

    /// <summary>True when the moves are made.</summary>
    public static bool Play(string[] words)
    {
        if (GameSession.Rack.OrNull() is not { } rack || GameSession.RackView.OrNull() is not { } view) return Wait();
        if (_phase > 0)
        {
            Move();
            return false;
        }

        var most = words.Length > 1 && int.TryParse(words[^1], CultureInfo.InvariantCulture, out var count) ? count : int.MaxValue;
        if (rack.WinLose.IsOver || _made >= most)
        {
            _made = 0;
            return true;
        }

        if (!view.CanMove
            || rack.RackIsBusy(0)
            || TransitionManager.Instance.OrNull()?.IsALoadingScreenActive() == true
            || Choose(rack, words.Contains("badly")) is not { } move)
            return Wait();
        _waited = 0;
        // A piece can be pushed into a gap, but the finger must start on the piece.
        var cells = rack.GetPiece(move._motion[0]) == null ? move._motion.AsEnumerable().Reverse() : move._motion;
        _way.Clear();
        foreach (var place in cells.Select(cell => Place(view, cell)))
        {
            if (_way.Count > 0) _way.Add((_way[^1] + place) / 2);
            _way.Add(place);
        }

        _phase = 1;
        _made++;
        return false;
    }

    private static bool Wait()
    {
        if (++_waited < Patience) return false;
        _waited = 0;
        throw new FormatException("there is no board that takes a move");
    }

    /// <summary>Press, along the way, release.</summary>
    private static void Move()
    {
        var (place, rest) = Math.DivRem(_phase++ - 1, Step);
        if (rest != 0) return;
        if (place < _way.Count)
        {
            Report(place == 0 ? InputEventKind.Press : InputEventKind.Move, _way[place]);
            return;
        }

        Report(InputEventKind.Release, _way[^1]);
        _phase = 0;
    }

    private static void Report(InputEventKind kind, Vector2 place) => Input.Report(new(kind, 0, place));

    private static Vector2 Place(RackView view, Vector2 coord)
    {
        var seen = view.ConvertRackCoordToViewport(coord);
        return new Vector2(seen.X, seen.Y) * new Vector2(Screen.Width, Screen.Height);
    }

    private static AnalyzePotentialMoveInfo? Choose(Rack rack, bool badly)
    {
        var analysis = new RackAnalyze(GameSession.Rack!);
        analysis.FindAllPotentialMovesOnRack(0, rack.RackDef.CurrentPanel);
        if (analysis.PotentialMoves?.FindAll(static move => move._motion.Count > 1) is not { Count: > 0 } moves) return null;
        var targets = rack.Targets?.Where(static target => target.IsWinCondition && target.Counter < target.Goal)
            .Select(static target => target.FoodIndex)
            .ToHashSet()
            ?? [];
        return badly ? moves.MinBy(move => Rate(rack, move, targets)) : moves.MaxBy(move => Rate(rack, move, targets));
    }

    private static int Rate(Rack rack, AnalyzePotentialMoveInfo move, HashSet<int> targets)
    {
        var rate = move._included.Count > 3 ? 5 : 0;
        foreach (var coord in move._included.Union(move._motion))
            if (rack.GetPiece(coord) is { } piece) rate += 1 + (targets.Contains(piece.FoodIndex) ? 3 : 0) + (piece.isPieceSuper ? 8 : 0);
        return rate;
    }
}
