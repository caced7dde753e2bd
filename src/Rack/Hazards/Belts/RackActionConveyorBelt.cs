/*
 * Carries the pieces on each running belt one cell further, as one action in the queue. DoAction
 * picks the belts, Advance takes their pieces off the board and starts an animation for each, and
 * Arrive puts a piece back when its animation ends. A collapse follows as a child action, and the
 * action completes even if there are no belts.
 */
using System.Collections;

namespace CoreRack;

/// <summary>All belts that can run take one step.</summary>
public sealed class RackActionConveyorBelt : RackAction
{
    public const float kMoveDuration = 0.5f;

    private const float kHurriedDuration = 0.1f;
    private const float kStartDelay = 0.1f;
    private const float kEndDelay = 0.1f;

    private float _duration = kMoveDuration;
    private bool _bScrollingRack;

    public static RackActionConveyorBelt? QueueAction(Rack rack, RackAction? parent) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionConveyorBelt>(parent);

    public override void DoActionSetup()
    {
        base.DoActionSetup();
        _bScrollingRack = rack.IsScrollingEnabled;
        if (CoreRackSettings.AnimationSpeedUpV2ExperimentON) _duration = kHurriedDuration;
    }

    protected override IEnumerator DoAction()
    {
        if (rack.RackDef.GetFeature<RackFeatureConveyors>() is { IsEnabled: true } conveyors)
        {
            yield return new WaitForSeconds(kStartDelay);
            rack.Notifications.RaiseRackAudioEvent(RackNotifications.RackAudioEventType.ConveyorStarted);
            // All belts are judged before any moves, so pieces already lifted from one can't
            // change the answer for another.
            var running = conveyors.ConveyorPaths.FindAll(static path => !path.IsBlocked && path.IsOnCurrentPanel);
            foreach (var path in running)
            {
                rack.Signs.RaiseBeltRuns(path, _duration);
                Advance(path);
            }

            if (running.Count > 0) rack.Notifications.RaiseAudio("ConveyorBelt_Start");
            // The pieces are off the board while they move. The extra tenth of a second lets them
            // arrive before the collapse looks for empty cells.
            yield return new WaitForSeconds(_duration + kEndDelay);
            yield return WaitForActionToComplete(RackActionCollapse.QueueAction(rack, this, true, 0, false));
        }

        OnActionComplete();
    }

    /// <summary>Each leaves the board before any of them arrives.</summary>
    private void Advance(RackFeatureConveyors.ConveyorPath path)
    {
        for (var i = 0; i < path.coords.Count; i++)
        {
            if (rack.GetPiece(path.coords[i]) is not { } piece) continue;
            rack.PieceManager.RemovePiece(piece, "");
            // The piece itself reappears at the beginning, so a copy of its picture shrinks at the
            // end meanwhile.
            if (path.LeadsBack(i)) StartRoutine(ShrinkAway(piece.CloneFruitObject()));
            // The remainder wraps the last cell to the first: of three cells, index 2 goes to (2 +
            // 1) % 3 = 0.
            piece.Position = path.coords[(i + 1) % path.coords.Count];
            StartRoutine(path.LeadsBack(i) ? ScaleUpRackPiece(piece) : MovePiece(piece, path.coords[i]));
        }
    }

    private IEnumerator MovePiece(RackPiece piece, Vector2 start)
    {
        yield return CoreRackUtilityLibrary.SlidePieces([(piece, start)], _duration);
        Arrive(piece);
    }

    private IEnumerator ShrinkAway(SceneObject? picture)
    {
        if (!picture.Exists()) yield break;
        for (var time = 0f; time < _duration && picture.Exists(); time += Time.deltaTime)
        {
            picture.LocalScale = new Vector3(1 - time / _duration);
            yield return null;
        }

        if (picture.Exists()) picture.Destroy();
    }

    private IEnumerator ScaleUpRackPiece(RackPiece piece)
    {
        for (var time = 0f; time < _duration; time += Time.deltaTime)
        {
            piece.fruit.OrNull()?.SetSize(time / _duration);
            yield return null;
        }

        // The loop stops short of full size, so it is set here.
        piece.fruit.OrNull()?.SetSize(1);
        Arrive(piece);
    }

    private void Arrive(RackPiece piece)
    {
        // The board may have gone during the animation.
        if (!rack.Exists()) return;
        rack.PieceManager.AddRackPiece(piece.Position, piece);
        if (_bScrollingRack && piece.IsThere) piece.SetInWindow(rack.CoordIsOnScreen((int)piece.Position.X, (int)piece.Position.Y));
    }
}
