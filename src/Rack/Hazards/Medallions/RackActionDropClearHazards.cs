/*
 * Spends a budget of hits, _left, on the board in order of need: hazards and frost first, then
 * mud, then fruit. DoAction shrinks the HUD, shows the friend, roars and calls ClearHazards, which
 * takes its pieces from PiecesByNeed and deals the blows through HazardBlows. What pops is
 * gathered and processed as one set of matches at the end, and only then does the rack collapse.
 */
using System.Collections;

namespace CoreRack;

/// <summary>A roar that breaks what lies in the way; then it washes mud off, and takes fruit that is wanted.</summary>
public sealed class RackActionDropClearHazards : RackActionDrop
{
    private int _left;

    private static string Friend => CoreRackSettings.GetSetting("BalloonDrop_ClearHazard_PrefabName");

    public static RackAction? QueueAction(Rack rack, RackAction? parent, RackFeatureBalloonDrops.DropInfo info) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionDropClearHazards>(parent, info);

    public static void PreloadAnimation(Rack rack) => rack.Signs.RaiseFriendExpected(Friend);

    public override void InitParams(object?[] args)
    {
        var info = (RackFeatureBalloonDrops.DropInfo)args[0]!;
        (_target, _left) = (info.target, AtLeastOne(info.amount));
    }

    protected override IEnumerator DoAction()
    {
        var isOpen = false;
        yield return Open(opened => isOpen = opened);
        if (isOpen)
        {
            rack.Host.Hud?.ActivateExpandHud(false);
            // The finally brings the HUD back even when a step throws or the routine is disposed
            // halfway.
            try
            {
                yield return ShowFriend(Friend);
                yield return Roar();
                yield return ClearHazards();
            }
            finally
            {
                rack.Host.Hud?.ActivateExpandHud(true);
            }

            yield return WaitForAboveActionsToComplete();
            rack.TryAndCollapseRack(this);
        }

        OnActionComplete();
    }

    private IEnumerator Roar()
    {
        // A simulated board has no use for the show, nor for the wait that goes with it.
        if (rack.IsSimulating) yield break;
        float seconds = CoreRackSettings.GetSetting("BalloonDrop_HazardDelay_VFX");
        rack.Signs.RaiseThingShown(CoreRackSettings.GetSetting("BalloonDrop_ClearHazard_RoarPrefab"), Vector3.Zero, seconds);
        rack.Notifications.RaiseScreenShaker(0, 0, 0);
        rack.Notifications.RaiseAudio("Balloon_Maneth_Roar");
        yield return new WaitForSeconds(seconds);
    }

    private IEnumerator ClearHazards()
    {
        float pause = CoreRackSettings.GetSetting("BalloonDrop_HazardDelay_Create");
        // The lists are made once, before the first blow, so what the blows change doesn't move a
        // piece from one list to another.
        var (pieces, blows) = (new PiecesByNeed(rack, IsValidTargetPiece), new HazardBlows(this));
        // TakeWhile asks again before each piece, and all three loops draw on the same _left: with
        // 5 hits, 3 hazards and 1 muddy cell, one hit remains for fruit.
        foreach (var piece in pieces.InTheWay.TakeWhile(_ => _left > 0))
        {
            blows.Hit(piece);
            _left--;
            yield return new WaitForSeconds(pause);
        }

        foreach (var piece in pieces.Muddy.TakeWhile(_ => _left > 0))
        {
            rack.PopCellMud(piece.Position);
            _left--;
            yield return new WaitForSeconds(pause);
        }

        foreach (var piece in pieces.Wanted.Concat(pieces.Others).TakeWhile(_ => _left > 0))
        {
            blows.Clear(piece);
            _left--;
            yield return new WaitForSeconds(pause);
        }

        // Hits are left over only when all three lists have run out.
        if (_left > 0) _target?.DisableDropTarget();
        yield return blows.CrackBoulders();
        yield return WaitForAboveActionsToComplete(); // a pot that was hit is still throwing: nothing may fall meanwhile
        yield return WaitForActionToComplete(RackActionProcessMatches.QueueAction(rack, this, blows.Matches, true, false, false, true));
    }

    /// <summary>
    /// A claimed piece is left to whoever claimed it.
    /// </summary>
    private static bool IsValidTargetPiece(RackPiece piece) =>
        piece is { IsVisibleFruit: true, ClaimedBySuperLevel: < 1 };
}
