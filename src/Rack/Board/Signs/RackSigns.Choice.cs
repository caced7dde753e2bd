namespace CoreRack;

/// <summary>The cells that the player has chosen, one after another, and the veil over those that he can't.</summary>
public partial class RackSigns
{
    public event Action<Vector2>? CellChosen;
    public void RaiseCellChosen(Vector2 cell) => CellChosen.Tell(cell);

    /// <summary>So many of the last are taken back.</summary>
    public event Action<int>? ChoiceUndone;
    public void RaiseChoiceUndone(int count = 1) => ChoiceUndone.Tell(count);

    public event Action? FirstChoiceDone;
    public void RaiseFirstChoiceDone() => FirstChoiceDone.Tell();

    /// <summary>Nothing is chosen any more.</summary>
    public event Action? ChoiceEnded;
    public void RaiseChoiceEnded() => ChoiceEnded.Tell();

    /// <summary>A piece is no longer one of them; at once, or fading.</summary>
    public event Action<RackPiece, bool>? PieceReleased;
    public void RaisePieceReleased(RackPiece piece, bool isAtOnce) => PieceReleased.Tell(piece, isAtOnce);

    /// <summary>Another piece is about to take its place.</summary>
    public event Action<RackPiece>? PieceReplaced;
    public void RaisePieceReplaced(RackPiece piece) => PieceReplaced.Tell(piece);

    /// <summary>The finger has gone back, and the piece swings into its place.</summary>
    public event Action<RackPiece>? PieceSwungBack;
    public void RaisePieceSwungBack(RackPiece piece) => PieceSwungBack.Tell(piece);

    /// <summary>The piece on this cell can take another colour: one of these.</summary>
    public event Action<Vector2, List<string>>? ColorsOffered;
    public void RaiseColorsOffered(Vector2 cell, List<string> colors) => ColorsOffered.Tell(cell, colors);

    public event Action? ColorsWithdrawn;
    public void RaiseColorsWithdrawn() => ColorsWithdrawn.Tell();

    /// <summary>A line was drawn to its end.</summary>
    public event Action? DragEnded;
    public void RaiseDragEnded() => DragEnded.Tell();

    /// <summary>All but the cells that the lesson names is veiled, or nothing any more.</summary>
    public event Action<bool>? Veiled;
    public void RaiseVeiled(bool isVeiled) => Veiled.Tell(isVeiled);
}
