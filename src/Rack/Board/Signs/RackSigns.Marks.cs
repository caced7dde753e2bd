namespace CoreRack;

/// <summary>What points cells and pieces out to the player.</summary>
public partial class RackSigns
{
    /// <summary>A light on a cell: its colour, and its size in cells.</summary>
    public event Action<Vector2, Color, float>? CellMarked;
    public void RaiseCellMarked(Vector2 cell, Color color, float size) => CellMarked.Tell(cell, color, size);

    public event Action? CellsUnmarked;
    public void RaiseCellsUnmarked() => CellsUnmarked.Tell();

    /// <summary>These pieces would match or go off.</summary>
    public event Action<List<Vector2>>? MoveHinted;
    public void RaiseMoveHinted(List<Vector2> cells) => MoveHinted.Tell(cells);

    /// <summary>A crate could be dragged this way; it stands on the first cell.</summary>
    public event Action<List<Vector2>>? DragHinted;
    public void RaiseDragHinted(List<Vector2> cells) => DragHinted.Tell(cells);

    public event Action? HintEnded;
    public void RaiseHintEnded() => HintEnded.Tell();
}
