using System.Collections;

namespace CoreRack;

/// <summary>Each rover dives, and comes up in a neighbouring cell; what lay there takes its old place.</summary>
public sealed class RackActionMoveRovers : RackActionBaseFruitUtil
{
    private const float ROVER_MOVE_TIME = 0.8f;
    private const float FRUIT_MOVE_DELAY = 0.5f;
    private const float FRUIT_MOVE_TIME = 0.5f;

    private List<RackPieceRover> roverList = [];

    public static RackActionMoveRovers? QueueAction(Rack rack, RackAction? parent, List<RackPieceRover> rovers) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionMoveRovers>(parent, rovers);

    public override void InitParams(object?[] args) => roverList = args[0] as List<RackPieceRover> ?? [];

    protected override IEnumerator DoAction()
    {
        rack.Shuffle(roverList);
        var moves = new List<Orvane.Core.CustomCoroutines.CustomRoutine?>();
        foreach (var rover in roverList)
        {
            var candidates = rack.GetNeighborPieces(rover.Position, true, IsValidTarget);
            if (candidates.Count == 0) continue;
            var other = candidates[rack.RandomInt(candidates.Count)];
            other.ClaimedBySuperLevel = 1; // for the time of its move, so that no other rover takes it
            var (from, to) = (rover.Position, other.Position);
            rack.PieceManager.RemovePiece(rover, "");
            rack.PieceManager.RemovePiece(other, "");
            (rover.Position, other.Position) = (to, from);
            rack.PieceManager.AddRackPiece(to, rover);
            rack.PieceManager.AddRackPiece(from, other);
            moves.Add(StartRoutine(MoveRover(rover, from, to)));
            moves.Add(StartRoutine(MoveFruit(other, to, from)));
        }

        if (moves.Count > 0) rack.Notifications.RaiseAudio("RoverDived");
        foreach (var move in moves) yield return move;
        yield return WaitForActionToComplete(RackActionCollapse.QueueAction(rack, this, true, 0, true));
        OnActionComplete();
    }

    private static bool IsValidTarget(RackPiece piece) =>
        piece is { isPieceRover: false, IsVisibleFruit: true, ClaimedBySuperLevel: 0 } && piece.IsSwappable() && piece.IsOnCurrentPanel();

    /// <summary>Only what is seen of it: on the board it has its new place already.</summary>
    private IEnumerator MoveRover(RackPieceRover rover, Vector2 from, Vector2 to)
    {
        var leavesSpread = rack._cellArray.Get(from) is { Tile.CurrOwner: RackTile.Owner.Spread };
        CoreRackUtilityLibrary.SetPosition(rover, from);
        rover.SetAnimationTrigger(to.X < from.X ? "Dive" : to.X > from.X ? "Dive_Backward" : to.Y > from.Y ? "Dive_Up" : "Dive_Down");
        yield return new WaitForSeconds(ROVER_MOVE_TIME);
        rover.SetAnimationTrigger("Surface");
        CoreRackUtilityLibrary.SetPosition(rover, to);
        if (leavesSpread) RackFeatureSpread.DoSpread(rack, to, this);
    }

    /// <summary>As <see cref="MoveRover"/>.</summary>
    private IEnumerator MoveFruit(RackPiece piece, Vector2 from, Vector2 to)
    {
        CoreRackUtilityLibrary.SetPosition(piece, from);
        yield return new WaitForSeconds(FRUIT_MOVE_DELAY);
        for (var time = 0f; time < FRUIT_MOVE_TIME && piece.IsThere; time += Time.deltaTime)
        {
            CoreRackUtilityLibrary.SetPosition(piece, Vector2.Lerp(from, to, time / FRUIT_MOVE_TIME));
            yield return null;
        }

        CoreRackUtilityLibrary.SetPosition(piece, to);
        piece.ClaimedBySuperLevel = 0;
    }
}
