using System.Collections;

namespace CoreRack;

/// <summary>What helpers do to things that lie in the way: frost loses a layer, a boulder a stone, and everything else is set off.</summary>
public sealed class HazardBlows(RackAction source)
{
    private readonly List<RackPieceBoulder> _boulders = [];

    /// <summary>What pops when all blows are over.</summary>
    public List<PieceMatch> Matches { get; } = [];

    public static void Shake(RackPiece piece)
    {
        if (piece.IsThere) piece._rack.Signs.RaiseShaken(piece.Position, FruitEffects.ShakeStyle.Selection);
    }

    public void Hit(RackPiece piece)
    {
        Shake(piece);
        if (piece.FrostCount <= 1) piece._rack.Signs.RaiseSwelled(piece, false);
        if (piece is { FrostCount: > 0, isPieceWhirlpool: false })
        {
            piece.BreakFrostLayer();
            return;
        }

        if (piece is RackPieceBoulder boulder)
        {
            _boulders.Add(boulder);
            return;
        }

        if (!piece.isPieceMining) Matches.Add(new PieceMatch(piece));
        piece.Trigger(source, false);
        piece.ClaimedBySuperLevel = 1;
    }

    /// <summary>An ordinary fruit.</summary>
    public void Clear(RackPiece piece)
    {
        Shake(piece);
        Matches.Add(new PieceMatch(piece));
        piece.Trigger(source, false);
    }

    /// <summary>Boulders answer last, and have their time for it.</summary>
    public IEnumerator CrackBoulders()
    {
        if (_boulders.Count == 0) yield break;
        foreach (var boulder in _boulders) boulder.Master?.SlaveCleared(source, boulder, boulder.BoulderColorIndex, false);
        yield return new WaitForSeconds(CoreRackSettings.BoulderV2OnDestroyDelay);
    }
}
