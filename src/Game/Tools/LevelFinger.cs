using System.Globalization;

/// <summary>
/// Plays a level with the mouse, for scripts: "play" makes good moves until the level is over, "play 3" three of them, and "play badly" keeps
/// away from what the level asks for.
/// </summary>
public static class LevelFinger
{
    private const int Step = 3;

    private static int _made;
    private static int _phase;
    private static Vector2 _from;
    private static Vector2 _to;

    /// <summary>True when the moves are made.</summary>
    public static bool Play(string[] words)
    {
        if (GameSession.Rack.OrNull() is not { } rack || GameSession.RackView.OrNull() is not { } view) return false;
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

        if (!view.CanMove || rack.RackIsBusy(0) || TransitionManager.Instance.OrNull()?.IsALoadingScreenActive() == true || Choose(rack, words.Contains("badly")) is not { } move) return false;
        // A piece can be pushed into a gap, but the finger must start on the piece.
        var startsInGap = rack.GetPiece(move._motion[0]) == null;
        (_from, _to) = (Place(view, move._motion[startsInGap ? 1 : 0]), Place(view, move._motion[startsInGap ? 0 : 1]));
        _phase = 1;
        _made++;
        return false;
    }

    /// <summary>Press, half of the way, all of it, release.</summary>
    private static void Move()
    {
        switch (_phase++)
        {
            case 1: Report(InputEventKind.Press, _from); break;
            case 1 + Step: Report(InputEventKind.Move, (_from + _to) / 2); break;
            case 1 + 2 * Step: Report(InputEventKind.Move, _to); break;
            case 1 + 3 * Step:
                Report(InputEventKind.Release, _to);
                _phase = 0;
                break;
        }
    }

    private static void Report(InputEventKind kind, Vector2 place) => Input.Report(new(kind, 0, place));

    private static Vector2 Place(RackView view, Vector2 coord)
    {
        var seen = view.ConvertRackCoordToViewport(coord);
        return new Vector2(seen.X, seen.Y) * new Vector2(Screen.Width, Screen.Height);
    }

    private static AnalyzePotentialMoveInfo? Choose(Rack rack, bool badly)
    {
        var analysis = new RackAnalyze();
        analysis.FindAllPotentialMovesOnRack(0, rack.RackDef.CurrentPanel);
        var swaps = analysis.PotentialMoves?.FindAll(static move => move._motion.Count == 2);
        if (swaps is not { Count: > 0 }) return null;
        var targets = rack.Targets?.Where(static target => target.IsWinCondition && target.Counter < target.Goal).Select(static target => target.FoodIndex).ToHashSet() ?? [];
        return badly ? swaps.MinBy(move => Rate(rack, move, targets)) : swaps.MaxBy(move => Rate(rack, move, targets));
    }

    private static int Rate(Rack rack, AnalyzePotentialMoveInfo move, HashSet<int> targets)
    {
        var rate = move._included.Count > 3 ? 5 : 0;
        foreach (var coord in move._included.Union(move._motion))
            if (rack.GetPiece(coord) is { } piece) rate += 1 + (targets.Contains(piece.FoodIndex) ? 3 : 0) + (piece.isPieceSuper ? 8 : 0);
        return rate;
    }
}
