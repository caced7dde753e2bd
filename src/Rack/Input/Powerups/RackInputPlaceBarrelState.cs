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
        var isShown = CoreRackSettings.UseVeKInputBarrelLogic;
        if (rack.AddBarrelAt(cell, RackPiece.SpecialType.WheelBarrow, false, !isShown, !isShown) is { } barrel)
        {
            barrel.NotInRack = true;
            if (isShown) barrel.SetSortingOffset(-CoreRackSettings.BarrelDepthOffset);
            RackActionProcessMatches.QueueAction(null, barrel, true, false, true, false);
        }

        ReturnToPlay();
    }
}
