namespace CoreRack;

/// <summary>
/// Lets a piece fall along the path that the collapse has found for it, from cell to cell, and bounce where it comes to rest. A piece that has one
/// is falling. Coordinates are cells; each point's z is the <see cref="RackCell.FlowDirection"/> in which the piece leaves it.
/// </summary>
public sealed partial class EffectGravityFall : RackPart
{
    private const float kDiagonalVelocityScaler = 0.707106f;
    private const float kStraightVelocityScaler = 1;
    private const int kBounceCountComplete = 4;
    private const int kBounceCountCollapseRelease = 1;
    private const float FallingDepth = -2.5f;

    private float _currentTime;
    private float _totalTime;
    private int _bouncedCount;
    private int _targetIndex;
    private bool _bounced;
    private Vector3 _startPosition;
    private Vector3 _targetPosition;
    private Vector3 _local_position;

    /// <summary>Along the way that is being gone; below 0 towards the target.</summary>
    private float _velocity;

    private float _startingSortingOffset;

    /// <summary>Hidden above this row; 0 hides nothing.</summary>
    private float _spawnerClip;

    private Fruit? _fruit;
    private Rack? _board;
    private List<Vector3>? _pointList;
    private bool _hideUntilTeleport;

    /// <summary>How many pieces are falling on the board that the player sees.</summary>
    public static int ActiveCount => Rack.Shown.OrNull()?.ActiveFalls ?? 0;

    /// <summary>It has touched the ground once.</summary>
    public bool HasBounced => _bounced;

    /// <summary>The board may go on, whatever it still does.</summary>
    public bool BounceLockComplete => _bouncedCount >= kBounceCountCollapseRelease;

    /// <summary>The path has two points at least; the piece stands at the first.</summary>
    public void Init(List<Vector3> pointList, Fruit fruit)
    {
        _board = rack;
        _board.ActiveFalls++;
        (_pointList, _fruit) = ([.. pointList], fruit); // it may still bounce when the next fall is worked out in the same list
        (_startPosition, _targetPosition, _targetIndex) = (pointList[0], pointList[1], 1);
        ChooseSpeeds();
        // A fall that begins downwards has no such time: the root of a negative number is none, and nothing is ever later than that.
        _totalTime = _dropDurationScaler * MathF.Sqrt(2 * (_startPosition.Y - _targetPosition.Y) / _current_gravity);
        (_bounced, _currentTime, _velocity) = (false, 0, 0);
        _local_position = fruit.Object.LocalPosition;
        if (fruit.Piece is { } piece)
        {
            piece.IsFalling = true;
            _startingSortingOffset = piece.SortingOffset;
        }

        _skinnySlideTarget = LongestStretch;
        if (DirectionOf(_startPosition) != RackCell.FlowDirection.Teleport)
        {
            fruit.OnDropStarted();
            _spawnerClip = fruit.spawnerClip;
            if (_spawnerClip > 0 && _spawnerClip < _local_position.Y) fruit.SetVisibleState(false);
        }

        HideOutside(fruit);
        if (GetTeleportPosition() is not { } teleport || rack.IsCoordVisible((int)teleport.X, (int)teleport.Y)) return;
        fruit.SetVisibleState(false);
        _hideUntilTeleport = true;
    }

    /// <summary>A fall that fails ends where it would have led: the board waits for it.</summary>
    protected override void OnFirstRun() => StartRoutine(UpdateRoutine(DoUpdate, 1))?.OnFinished(routine =>
    {
        if (routine.Error != null && this.Exists()) Destroy();
    });

    /// <summary>Whoever ends it early finds the piece where it was going.</summary>
    protected override void OnDestroyed()
    {
        if (Get<Fruit>() is { } fruit)
        {
            fruit.RefreshName();
            if (fruit.Piece is { } piece)
            {
                piece.IsFalling = false;
                piece.SortingOffset = _startingSortingOffset;
            }
        }

        if (!RackTransitions.IsTransitionActive) Object.LocalPosition = new Vector3(_targetPosition.X, _targetPosition.Y, Object.LocalPosition.Z);
        if (_board.OrNull() is { } board) board.ActiveFalls--;
        ShowWhole();
        base.OnDestroyed();
    }

