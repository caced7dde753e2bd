namespace CoreRack;

/// <summary>
/// A damped spring on which a piece's picture hangs. It advances one step per call, whatever the time between two calls; pushes are queued, and the
/// picture comes back to exactly where it was.
/// </summary>
public class SimpleSpring2D
{
    private const float kThreshold = 0.01f;
    private const float TimeStandsStill = 0.01f;
    private const float LongestFrame = 0.1f;

    protected readonly Fruit _fruit;

    /// <summary>Pushes to come: x and y, and in how many seconds.</summary>
    private readonly List<Vector3> _forceQueue = [];

    private float _xStiffness;
    private float _yStiffness;
    private float _xDampening;
    private float _yDampening;
    private float _mass;
    private float _xVelocity;
    private float _yVelocity;
    private float _xOffset;
    private float _yOffset;
    private float _xTargetOffset;
    private float _yTargetOffset;
    private Vector3 _offset;

    /// <summary>As the picture hangs when nothing shakes it.</summary>
    protected Vector3 _initialLocalPosition;
    protected Vector3 _initialLocalScale = Vector3.One;

    /// <summary>Something moves.</summary>
    protected bool _active;

    protected SimpleSpring2D(Fruit fruit) => _fruit = fruit;

    /// <summary>The piece steps it only while this is set.</summary>
    public bool IsEnabled { get; set; }

    public bool IsDestroyed { get; private set; }

    protected bool IsMoving => _xVelocity != 0 || _yVelocity != 0;

    protected SceneObject? FindPicture() => _fruit.Exists() ? _fruit.MainRackItem.OrNull() : null;

    public void initSpringForces(float stiffness, float dampening, float mass) => initSpringForces(stiffness, stiffness, dampening, dampening, mass);

    public void initSpringForces(float xStiffness, float yStiffness, float xDampening, float yDampening, float mass)
    {
        (_xStiffness, _yStiffness, _xDampening, _yDampening, _mass) = (xStiffness, yStiffness, xDampening, yDampening, mass);
        reset(0, 0);
    }

    public void reset(float xOffset, float yOffset)
    {
        (_xOffset, _yOffset) = (xOffset, yOffset);
        (_xTargetOffset, _yTargetOffset, _xVelocity, _yVelocity) = (0, 0, 0, 0);
    }

    public void setTargetOffset(float x, float y) => (_xTargetOffset, _yTargetOffset) = (x, y);

    /// <summary>One step; false once it has come to rest.</summary>
    public bool updateSpring(out Vector2 offset, bool keepAlive)
    {
        var scale = MathF.Min(StageClock.Scale, 1); // time that hurries must not push: the picture would swing farther and farther
        if (scale >= TimeStandsStill)
        {
            var x = (_xTargetOffset - _xOffset) * _xStiffness;
            _xVelocity = _xDampening * (x / _mass + _xVelocity) * scale;
            _xOffset += _xVelocity;
            var y = (_yTargetOffset - _yOffset) * _yStiffness;
            _yVelocity = _yDampening * (y / _mass + _yVelocity) * scale;
            _yOffset += _yVelocity;
            if (MathF.Abs(x) < kThreshold && MathF.Abs(y) < kThreshold && MathF.Abs(_xVelocity) < kThreshold && MathF.Abs(_yVelocity) < kThreshold)
            {
                offset = Vector2.Zero;
                if (!keepAlive) Disable();
                return false;
            }
        }

        offset = new Vector2(_xOffset, _yOffset);
        return true;
    }

    public void Disable()
    {
        IsDestroyed = true;
        IsEnabled = _active = false;
        _forceQueue.Clear();
        reset(0, 0);
        fruitResetTransform();
    }

    /// <summary>Remembers how the picture hangs.</summary>
    public void fruitCacheTransform()
    {
        if (FindPicture() is not { } picture) return;
        (_initialLocalPosition, _initialLocalScale) = (picture.LocalPosition, picture.LocalScale);
    }

    public void fruitUpdatePosition(float offsetX, float offsetY, float scaler)
    {
        _offset = new Vector3(offsetX, offsetY, _offset.Z);
        var position = _initialLocalPosition + _offset * scaler;
        if (FindPicture() is { } picture && isValidPosition(position.X) && isValidPosition(position.Y) && isValidPosition(position.Z))
            picture.LocalPosition = position;
    }

    public static bool isValidPosition(float value) => float.IsFinite(value);

    public void fruitPositionAdd(Vector3 delta)
    {
        if (FindPicture() is { } picture) picture.LocalPosition += delta;
    }

    public void fruitScaleAdd(Vector3 delta)
    {
        if (FindPicture() is { } picture) picture.LocalScale += delta;
    }

    public void fruitResetTransform()
    {
        if (FindPicture() is not { } picture) return;
        (picture.LocalPosition, picture.LocalScale) = (_initialLocalPosition, _initialLocalScale);
    }

    /// <summary>
    /// A push away from a point that lies so far from the piece. It weakens with the distance, and with <paramref name="quickFalloff"/> much faster.
    /// </summary>
    protected void QueueForce(Vector2 delta, bool quickFalloff)
    {
        var distance = delta.Length();
        var divisor = MathF.Max(quickFalloff ? distance * distance * distance : distance, 1);
        _forceQueue.Add(new Vector3(-delta / divisor, 0));
    }

    /// <summary>Lets the pushes that are due act.</summary>
    protected void ApplyForces(float seconds)
    {
        var waiting = 0;
        for (var i = 0; i < _forceQueue.Count; i++)
        {
            var force = _forceQueue[i];
            force.Z -= seconds;
            if (force.Z > 0)
            {
                _forceQueue[waiting++] = force;
                continue;
            }

            _xVelocity += force.X;
            _yVelocity += force.Y;
            _active = true;
        }

        _forceQueue.RemoveRange(waiting, _forceQueue.Count - waiting);
    }

    /// <summary>The time since the last frame; 0 where it is so long that the picture would jump.</summary>
    protected static bool IsShortFrame(out float seconds) => (seconds = StageClock.Delta) <= LongestFrame;
}
