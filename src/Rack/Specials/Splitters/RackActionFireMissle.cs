/*
 * Announces the flight of an object and waits as long as it takes, without moving the object
 * itself. After the fire delay DoAction raises the sign with the whole course, waits for the
 * duration, calls back and completes. The ten values pass from QueueAction to InitParams by
 * position, so both lists have to change together.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Flies somebody's object over the board and says when it has arrived.</summary>
public sealed class RackActionFireMissle : RackActionBaseFruitUtil
{
    public delegate void FinishedDelegate(SceneObject? missile);

    private Vector2 _startCoord;
    private Vector2 _targetCoord;
    private float _duration;
    private SceneObject? _missleGO;
    private FinishedDelegate? _callback;
    private bool _linear;
    private float _curveScale;
    private float _missleDir;
    private float _fireDelay;
    private bool _useWorldPosition;

    public static RackActionFireMissle? QueueAction(Rack rack, RackAction? parentAction, Vector2 start, Vector2 target, float duration, SceneObject? missile, FinishedDelegate? callback, bool linear, float curveScale, float missileDirection, float fireDelay, bool useWorldPosition) =>
        rack.ActionManager.QueueAction<RackActionFireMissle>(parentAction, start, target, duration, missile, callback, linear, curveScale, missileDirection, fireDelay, useWorldPosition);

    public override void InitParams(object?[] args)
    {
        _startCoord = (Vector2)args[0]!;
        _targetCoord = (Vector2)args[1]!;
        _duration = (float)args[2]!;
        // Missile and callback may be null, so they are read with a cast that yields null; the
        // values below and above must be there.
        _missleGO = args[3] as SceneObject;
        _callback = args[4] as FinishedDelegate;
        _linear = (bool)args[5]!;
        _curveScale = (float)args[6]!;
        _missleDir = (float)args[7]!;
        _fireDelay = (float)args[8]!;
        _useWorldPosition = (bool)args[9]!;
    }

    protected override IEnumerator DoAction()
    {
        SpriteUtil.SetSortingOrder(_missleGO, 0);
        yield return new WaitForSeconds(_fireDelay);
        // The missile may be gone after the delay. Then no flight is announced, but the wait and
        // the callback still follow, so the caller hears of the end either way.
        if (_missleGO.Exists()) rack.Signs.RaiseMissileFired(_missleGO, new(_startCoord, _targetCoord, _duration, _linear, _curveScale, _missleDir, _useWorldPosition));
        yield return new WaitForSeconds(_duration);
        _callback?.Invoke(_missleGO);
        OnActionComplete();
    }
}
