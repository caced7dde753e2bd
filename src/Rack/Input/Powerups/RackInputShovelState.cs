using System.Collections;

namespace CoreRack;

/// <summary>Takes one piece, or one layer of what is in the way.</summary>
public sealed class RackInputShovelState : RackInputPlaceState
{
    private bool _working;

    public override bool IsReady() => !_working;

    public override void InputAccept()
    {
        _working = true;
        StartWork(DeletePiece());
    }

    protected override bool IsValidTarget(Vector2 cell) => rack.AllowsTouch(cell, false) && rack.isValidShovelPiece(cell);

    private IEnumerator DeletePiece()
    {
        if (Points.Count > 0 && rack.GetPiece(Points[0]) is { } piece)
        {
            piece.WasPowerUpTriggered = false;
            DisablePause();
            yield return rack.Signs.Play(new Digging(piece.Position));
            rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_ShovelEffect, piece.Position);
            yield return Remove(piece);
            BeginTurn();
            if (!rack.IsProcessingCollapse) QueueCollapse();
            Notifications.RaiseNewCollapseTriggered();
            ReturnToPlay();
        }

        rack.OnGamePing(new GamePingEventArgs(GamePingType.SelectionComplete));
        rack.EndOfTurn(false, true);
        Points.Clear();
        _working = false;
    }

    private IEnumerator Remove(RackPiece piece)
    {
        if (TryClearBoulderPart(piece))
        {
            yield return WaitForRest();
            QueueCollapse();
        }
        else
        {
            Pop(piece);
            while (rack.IsProcessingMatches) yield return null;
        }
    }
}
