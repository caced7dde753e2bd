/*
 * Puts a barrel in the first chosen cell and pops it at once as a turn of its own. Choosing the
 * cell is left to RackInputPlaceState.
 */
namespace CoreRack;

/// <summary>A barrel goes off in the place and with the colour of a fruit.</summary>
public sealed class RackInputPlaceBarrelState : RackInputPlaceState
{
    public override void InputAccept()
    {
        if (Points.Count > 0) PlaceBarrel(Points[0]);
        rack.EndOfTurn(false, true);
        Points.Clear();
    }

    protected override bool IsValidTarget(Vector2 cell) => rack.isValidPlaceBarrelPiece(cell);

    private void PlaceBarrel(Vector2 cell)
    {
        DisablePause();
        BeginTurn();
        // Without a barrel nothing is popped, but play resumes and InputAccept still ends the
        // turn.
        if (rack.AddBarrelAt(cell, RackPiece.SpecialType.WheelBarrow, false, true, true) is { } barrel)
        {
            barrel.NotInRack = true;
            RackActionProcessMatches.QueueAction(null, barrel, true, false, true, false);
        }

        ReturnToPlay();
    }
}
