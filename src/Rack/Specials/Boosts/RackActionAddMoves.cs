using System.Collections;
using TinyTweenSystem;

namespace CoreRack;

/// <summary>Moves that were found on the board fly to their counter. They count when they arrive, and the turn waits for them.</summary>
public sealed class RackActionAddMoves : RackAction
{
    private const string Look = "RackArt/Effects/RockAddMoves";
    private const float GrowTime = 0.8f;
    private const float Wait = 1;
    private const float FlightTime = 1;
    private const float Bow = 0.3f;

    private int _moves;
    private Vector2 _startCoord;

    public static RackAction? QueueAction(Rack rack, RackAction? parentAction, int moves, Vector2 start) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionAddMoves>(parentAction, moves, start);

    public override void InitParams(object?[] args) => (_moves, _startCoord) = ((int)args[0]!, (Vector2)args[1]!);

    protected override IEnumerator DoAction()
    {
        var found = rack.DisableGraphics ? null : CreateObjectFromTemplate(_startCoord.X, _startCoord.Y, JXAssetManager.LoadPrefab(Look), "movesMissle", 1);
        if (found.Exists())
        {
            TinyTween.To(found, GrowTime, TinyTweenType.TransformLocalScale, new Vector3(2, 2, 1), TinyTweenEaseType.EaseOutElastic);
            rack.Notifications.RaiseAudio("SuperRockDestroyed");
        }

        yield return new WaitForSeconds(Wait);
        rack.Notifications.RaiseAudio("SuperRockFireMissle");
        var counter = rack.Host.Hud?.MovesNumber;
        RackActionFireMissle.QueueAction(rack, this, _startCoord, counter.Exists() ? rack.Host.PlaceOfCounter(rack, counter.Object) : default, FlightTime, found, missile => Arrive(missile, counter), false, Bow, 1, 0, false);
    }

    private void Arrive(SceneObject? missile, Label? counter)
    {
        if (missile.Exists()) missile.Destroy();
        if (counter.Exists()) rack.Signs.RaiseNumberWritten(counter.Object);
        if (!rack.HeroModeActive)
        {
            rack.AddMoves(_moves);
            rack.Notifications.RaiseMovesChanged(rack.WinLose.GetMovesRemaining());
            rack.Notifications.RaiseAudio("SuperRockAddMoves");
        }

        OnActionComplete();
    }
}
