using System.Globalization;

/// <summary>
/// What the simulator thinks of the moves that there are: the weight of each stands between its two cells, those of the best one are lit, and a list
/// stands beside the board. Before each move it thinks as it would if it played itself.
/// </summary>
public sealed class SimulatorHud : RackBehaviour
{
    private const int InFront = 990;
    private const int NoteWidth = 90;
    private const int ListWidth = 200;

    /// <summary>Its upper right corner, seen from that of the window: above it stands how far one is ahead.</summary>
    private static readonly Vector2 _placeOfList = new(6, 126);

    private static readonly Color _ofMoves = new(1, 1, .5f, 1);

    private static readonly Color _ofBest = new(1, 1, .4f, .4f);

    private readonly List<WhiteQuad> _marks = [];
    private readonly List<(SceneObject Note, Vector2 Cell)> _notes = [];
    private SceneObject? _screen;
    private int _seenMove = -1;

    /// <summary>Its weight, and whether the player would be shown it, and whether it is the one to be made.</summary>
    public static string GetMoveLabel(SimulatorMoveSet moves, int index)
    {
        if (index < 0 || index >= moves.AllMoves.Count) return "";
        var label = moves.Weights[index].ToString(CultureInfo.InvariantCulture);
        if (moves.AllMoves[index] == moves.HintBestMove) label += "\nBEST";
        return moves.AllMoves[index] == moves.PickedMove ? label + "\n*PICK*" : label;
    }

    public static string GetSummary(SimulatorMoveSet moves)
    {
        var lines = new List<string> { "== Simulator summary==", $"sim moves {moves.AllMoves.Count}" };
        lines.AddRange(moves.AllMoves.Select(static (move, i) => $"  {i}) {move}"));
        var drags = Enumerable.Range(0, moves.AllMoves.Count).Where(i => moves.AllMoves[i]._moveType == AnalyzePotentialMoveInfo.MoveType.Drag).ToList();
        if (drags.Count > 0) lines.AddRange(["Drag moves", .. drags.Select(static i => $"  {i}")]);
        return string.Join('\n', lines);
    }

    protected override void OnFirstRun() => StartUpdateRoutine(Look, 1);

    protected override void OnDestroyed()
    {
        if (_screen.Exists()) _screen.Destroy();
        base.OnDestroyed();
    }

    protected override void OnFrame() => Place();

    private void Look()
    {
        if (GameSession.Rack.OrNull() is not { } rack || GameSession.RackView.OrNull() is not { } view) return;
        var canMove = view.CanMove && !rack.RackIsBusy(0);
        if (canMove == _seenMove >= 0 && (!canMove || _seenMove == rack.MoveCount)) return;
        _seenMove = canMove ? rack.MoveCount : -1;
        if (_screen.Exists()) _screen.Destroy();
        _marks.ForEach(static mark => mark.Object.Destroy());
        _marks.Clear();
        _notes.Clear();
        if (canMove && LevelPlayer.Think(new MovesB()) is { } moves) Show(moves);
    }

    private void Show(SimulatorMoveSet moves)
    {
        if (JXUIManager.Instance.OrNull() is not { } screens) return;
        _screen = new SceneObject(nameof(SimulatorHud), screens.Object);
        for (var i = 0; i < moves.AllMoves.Count; i++)
            if (moves.AllMoves[i] is { _moveType: AnalyzePotentialMoveInfo.MoveType.Swap, _motion: [var from, var to, ..] })
            {
                var note = _screen.AddChild("Note");
                Write(note, GetMoveLabel(moves, i), NoteWidth, TextLayout.Alignment.Center);
                _notes.Add((note, (from + to) / 2));
            }

        foreach (var cell in moves.PickedMove?._motion ?? [])
        {
            var mark = WhiteQuad.Create(Object);
            (mark.Rect, mark.Color, mark.DrawOrder) = (new(cell.X, cell.Y, .94f, .94f), _ofBest, InFront);
            _marks.Add(mark);
        }

        Write(_screen.AddChild("List"), GetSummary(moves), ListWidth).Pivot = Pivot.TopRight;
        Place();
    }

    /// <summary>The board goes elsewhere with the window.</summary>
    private void Place()
    {
        if (!_screen.Exists() || GameSession.Rack.OrNull() is not { } rack) return;
        foreach (var (note, cell) in _notes) note.Position = Rack.RackToUI(rack, cell);
        _screen.Find("List")!.LocalPosition = new(UiRoot.ScreenSize / 2 - _placeOfList, 0);
    }

    /// <summary>A note above everything. Whoever wants it says where.</summary>
    internal static Label Write(SceneObject note, string text, int width, TextLayout.Alignment alignment = TextLayout.Alignment.Left)
    {
        note.Layer = Layers.Index(UiRoot.LayerName);
        note.GetOrAdd<Panel>().Depth = InFront;
        return note.AddChild("Text")
            .Add<Label>(label =>
                (label.Text, label.Width, label.FontSize, label.Alignment, label.Color, label.Effect, label.Overflow) = (text, width, 15, alignment,
                    _ofMoves, TextEffect.Outline, TextOverflow.ResizeHeight));
    }
}
