/*
 * Throws balls of fire from beside the board and turns the fruits they hit into ash. QueueAction
 * passes on the drop's info, InitParams unpacks it, and DoAction picks shuffled cells, creates an
 * ash piece for each ball and lets Fly carry it to its cell. The flights run as routines of their
 * own and overlap, so DoAction waits once more after the last throw before it completes.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Somebody beside the board throws fire: each ball leaves ash where a fruit was.</summary>
public sealed class RackActionDropFireballs : RackActionDrop
{
    private const float SPAWN_FIREBALL_INTERVAL = 0.15f;
    private const float THROW_FIREBALL_DURATION = 0.35f;
    private const int Scatter = 4;
    private const float InFront = -3;

    private RackFeatureBalloonDrops.DropInfo dropInfo = null!;

    public static RackAction? QueueAction(Rack rack, RackAction? parent, RackFeatureBalloonDrops.DropInfo info) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionDropFireballs>(parent, info);

    public override void InitParams(object?[] args)
    {
        dropInfo = (RackFeatureBalloonDrops.DropInfo)args[0]!;
        _target = dropInfo.target;
    }

    /// <summary>
    /// The methods below take the feature for granted, so nothing may run without it.
    /// </summary>
    public override bool CanBeExecuted() => rack.RackDef.GetFeature<RackFeatureFireballs>() is { IsEnabled: true };

    /// <summary>Marked cells that hold something else stay as they are; only without marks the whole board is aimed at.</summary>
    public override List<Vector2> GetValidPoints()
    {
        var marked = rack.RackDef.GetFeature<RackFeatureFireballs>()!.TargetLocations;
        var cells = marked.Count > 0 ? marked : rack.PieceManager.RackPiecesList.OfType<RackPiece>().Select(static piece => piece.Position);
        var targets = cells.Where(cell => RackFeatureFireballs.IsValidFireballTarget(rack.GetPiece(cell), rack.IsScrollingEnabled)).ToList();
        // The caller takes cells from the front, so shuffling is what makes the choice random.
        rack.Shuffle(targets);
        return targets;
    }

    protected override IEnumerator DoAction()
    {
        var isOpen = false;
        yield return Open(opened => isOpen = opened);
        if (isOpen && GetValidPoints() is { Count: > 0 } cells)
        {
            yield return ShowFriend(CoreRackSettings.GetSetting("Fireball_PrefabName"));
            // Counted from the visible left column and bottom row, so the thrower keeps its place
            // on the screen when the board scrolls.
            var start = new Vector2(
                (float)CoreRackSettings.GetSetting("Fireball_ThrowStart_X") + rack.RackVisibleLeftColumnIndex,
                (float)CoreRackSettings.GetSetting("Fireball_ThrowStart_Y") + rack.RackVisibleBottomRowIndex);
            // With fewer valid cells than the amount asked for, fewer balls are thrown.
            foreach (var cell in cells.Take(dropInfo.amount))
            {
                var place = start + new Vector2(rack.RandomInt(Scatter), rack.RandomInt(Scatter));
                // Level 1 makes the ash look like a ball of fire until it lands. If something
                // other than ash comes back, this cell is passed over without a pause.
                if (rack.MakeRackPiece(
                    place, _target, RackPieceAsh.ID, 1, false, RackPiece.SpecialType.NA, _target!.BalloonDropFoodID, 0) is not RackPieceAsh ash)
                    continue;
                rack.Show(ash);
                // Claimed for as long as it flies; Fly sets the count back to 0 on landing.
                ash.ClaimedBySuperLevel++;
                StartRoutine(Fly(ash, place, cell));
                // Shorter than a flight of 0.35 seconds, so up to three balls are in the air at
                // once.
                yield return new WaitForSeconds(SPAWN_FIREBALL_INTERVAL);
            }

            yield return new WaitForSeconds(THROW_FIREBALL_DURATION);
        }

        OnActionComplete();
    }

    private IEnumerator Fly(RackPieceAsh ash, Vector2 start, Vector2 cell)
    {
        for (var time = 0f; time < THROW_FIREBALL_DURATION && ash.IsThere; time += Time.deltaTime)
        {
            var way = time / THROW_FIREBALL_DURATION;
            // Eases in and out: after a quarter of the time the ball has covered about 0.16 of the
            // way, after half of it exactly 0.5.
            CoreRackUtilityLibrary.SetPosition(ash, Vector2.Lerp(start, cell, way * way * (3 - 2 * way)), InFront);
            yield return null;
        }

        if (!rack.Exists()) yield break;
        // The fruit stays until the ball arrives and must go before the ash takes over its cell.
        rack.PieceManager.RemoveAndDestroyPieceAt(cell, "");
        rack.PieceManager.AddRackPiece(cell, ash);
        (ash.Position, ash.ClaimedBySuperLevel) = (cell, 0);
        // Comes last, when the ash already has its cell: it lowers the level and starts the
        // burning down.
        ash.FireballLanded();
    }
}
