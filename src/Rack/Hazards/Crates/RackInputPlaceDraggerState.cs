/*
 * Accepting puts a crate on the first chosen cell and returns to play; the turn ends without a
 * move, even if nothing was chosen.
 */
namespace CoreRack;

/// <summary>A crate takes the place of a fruit.</summary>
public sealed class RackInputPlaceDraggerState : RackInputPlaceState
{
    public override void InputAccept()
    {
        if (Points.Count > 0)
        {
            rack.AddDraggerAt(Points[0]);
            ReturnToPlay();
            Notifications.RaiseDraggerCratePlaced();
        }

        rack.EndOfTurn(false, false);
        Points.Clear();
    }

    protected override bool IsValidTarget(Vector2 cell) => rack.isValidPlaceDraggerPiece(cell);
}
