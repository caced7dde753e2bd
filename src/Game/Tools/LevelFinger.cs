using System.Globalization;

/// <summary>
/// Plays a level with the mouse, for scripts: "play" makes good moves until the level is over, "play 3" three of them, and "play badly" keeps
/// away from what the level asks for. A move is one that the board has made, whatever the finger did.
/// </summary>
public static class LevelFinger
{
    private const int Step = 3;

    /// <summary>In ticks: hardly a turn lasts longer.</summary>
    private const int Patience = 1800;

    /// <summary>In ticks: a board that rests for so long after the finger was lifted hasn't felt it.</summary>
    private const int Notice = 60;

    /// <summary>Presses in a row that come to nothing. The first ones may have clicked away what lay over the board.</summary>
    private const int MostLost = 5;

    private static int _waited;
    private static int _made;
    private static int _lost;
    private static int _phase;

    /// <summary>The board's own count before the move on which the finger is; -1 between two moves.</summary>
    private static int _countBefore = -1;

    /// <summary>From cell to cell, with the places between them.</summary>
    private static List<Vector2> _way = [];

    /// <summary>True when the moves are made.</summary>
    public static bool Play(string[] words)
    {
        var most = words.Length > 1 && int.TryParse(words[^1], CultureInfo.InvariantCulture, out var count) ? count : int.MaxValue;
        if (GameSession.Rack.OrNull() is not { } rack || GameSession.RackView.OrNull() is not { } view) return Wait("there is no board", most);
        if (_phase > 0)
        {
            Move();
            return false;
        }

        if (_countBefore >= 0 && rack.MoveCount > _countBefore)
        {
            (_countBefore, _lost, _waited) = (-1, 0, 0);
            _made++;
        }

        if (rack.WinLose.IsOver || _made >= most)
        {
            Forget();
            return true;
        }

        if (!view.CanMove || rack.RackIsBusy(0) || TransitionManager.Instance.OrNull()?.IsALoadingScreenActive() == true)
            return Wait("the board takes no move", most);
        if (_countBefore >= 0)
        {
            if (++_waited < Notice) return false;
            (_countBefore, _waited) = (-1, 0);
            if (++_lost == MostLost) throw GiveUp(DescribeCover() ?? "the board doesn't take them", most);
        }

        if (Choose(rack, view, words.Contains("badly")) is not { } cells) return Wait("there is no move", most);
        _way.Clear();
        foreach (var place in cells.Select(cell => Place(view, cell)))
        {
            if (_way.Count > 0) _way.Add((_way[^1] + place) / 2);
            _way.Add(place);
        }

        (_phase, _waited, _countBefore) = (1, 0, rack.MoveCount);
        return false;
    }

    private static bool Wait(string why, int most)
    {
        if (++_waited < Patience) return false;
        throw GiveUp(JXUIManager.Instance.OrNull()?.GetOpenDialogs() is [.., var sheet] ? $"{sheet.Object.Name} waits for an answer" : why, most);
    }

    private static FormatException GiveUp(string why, int most)
    {
        var made = _made;
        Forget();
        return new FormatException(string.Create(CultureInfo.InvariantCulture, $"{made}{(most == int.MaxValue ? "" : $" of {most}")} moves are made, then {why}"));
    }

    /// <summary>The next one begins anew.</summary>
    private static void Forget() => (_made, _lost, _waited, _countBefore) = (0, 0, 0, -1);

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

    /// <summary>What takes a press at this place before the board does.</summary>
    private static SceneObject? FindCover(Vector2 place) =>
        UiPointer.ObjectAt(place / Screen.Size) is { } thing && thing != UiPointer.FallThrough ? thing : null;

    private static string? DescribeCover() => FindCover(_way[0]) is { } cover ? $"{cover.Path} lies over the board" : null;

    /// <summary>
    /// The cells of the best move, by the eyes of the careful player for whom the tables of the levels are made. What lies under a sheet is the last
    /// choice, and a line is drawn as far as it goes.
    /// </summary>
    private static List<Vector2>? Choose(Rack rack, RackView view, bool badly)
    {
        var analysis = new RackAnalyze(rack);
        analysis.FindAllPotentialMovesOnRack(0, rack.RackDef.CurrentPanel);
        analysis.ScoreMoves(new RackAnalyze.MoveScoreWeights(RackAnalyze.AnalyzeRackType.Classic));
        var sight = new GoalSight(rack);
        sight.Look(analysis.Unusual);
        List<Vector2>? best = null;
        var bestRate = (IsFree: false, Weight: 0f);
        for (var i = 0; i < analysis.Moves.Count; i++)
        {
            var cells = analysis.MakeMove(i)._motion;
            if (cells.Count < 2 || !cells.TrueForAll(cell => view.IsPointWhitelistApproved(cell, false))) continue;
            if (rack.GetPiece(cells[0]) == null) cells.Reverse(); // a piece can be pushed into a gap, but the finger must start on the piece
            var weight = analysis.Moves[i].Score + sight.Rate(analysis.Moves.GetCells(analysis.Moves[i]));
            var rate = (FindCover(Place(view, cells[0])) == null, badly ? -weight : weight);
            if (best == null || rate.CompareTo(bestRate) > 0) (best, bestRate) = (cells, rate);
        }

        return best is { Count: > 2 } && !badly ? analysis.DrawOn(best) : best;
    }
}