    private void DoUpdate()
    {
        if (!_fruit.Exists()) return;
        var step = Time.deltaTime;
        Move(_fruit, step);
        _fruit.Object.LocalPosition = _local_position with { Z = SpriteUtil.GetZSortingOrder(_local_position.Y, _startingSortingOffset + FallingDepth) };
        if (_spawnerClip > 0 && !_hideUntilTeleport && _spawnerClip >= _local_position.Y)
        {
            _spawnerClip = _fruit.spawnerClip = 0;
            _fruit.IsCascadingFromCustomSpawner = false;
            _fruit.SetVisibleState(true);
        }

        _currentTime += step;
        _velocity = MathF.Max(_velocity + step * _current_gravity, _current_velocity_limit);
        if (_currentTime > 0.9f * _totalTime) _skinnySlideTarget = 0;
        if (_squishEnabled != 0) SetLocalScale(_fruit, step);
        MoveEdge(_fruit);
        if (_bouncedCount > kBounceCountComplete) Destroy();
    }

    private void Move(Fruit fruit, float step)
    {
        _local_position = fruit.Object.LocalPosition;
        switch (DirectionOf(_startPosition))
        {
            case RackCell.FlowDirection.Down: GoVertically(1, step); break;
            case RackCell.FlowDirection.Up: GoVertically(-1, step); break;
            case RackCell.FlowDirection.Left: GoHorizontally(1, step); break;
            case RackCell.FlowDirection.Right: GoHorizontally(-1, step); break;
            case RackCell.FlowDirection.Teleport: Teleport(fruit); break;
        }
    }

    /// <summary>A step aside spans one cell each way, so the other coordinate follows evenly; after the landing there is nothing left to follow.</summary>
    private void GoVertically(int side, float step)
    {
        var isStraight = _local_position.X == _targetPosition.X;
        _local_position.Y += side * _velocity * (isStraight ? kStraightVelocityScaler : kDiagonalVelocityScaler) * step;
        if (side > 0 ? _local_position.Y <= _targetPosition.Y : _local_position.Y >= _targetPosition.Y)
        {
            _local_position.Y = _targetPosition.Y;
            ReachedTarget();
        }
        else if (!isStraight)
        {
            _local_position.X =
                _bounced ? _targetPosition.X : _startPosition.X + side * (_startPosition.Y - _local_position.Y) * (_targetPosition.X - _startPosition.X);
        }
    }

    private void GoHorizontally(int side, float step)
    {
        var isStraight = _local_position.Y == _targetPosition.Y;
        _local_position.X += side * _velocity * (isStraight ? kStraightVelocityScaler : kDiagonalVelocityScaler) * step;
        if (side > 0 ? _local_position.X <= _targetPosition.X : _local_position.X >= _targetPosition.X)
        {
            _local_position.X = _targetPosition.X;
            ReachedTarget();
        }
        else if (!isStraight)
        {
            _local_position.Y =
                _bounced ? _targetPosition.Y : _startPosition.Y + side * (_startPosition.X - _local_position.X) * (_targetPosition.Y - _startPosition.Y);
        }
    }

    private void Teleport(Fruit fruit)
    {
        var (start, target) = (_startPosition, _targetPosition);
        (_local_position.X, _local_position.Y) = (target.X, target.Y);
        Notifications.RaiseOnPieceTeleported(new Vector2(start.X, start.Y));
        Notifications.RaiseOnPieceTeleported(new Vector2(target.X, target.Y));
        ReachedTarget();
        if (!_hideUntilTeleport) return;
        _hideUntilTeleport = false;
        fruit.SetVisibleState(true);
    }

    private void ReachedTarget()
    {
        if (_pointList == null) return;
        var target = new Vector2(_targetPosition.X, _targetPosition.Y);
        Notifications.RaiseFruitRackDropMovement(_fruit!, target);
        if (_targetIndex < _pointList.Count - 1)
        {
            _startPosition = _targetPosition;
            _targetPosition = _pointList[++_targetIndex];
            return;
        }

        Notifications.RaiseOnFruitBounced(_fruit!, target);
        _bounced = true;
        (_local_position.X, _local_position.Y) = (target.X, target.Y);
        var impact = _velocity * _bounceDampening;
        _velocity = -impact;
        _skinnySlideTarget = SquashOfImpact * impact;
        _bouncedCount++;
    }

    private Vector3? GetTeleportPosition()
    {
        foreach (var point in _pointList!)
            if (DirectionOf(point) == RackCell.FlowDirection.Teleport) return point;
        return null;
    }

    private static RackCell.FlowDirection DirectionOf(Vector3 point) => (RackCell.FlowDirection)(int)point.Z;
}
