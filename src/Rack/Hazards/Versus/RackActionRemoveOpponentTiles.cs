/*
 * Frees up to a given number of the opponent's tiles, with a pause after each. OpponentTiles picks
 * them at random and keeps the counts; afterwards the win state is worked out anew and the
 * player's turn begins.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Whoever plays on after a loss gets ground back, piece by piece, and the turn.</summary>
public sealed class RackActionRemoveOpponentTiles : RackAction
{
    private int _numTiles;
    private float _tileWaitTime;

    public static RackActionRemoveOpponentTiles? QueueAction(Rack rack, int count) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionRemoveOpponentTiles>(null, count);

    public override void InitParams(object?[] args) => _numTiles = (int)args[0]!;

    protected override void Setup()
    {
        base.Setup();
        _tileWaitTime = CoreRackSettings.GetSetting("Remove_Tile_Wait_VS");
    }

    protected override IEnumerator DoAction()
    {
        if (rack.Exists())
        {
            var tiles = new OpponentTiles(rack);
            yield return null;
            // TakeOne draws from what is left and needs at least one tile, so the loop also stops
            // when the opponent has fewer than _numTiles.
            for (var i = 0; i < _numTiles && !tiles.IsEmpty; i++)
            {
                tiles.TakeOne();
                yield return new WaitForSeconds(_tileWaitTime);
            }

            // Comes after the last tile, so that the result is judged by the final counts.
            tiles.Reconsider();
            rack.Tiles.BeginTurn(RackTile.Owner.Yours);
        }

        OnActionComplete();
    }
}
