using System.Collections;

namespace CoreRack;

/// <summary>Hands the turn over in levels with an opponent. Who has made a special piece moves once more.</summary>
public sealed class RackActionTurnEnd : RackAction
{
    private float _waitTime;

    public static RackActionTurnEnd? QueueAction(Rack rack, RackAction? parent, float waitTime)
    {
        if (rack.OrNull() is not { IsInVersusLevel: true }) return null;
        if (rack.Host.Lessons is { DisableTurnEnd: true } tutorial)
        {
            tutorial.DisableTurnEnd = false;
            return null;
        }

        return rack.ActionManager.QueueAction<RackActionTurnEnd>(parent, rack.IsSimulating ? 0f : waitTime);
    }

    public override void InitParams(object?[] args) => _waitTime = (float)args[0]!;

    protected override IEnumerator DoAction()
    {
        var tiles = rack.Tiles;
        var turn = tiles.CurrTurn;
        if (tiles.UserPowerupCreated)
        {
            tiles.UserPowerupCreated = false;
            tiles.BonusTurnActive = true;
            if (turn == RackTile.Owner.Theirs)
            {
                rack.Host.TogglePauseButtonEnabled(false, true);
                RackActionTheirTurn.QueueAction(rack, null);
            }

            rack.Notifications.RaiseBonusTurnStarted(turn);
            OnActionComplete();
            yield break;
        }

        if (turn == RackTile.Owner.Theirs)
        {
            tiles.CurrTurn = turn = RackTile.Owner.Yours;
            rack.InputSetMode(rack.DefaultInputMode);
        }
        else if (turn == RackTile.Owner.Yours)
        {
            tiles.CurrTurn = turn = RackTile.Owner.Theirs;
            rack.InputSetMode(RackEnums.InputMode.TheirTurn);
            rack.Host.TogglePauseButtonEnabled(false, true);
        }

        if (_waitTime > 0) yield return new WaitForSeconds(_waitTime);
        while (rack.Locks.isSpecificTypeLocked(GameBusyLockManager.LockType.Shuffling)) yield return null;
        tiles.BeginTurn(turn);
        OnActionComplete();
    }
}
