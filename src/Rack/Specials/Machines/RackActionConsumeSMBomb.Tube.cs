using System.Collections;

namespace CoreRack;

/// <summary>The tube: it falls through to the bottom, and its foam rises through the whole column.</summary>
public sealed partial class RackActionConsumeSMBomb
{
    private IEnumerator Erupt(RackPieceSMSplitter tube)
    {
        var (column, bottom, top) = (tube.Position.X, rack.RackVisibleBottomRowIndex, rack.RackVisibleTopRowIndex);
        var rows = Math.Max(1, top - bottom);
        tube.SMAnimator.OrNull()?.SetTrigger("fall");
        float fall = CoreRackSettings.GetSetting("Blast_MaxFallTime") * (tube.Position.Y - bottom + 1) / rows;
        rack.Signs.RaiseTubeFell(tube, bottom - (float)CoreRackSettings.GetSetting("Blast_FallOffset"), fall);
        yield return new WaitForSeconds(fall);
        tube.SMAnimator.OrNull()?.SetTrigger("erupt");
        rack.Notifications.RaiseAudio("SugarTubeErupt");
        yield return new WaitForSeconds(CoreRackSettings.GetSetting("Blast_EruptWaitTime"));
        ClearColumn(column, bottom, top, (float)CoreRackSettings.GetSetting("Blast_LineClearDuration") / rows);
        ClearGround(tube);
        yield return new WaitForSeconds(CoreRackSettings.GetSetting("Blast_BubblesWaitTime"));
        yield return Leave(tube);
    }

    /// <summary>Each row a little later than the one below it.</summary>
    private void ClearColumn(float column, int bottom, int top, float delay)
    {
        PieceMatch? match = null;
        for (var row = bottom; row <= top; row++)
        {
            var (cell, popDelay) = (new Vector2(column, row), (row - bottom + 1) * delay);
            ConsumeRope(cell, RackActionConsumeRope.CellDividerConsumeType.Horizontal, popDelay);
            if (rack.IsCoordPlayable(cell)) rack.Signs.RaiseFoamRises(cell, popDelay);
            if (rack.GetPiece(cell) is not { } piece || !IsValidPiece(piece)) continue;
            TurnSplitter(piece, SplitterModifier.DirectionEnum.Vertical, SplitterModifier.DirectionEnum.Horizontal);
            piece.PopDelay = popDelay;
            match = Hit(match, piece);
        }

        Pop(match);
    }
}
