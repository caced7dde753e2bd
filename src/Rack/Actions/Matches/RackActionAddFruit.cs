/*
 * Replaces up to a set number of pieces on the board with new ones. The AddFruitInfo passed to
 * QueueAction supplies the candidate cells, the comparer that ranks them and the kind of piece;
 * DoAction goes down that ranking with a pause between pieces.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Puts new pieces onto the board, one after the other, where they are missed least.</summary>
public sealed class RackActionAddFruit : RackActionBaseFruitUtil
{
    private AddFruitInfo? _info;

    public static RackActionAddFruit? QueueAction(Rack rack, RackAction? parent, AddFruitInfo info) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionAddFruit>(parent, info);

    public override void InitParams(object?[] args) => _info = args[0] as AddFruitInfo;

    /// <summary>
    /// An argument of another type leaves _info null, and then the action doesn't run; nor does it
    /// once a win is pending.
    /// </summary>
    public override bool CanBeExecuted() => _info != null && !rack.WinLose.IsWinPending();

    protected override IEnumerator DoAction()
    {
        var info = _info!;
        float perPiece = CoreRackSettings.GetSetting("AddFruit_PerPieceDelay");
        yield return new WaitForSeconds(CoreRackSettings.GetSetting("AddFruit_InitialDelay"));
        var created = 0;
        // The ranking is fixed before the first piece is placed, so later changes to the board or
        // the list don't reorder it.
        foreach (var cell in info.PointsToReplace.Order(info.FruitComparer).ToArray())
        {
            if (created >= info.Amount) break;
            // Empty and claimed cells are passed over without counting. With an amount of 2 and an
            // empty first cell, the second and third are used.
            if (rack.GetPiece(cell) is not { ClaimedBySuperLevel: < 1 }) continue;
            if (rack.MakeRackPiece(cell, info.Target, info.ClassName, 0, true, RackPiece.SpecialType.NA, info.FoodIndex, 0) is { } piece) rack.Show(piece);
            created++;
            yield return new WaitForEndOfFrame();
            rack.Signs.RaiseShaken(cell, FruitEffects.ShakeStyle.Selection);
            // With a setting of 0 the pieces still come a frame apart.
            if (perPiece > 0) yield return new WaitForSeconds(perPiece);
        }

        OnActionComplete();
    }
}
