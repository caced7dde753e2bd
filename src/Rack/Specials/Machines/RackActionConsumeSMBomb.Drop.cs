using System.Collections;

namespace CoreRack;

/// <summary>The glowing drop: it bursts, and its light runs along the row.</summary>
public sealed partial class RackActionConsumeSMBomb
{
    private const float Glowing = 0.5f;
    private const float UntilRow = 0.2f;

    private static readonly Vector2[] _plasmaCandyExplosionBlockCoord =
        [new(-1, 1), new(0, 1), new(1, 1), new(-1, 0), new(0, 0), new(1, 0), new(-1, -1), new(0, -1), new(1, -1)];

    private IEnumerator Burst(RackPieceSMPlasmaCandy drop)
    {
        yield return new WaitForSeconds(Glowing);
        drop.SMAnimator.OrNull()?.SetTrigger("Burst");
        rack.Notifications.RaiseAudio("SugarDropBurst");
        Blast(drop.Position, _plasmaCandyExplosionBlockCoord, RackActionConsumeRope.CellDividerConsumeType.AllSides, true);
        yield return new WaitForSeconds(UntilRow);
        ClearRow(drop.Position);
        ClearGround(drop);
        yield return Leave(drop);
    }

    /// <summary>What lies beyond its neighbours.</summary>
    private void ClearRow(Vector2 center)
    {
        PieceMatch? match = null;
        var cells = new List<Vector2>();
        for (var distance = 2; distance <= rack.Width; distance++)
        {
            foreach (var cell in (ReadOnlySpan<Vector2>)[center with { X = center.X - distance }, center with { X = center.X + distance }])
            {
                if (!rack.IsWithinRackBoundries(cell) || rack.GetPiece(cell) is not { } piece) continue;
                TurnSplitter(piece, SplitterModifier.DirectionEnum.Horizontal, SplitterModifier.DirectionEnum.Vertical);
                if (!IsValidPiece(piece)) continue;
                ConsumeRope(cell, RackActionConsumeRope.CellDividerConsumeType.Horizontal);
                cells.Add(cell);
                match = Hit(match, piece);
            }
        }

        Pop(match, (center, cells));
    }
}
