using System.Collections;
using TinyTweenSystem;

namespace CoreRack;

/// <summary>The tube: it falls through to the bottom, and its foam rises through the whole column.</summary>
public sealed partial class RackActionConsumeSMBomb
{
    private const float InFront = -1.6f;
    private const string Foam = "RackArt/Effects/SugarFoam";

    private IEnumerator Erupt(RackPieceSMSplitter tube)
    {
        var (column, bottom, top) = (tube.Position.X, rack.RackVisibleBottomRowIndex, rack.RackVisibleTopRowIndex);
        var rows = Math.Max(1, top - bottom);
        tube.SMAnimator.OrNull()?.SetTrigger("fall");
        yield return Fall(tube.fruit, column, bottom - CoreRackSettings.GetSetting("Blast_FallOffset"), CoreRackSettings.GetSetting("Blast_MaxFallTime") * (tube.Position.Y - bottom + 1) / rows);
        tube.SMAnimator.OrNull()?.SetTrigger("erupt");
        rack.Notifications.RaiseAudio("SugarTubeErupt");
        yield return new WaitForSeconds(CoreRackSettings.GetSetting("Blast_EruptWaitTime"));
        ClearColumn(column, bottom, top, CoreRackSettings.GetSetting("Blast_LineClearDuration") / rows);
        ClearGround(tube);
        yield return new WaitForSeconds(CoreRackSettings.GetSetting("Blast_BubblesWaitTime"));
        yield return Leave(tube);
    }

    private IEnumerator Fall(Fruit? fruit, float column, float row, float seconds)
    {
        if (fruit.Exists() && !rack.DisableGraphics)
        {
            fruit.Object.LocalPosition = fruit.Object.LocalPosition with { Z = SpriteUtil.GetZSortingOrder(fruit.Object.LocalPosition.Y, InFront) };
            TinyTween.To(fruit.Object, seconds, TinyTweenType.TransformLocalPosition, new Vector3(column, row, SpriteUtil.GetZSortingOrder(row, InFront)), TinyTweenEaseType.EaseInBack);
        }

        yield return new WaitForSeconds(seconds);
    }

    /// <summary>Each row a little later than the one below it.</summary>
    private void ClearColumn(float column, int bottom, int top, float delay)
    {
        PieceMatch? match = null;
        for (var row = bottom; row <= top; row++)
        {
            var (cell, popDelay) = (new Vector2(column, row), (row - bottom + 1) * delay);
            ConsumeRope(cell, RackActionConsumeRope.CellDividerConsumeType.Horizontal, popDelay);
            if (!rack.DisableGraphics) StartRoutine(ShowFoam(cell, popDelay));
            if (rack.GetPiece(cell) is not { } piece || !IsValidPiece(piece)) continue;
            TurnSplitter(piece, SplitterModifier.DirectionEnum.Vertical, SplitterModifier.DirectionEnum.Horizontal);
            piece.PopDelay = popDelay;
            match = Hit(match, piece);
        }

        Pop(match);
    }

    private IEnumerator ShowFoam(Vector2 cell, float delay)
    {
        yield return new WaitForSeconds(delay);
        if (rack.IsCoordPlayable(cell)) CreateObjectFromTemplate(cell.X, cell.Y, Templates.Find(Foam), "SugarFoam", 1);
    }
}
