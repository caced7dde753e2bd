using System.Collections;

namespace CoreRack;

/// <summary>Pieces of one pass that go off together, after some steps of the board's clock.</summary>
public sealed class RackActionTriggerPieces(int steps, bool isDragChain) : RackAction
{
    private readonly List<RackPiece> _pieces = [];

    public int Steps => steps;

    public void Add(RackPiece piece) => _pieces.Add(piece);

    /// <summary>The number of the board's steps that a delay takes, in seconds.</summary>
    public static int CountSteps(float delay)
    {
        var count = 0;
        for (; delay > 0; delay -= Time.deltaTime) count++;
        return count;
    }

    protected override IEnumerator DoAction()
    {
        for (var left = steps; left > 0; left--) yield return null;
        foreach (var piece in _pieces) RackActionTriggerPiece.TriggerNow(ParentAction ?? this, piece, isDragChain);
        OnActionComplete();
    }
}
