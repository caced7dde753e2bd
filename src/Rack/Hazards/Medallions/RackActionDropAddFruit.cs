/*
 * Replaces fruit on the board with thrown fruit of the target's colour. DoAction waits its turn
 * through Open, shows the friend only when the action has no parent, then Throw picks cells and
 * starts one Fly routine for each piece. The two share _flying, raised at launch and lowered on
 * landing, which Throw watches before the action completes. ClaimedBySuperLevel on the fruit below
 * reserves its cell for the length of the flight.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Fruit of one colour is thrown onto the board, where it is missed least. Several calls of one turn throw together.</summary>
public sealed class RackActionDropAddFruit : RackActionDrop
{
    /// <summary>
    /// A higher number is replaced sooner, as Throw sorts in descending order. GetPriority computes
    /// these values by addition, so they can't be renumbered on their own.
    /// </summary>
    private enum PiecePriority
    {
        SAME_GOAL_INCOMPLETE = 0,
        DIFFERENT_GOAL_INCOMPLETE = 1,
        SAME_GOAL_COMPLETE = 2,
        DIFFERENT_GOAL_COMPLETE = 3,
        NON_GOAL = 4,
    }

    /// <summary>A fruit that is never heard of again doesn't hold the board.</summary>
    private const float kLockupStateDurationThreshold = 5;

    private int _balloonDropAmount;
    private int _flying;

    private static string Friend => CoreRackSettings.GetSetting("BalloonDrop_AddFruit_PrefabName");

    public static RackAction? QueueAction(Rack rack, RackAction? parent, RackFeatureBalloonDrops.DropInfo info) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionDropAddFruit>(parent, info);

    public static void PreloadAnimation(Rack rack) => rack.Signs.RaiseFriendExpected(Friend);

    public override void InitParams(object?[] args)
    {
        var info = (RackFeatureBalloonDrops.DropInfo)args[0]!;
        (_target, _balloonDropAmount) = (info.target, AtLeastOne(info.amount));
    }

    /// <summary>
    /// GetValidPoints shuffles what it finds, so even this question draws from the board's random
    /// numbers.
    /// </summary>
    public override bool CanBeExecuted() => RackFeatureBalloonDrops.CanDoDropAddFruitAction(rack);

    protected override IEnumerator DoAction()
    {
        // Whether there is a parent must be noted before Open: the first action clears
        // ParentAction on its children while they wait there, and they would then all show the
        // friend.
        var (isFirst, isOpen) = (ParentAction == null, false);
        yield return Open(opened => isOpen = opened);
        if (isOpen && isFirst)
        {
            yield return ShowFriend(Friend);
            // Without a parent HasBegun turns true, so the direct children throw at once instead
            // of waiting for this action to end.
            foreach (var next in ChildActions.OfType<RackActionDropAddFruit>()) next.ParentAction = null;
        }

        if (isOpen) yield return Throw();
        OnActionComplete();
    }

    private IEnumerator Throw()
    {
        var start = new Vector2(
            (float)CoreRackSettings.GetSetting("BalloonDrop_ThrowStart_X") + rack.RackVisibleLeftColumnIndex,
            (float)CoreRackSettings.GetSetting("BalloonDrop_ThrowStart_Y") + rack.RackVisibleBottomRowIndex);
        var color = _target!.BalloonDropFoodID;
        var goal = rack.Targets?.LastOrDefault(target => target.FoodIndex == color);
        foreach (var cell in GetValidPoints()
            .OrderByDescending(cell => GetPriority(rack.GetPiece(cell)))
            .Where(cell => rack.GetPiece(cell) is { ClaimedBySuperLevel: < 1 })
            .Take(_balloonDropAmount))
        {
            if (rack.MakeRackPiece(start, goal, "", 0, false, RackPiece.SpecialType.NA, color, 0) is not { } piece) continue;
            rack.Show(piece);
            rack.GetPiece(cell)!.ClaimedBySuperLevel++;
            _flying++;
            StartRoutine(Fly(piece, cell));
        }

        for (var waited = 0f; _flying > 0 && waited < kLockupStateDurationThreshold; waited += Time.deltaTime) yield return null;
    }

    private IEnumerator Fly(RackPiece piece, Vector2 cell)
    {
        yield return new PotFlight(piece, cell, "Orchel_Balloon_Fly_Duration").Fly(rack);
        _flying--;
        if (!piece.IsThere)
        {
            // The thrown piece was lost on its way, so the claim is given back and the fruit in
            // the cell can be chosen again.
            if (rack.GetPiece(cell) is { ClaimedBySuperLevel: > 0 } spared) spared.ClaimedBySuperLevel--;
            yield break;
        }

        rack.Notifications.RaiseAudio("Balloon_Crop_Drop_Land");
        ApplyFlyToEffects(cell, true);
        piece.Position = cell;
        // Removal goes by cell, so the old fruit must leave before the new one is added there.
        rack.PieceManager.RemoveAndDestroyPieceAt(cell, "");
        rack.PieceManager.AddRackPiece(cell, piece);
    }

    /// <summary>
    /// A full goal gives 2 and another colour 1: fruit of another colour whose goal stands at 10 of
    /// 10 gets 3, the thrown colour at 5 of 10 gets 0 and goes last.
    /// </summary>
    private PiecePriority GetPriority(RackPiece? piece) => piece?.RackTarget is not { } goal
        ? PiecePriority.NON_GOAL
        : (PiecePriority)((goal.CollectedCount >= goal.Goal ? 2 : 0) + (piece.FoodIndex != _target!.BalloonDropFoodID ? 1 : 0));
}
