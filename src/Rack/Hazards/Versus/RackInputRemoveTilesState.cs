namespace CoreRack;

/// <summary>Takes back from the opponent as much ground as he has won.</summary>
public sealed class RackInputRemoveTilesState : RackInputPowerupState
{
    private const int CountWithoutGoals = 5;

    public override void InputAccept()
    {
        rack.InteractivePowerupClick(Vector2.Zero);
        ReturnToPlay();
        RackActionRemoveTilesPowerup.QueueAction(rack, rack.WinLose?.GetCleared(RackWinLose.EndCondition.TilesAgainst) ?? CountWithoutGoals);
    }
}
