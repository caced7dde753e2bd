/*
 * Frees up to a given number of the opponent's tiles in a single frame, after the gloom has been
 * shown clearing. A RemoveTiles lock is held throughout, and OpponentTiles does the choosing and
 * counting.
 */
using System.Collections;

namespace CoreRack;

/// <summary>A tool takes ground from the opponent, all at once. The turn goes on.</summary>
public sealed class RackActionRemoveTilesPowerup : RackAction
{
    private int _numTiles;
    private float _tileWaitTime;

    public static RackActionRemoveTilesPowerup? QueueAction(Rack rack, int count) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionRemoveTilesPowerup>(null, count);

    public override void InitParams(object?[] args) => _numTiles = (int)args[0]!;

    protected override void Setup()
    {
        base.Setup();
        _tileWaitTime = CoreRackSettings.GetSetting("Remove_Tile_Powerup_Wait_VS");
    }

    protected override IEnumerator DoAction()
    {
        rack.Locks.Lock(GameBusyLockManager.LockType.RemoveTiles);
        try
        {
            // When the opponent holds nothing, the gloom, the wait and the new reckoning are all
            // left out.
            if (new OpponentTiles(rack) is { IsEmpty: false } tiles)
            {
                yield return rack.Signs.Play(new GloomClears(_tileWaitTime));
                for (var i = 0; i < _numTiles && !tiles.IsEmpty; i++) tiles.TakeOne();
                tiles.Reconsider();
            }
        }
        finally
        {
            // In a finally block, so that an exception while tiles are taken doesn't leave the
            // lock behind.
            rack.Locks.Unlock(GameBusyLockManager.LockType.RemoveTiles);
        }

        OnActionComplete();
    }
}
