using System.Collections;

namespace CoreRack;

/// <summary>Takes one piece, or one layer of what is in the way.</summary>
public sealed class RackInputShovelState : RackInputPlaceState
{
    private const string EffectTemplate = "RackArt/Effects/BoxingGlove";
    private const string TRIGGER_FIRE = "Fire";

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
            if (piece.fruit.Exists() && !DisableGraphics) yield return PlayVFX(piece.fruit.Object.Position);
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

    private static IEnumerator PlayVFX(Vector3 place)
    {
        if (Templates.Find(EffectTemplate)?.Copy() is not { } effect || effect.GetBelow<Animator>(true) is not { } animator) yield break;
        effect.Position = place;
        animator.SetTrigger(TRIGGER_FIRE);
        yield return null;
        yield return new WaitForSeconds(animator.StateLength);
        effect.Destroy();
    }
}
